import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { SheetSelect } from '@/core/inputs/SheetSelect';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskTag } from '@/core/types/taskTag';
import type { SortState } from '@/tasks/sheet/shared/sheetSort';
import { SortIcon } from '@/tasks/sheet/widgets/SortIcon';
import { emptyColumnFilters, type TaskListColumnFilters } from './columnFilters';
import { columns, type FilterKey, type TaskListColumn } from './columns';
import { TaskListCheckFilter } from './TaskListCheckFilter';
import { useFilterOptions } from './useFilterOptions';

export interface TaskListHeaderProps {
  filters: TaskListColumnFilters;
  /** Receives the whole new record with every key and tick. */
  onFiltersChange: (filters: TaskListColumnFilters) => void;
  invoiceStatuses: readonly OptionItem<number>[];
  allTags: readonly TaskTag[];
  sort?: SortState;
  onSortChange: (sortKey: string) => void;
}

const textFilters = [
  ['id', 'idSearch', 'taskList.filterIdPlaceholder'],
  ['title', 'titleSearch', 'taskList.filterTitlePlaceholder'],
  ['contact', 'contactSearch', 'taskList.filterContactPlaceholder'],
] as const;

const checkFilters = [
  ['client', 'clientIds', 'taskSheet.selectClient'],
  ['project', 'projectIds', 'taskSheet.selectProject'],
  ['assignee', 'assigneeIds', 'taskSheet.selectAssignee'],
  ['reviewer', 'reviewerIds', 'taskList.selectReviewer'],
  ['status', 'statusIds', 'taskList.selectStatus'],
  ['tags', 'tagIds', 'taskList.selectTags'],
  ['team', 'teamIds', 'taskList.selectTeam'],
] as const;

const labelKeys = Object.fromEntries(columns.map(({ key, labelKey }) => [key, labelKey])) as Record<
  FilterKey,
  TextKey
>;

/** The register's column titles, which sort, over the strip of its filters. */
export const TaskListHeader = memo(function TaskListHeader({
  filters,
  onFiltersChange,
  invoiceStatuses,
  allTags,
  sort,
  onSortChange,
}: TaskListHeaderProps) {
  const { t } = useTranslation();
  const options = useFilterOptions(allTags);
  const change = (fields: Partial<TaskListColumnFilters>) => onFiltersChange({ ...filters, ...fields });

  const controls: Partial<Record<FilterKey, ReactNode>> = {
    billing: (
      <SheetSelect
        inputId="tlist-filter-billing"
        options={invoiceStatuses}
        value={filters.invoiceStatusId}
        onChange={(invoiceStatusId) => change({ invoiceStatusId })}
        placeholder={t('taskList.selectBilling')}
      />
    ),
    billable: (
      <input
        id="tlist-filter-billable-cb"
        name="tlist-filter-billable-cb"
        type="checkbox"
        title={t('common.billableOnly')}
        aria-label={t('common.billableOnly')}
        checked={filters.isBillable === true}
        onChange={() => change({ isBillable: filters.isBillable ? undefined : true })}
      />
    ),
  };
  for (const [key, field, placeholder] of textFilters) {
    controls[key] = (
      <input
        id={`tlist-filter-${key}`}
        name={field}
        className="task-list-filter-text"
        placeholder={t(placeholder)}
        aria-label={t(labelKeys[key])}
        autoComplete="off"
        spellCheck={false}
        value={filters[field]}
        onChange={(event) => change({ [field]: event.target.value })}
      />
    );
  }
  for (const [key, field, placeholder] of checkFilters) {
    controls[key] = (
      <TaskListCheckFilter
        inputId={`tlist-filter-${key}`}
        label={t(labelKeys[key])}
        placeholder={t(placeholder)}
        options={options[key]}
        values={filters[field]}
        onChange={(ids) => change({ [field]: ids })}
        {...(key === 'client' && {
          search: filters.clientSearch,
          onSearchChange: (clientSearch: string) => change({ clientSearch }),
          onClear: () => change({ clientIds: emptyColumnFilters.clientIds, clientSearch: '' }),
        })}
      />
    );
  }

  return (
    <thead>
      <tr className="task-list-titles">
        {columns.map((column) => (
          <TitleCell key={column.key} column={column} sort={sort} onSortChange={onSortChange} />
        ))}
        <th className="task-list-col-actions">{t('taskSheet.colActions')}</th>
      </tr>
      <tr className="task-list-filters" data-tour="tlist-filter-row">
        {columns.map(({ key, filter }) => (
          <td key={key} data-tour={filter && `tlist-filter-${key}`}>
            {filter && controls[filter]}
          </td>
        ))}
        <td className="task-list-col-actions" />
      </tr>
    </thead>
  );
});

interface TitleCellProps extends Pick<TaskListHeaderProps, 'sort' | 'onSortChange'> {
  column: TaskListColumn;
}

function TitleCell({ column, sort, onSortChange }: TitleCellProps) {
  const { t } = useTranslation();
  const { key, labelKey, sort: sortKey } = column;
  const title = t(labelKey);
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
          <span>{title}</span>
          <SortIcon direction={direction} />
        </button>
      ) : (
        <span title={title}>{title}</span>
      )}
    </th>
  );
}
