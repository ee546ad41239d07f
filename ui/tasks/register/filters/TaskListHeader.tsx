/*
 * Draws the table head as two rows, sortable titles over the filters. The sort state belongs to
 * the parent: a title only reports its sort key, and the new state comes back as `sort`.
 * Everything else passes through untouched to `FilterStrip`.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { SortState } from '@/core/sheet/table/sheetSort';
import { SortIcon } from '@/core/sheet/table/SortIcon';
import { columns, type TaskListColumn } from './columns';
import { FilterStrip, type FilterStripProps } from './FilterStrip';

interface TaskListHeaderProps extends FilterStripProps {
  sort?: SortState;
  onSortChange: (sortKey: string) => void;
}

/** The register's column titles, which sort, over the strip of its filters. */
export const TaskListHeader = memo(function TaskListHeader({
  sort,
  onSortChange,
  ...strip
}: TaskListHeaderProps) {
  return (
    <thead>
      <TitleRow sort={sort} onSortChange={onSortChange} />
      <FilterStrip {...strip} />
    </thead>
  );
});

type TitleRowProps = Pick<TaskListHeaderProps, 'sort' | 'onSortChange'>;

/**
 * Memoised on the sort alone, so that typing into a filter below doesn't draw the titles again.
 */
const TitleRow = memo(function TitleRow(props: TitleRowProps) {
  const { t } = useTranslation();
  return (
    <tr className="task-list-titles">
      {columns.map((column) => (
        <TitleCell key={column.key} column={column} {...props} />
      ))}
      <th className="task-list-col-actions">{t('taskSheet.colActions')}</th>
    </tr>
  );
});

function TitleCell({ column, sort, onSortChange }: TitleRowProps & { column: TaskListColumn }) {
  const { t } = useTranslation();
  const { key, labelKey, sort: sortKey } = column;
  const title = t(labelKey);
  // `sortKey` is tested first because with no sort and no key the comparison would match undefined
  // with undefined and then read the direction of nothing. With `due` sorted `asc`, that title
  // becomes `ascending` and the others stay `none`.
  const direction = sortKey && sort?.column === sortKey ? sort.direction : undefined;
  return (
    <th
      className={`task-list-col-${key}`}
      aria-sort={direction ? (direction === 'asc' ? 'ascending' : 'descending') : 'none'}
      data-tour={`tlist-th-${key}`}
    >
      {sortKey ? (
        <button
          type="button"
          className="task-list-sort"
          title={t('taskList.sortBy', { column: title })}
          data-tour="tlist-sort"
          onClick={() => onSortChange(sortKey)}
        >
          <span className="clamped">{title}</span>
          <SortIcon direction={direction} />
        </button>
      ) : (
        <span title={title}>{title}</span>
      )}
    </th>
  );
}
