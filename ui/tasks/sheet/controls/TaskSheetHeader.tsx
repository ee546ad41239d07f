import { memo, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { useMayAdd } from '@/core/addFirst/useMayAdd';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { isColumnFiltered, type FilterColumn, type SheetFilters } from '../list/sheetFilters';
import { columns, type SheetColumn, type SheetSort } from '@/tasks/sheet/list/sheetColumns';
import { useOpenFilter } from '@/core/sheet/filters/useOpenFilter';
import { SheetHeading } from '@/core/sheet/table/SheetHeading';
import { SheetColumnFilter } from '@/core/sheet/filters/SheetColumnFilter';
import { clearedFilter, ColumnFilterFields } from './ColumnFilterFields';

interface Props {
  sort?: SheetSort;
  onSortChange: (column: SheetColumn) => void;
  filters: SheetFilters;
  onFiltersChange: (filters: SheetFilters) => void;
  isSelectable: boolean;
  allSelected: boolean;
  /** Through it the caller shows the box as partly ticked. */
  selectAllRef: RefObject<HTMLInputElement | null>;
  onToggleAll: () => void;
  onAddClient: () => void;
  onAddProject: () => void;
}

/** The button in a heading that adds a client or a project. */
interface Adder {
  tour: string;
  isAllowed: boolean;
  title: string;
  onClick: () => void;
}

/** The column headings, with sorting, filters and the buttons that add a client or a project. */
export const TaskSheetHeader = memo(function TaskSheetHeader({
  sort,
  onSortChange,
  filters,
  onFiltersChange,
  isSelectable,
  allSelected,
  selectAllRef,
  onToggleAll,
  onAddClient,
  onAddProject,
}: Props) {
  const { t } = useTranslation();
  const openFilter = useOpenFilter<FilterColumn>();
  const mayAdd = useMayAdd();
  const adders: Partial<Record<SheetColumn, Adder>> = {
    client: {
      tour: 'tsheet-add-client',
      isAllowed: mayAdd.client,
      title: t('taskSheet.addClient'),
      onClick: onAddClient,
    },
    project: {
      tour: 'tsheet-add-project',
      isAllowed: mayAdd.project,
      title: t('taskSheet.addProject'),
      onClick: onAddProject,
    },
  };

  return (
    <thead>
      <tr>
        <th className="sheet-tick" data-tour={isSelectable ? 'tsheet-select-all' : undefined}>
          {isSelectable && (
            <input
              ref={selectAllRef}
              type="checkbox"
              title={t('taskSheet.selectAll')}
              aria-label={t('taskSheet.selectAll')}
              checked={allSelected}
              onChange={onToggleAll}
            />
          )}
        </th>
        {columns.map(({ key, labelKey, filter }) => {
          const label = t(labelKey);
          const direction = sort?.column === key ? sort.direction : undefined;
          const adder = adders[key];
          return (
            <SheetHeading
              key={key}
              className={`task-sheet-col-${key}`}
              label={label}
              direction={direction}
              onSort={() => onSortChange(key)}
              sortTitle={t('taskSheet.sortBy', { column: label })}
              tour="tsheet-sort"
            >
              {filter && (
                <SheetColumnFilter
                  {...openFilter(filter)}
                  label={label}
                  isActive={isColumnFiltered(filters, filter)}
                  onClear={() => onFiltersChange({ ...filters, ...clearedFilter[filter] })}
                >
                  <ColumnFilterFields column={filter} filters={filters} onChange={onFiltersChange} />
                </SheetColumnFilter>
              )}
              {adder?.isAllowed && (
                <span data-tour={adder.tour}>
                  <AddPlainButton title={adder.title} onClick={adder.onClick} height={14} width={14} />
                </span>
              )}
            </SheetHeading>
          );
        })}
        <th className="task-sheet-col-portals">{t('gstPortal.column')}</th>
        <th className="task-sheet-col-actions">{t('taskSheet.colActions')}</th>
      </tr>
    </thead>
  );
});
