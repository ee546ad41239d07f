/*
 * Draws the filter of one column, either a text box for the title or a check list of ids for the
 * other columns. Each change hands the caller a whole new SheetFilters in which only the field of
 * this column differs, so the filters of other columns survive. The component holds no filter
 * state itself.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { FilterColumn, SheetFilters } from '../list/sheetFilters';
import { useRowChoices } from '@/tasks/sheet/list/useRowChoices';
import { FilterCheckList, type CheckListOption } from '@/core/sheet/filters/FilterCheckList';

type ListColumn = Exclude<FilterColumn, 'title'>;

/**
 * A list column without an entry here fails to compile. The literal names are kept by as const, so
 * filters[field] has the type of the id lists and not that of the title text.
 */
const idFields = {
  client: 'clientIds',
  project: 'projectIds',
  assignee: 'assigneeIds',
  status: 'statusIds',
} as const satisfies Record<ListColumn, keyof SheetFilters>;

/** What the Clear button of each column sets. */
export const clearedFilter: Record<FilterColumn, Partial<SheetFilters>> = {
  client: { clientIds: [] },
  project: { projectIds: [] },
  title: { title: '' },
  assignee: { assigneeIds: [] },
  status: { statusIds: [] },
};

interface Props {
  column: FilterColumn;
  filters: SheetFilters;
  onChange: (filters: SheetFilters) => void;
}

/** What stands in the pop-over of a column's filter. */
export function ColumnFilterFields({ column, filters, onChange }: Props) {
  const { t } = useTranslation();
  // The list columns have a component of their own, so the lookups and row choices are read only
  // for them and no hook is called conditionally.
  if (column !== 'title') return <ListFilter column={column} filters={filters} onChange={onChange} />;
  return (
    <input
      id="tsheet-filter-title"
      className="form-control"
      placeholder={t('taskSheet.filterTitlePlaceholder')}
      aria-label={t('taskSheet.filterTitlePlaceholder')}
      autoComplete="off"
      autoFocus
      value={filters.title}
      onChange={(event) => onChange({ ...filters, title: event.target.value })}
    />
  );
}

function ListFilter({ column, filters, onChange }: Props & { column: ListColumn }) {
  const { statusList } = useTaskLookups();
  const { clientChoices, projectChoices, userChoices } = useRowChoices();
  // Status is what remains after the three returns. Its entry with id 0 is left out, so ids 0, 1
  // and 2 give the options 1 and 2.
  const options = useMemo((): readonly CheckListOption<number>[] => {
    if (column === 'client') return clientChoices;
    if (column === 'project') return projectChoices;
    if (column === 'assignee') return userChoices;
    return statusList
      .filter(({ id }) => id !== 0)
      .map(({ id, name, colorCode }) => ({ value: id, label: name, color: colorCode }));
  }, [column, clientChoices, projectChoices, userChoices, statusList]);
  // For the column 'project' this is 'projectIds', and the computed key below replaces just that
  // list.
  const field = idFields[column];
  return (
    <FilterCheckList
      idPrefix={`tsheet-filter-${column}`}
      options={options}
      values={filters[field]}
      onChange={(ids) => onChange({ ...filters, [field]: ids })}
    />
  );
}
