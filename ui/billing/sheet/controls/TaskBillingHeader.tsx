/*
 * Builds the table head from the shared `columns` list, with one heading per column and a last one
 * for the actions. Sorting and filters belong to the parent: a press on a heading passes up its
 * column key, and a filter passes up the complete new filters. Columns that name a `filter` also
 * get a pop-over with the matching fields.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { SheetColumnFilter } from '@/core/sheet/filters/SheetColumnFilter';
import { useOpenFilter } from '@/core/sheet/filters/useOpenFilter';
import { SheetHeading } from '@/core/sheet/table/SheetHeading';
import type { OptionItem } from '@/core/types/optionItem';
import { columns, type BillingColumn, type BillingSort } from '../list/billingColumns';
import {
  clearColumnFilter,
  isColumnFiltered,
  type BillingFilters,
  type FilterColumn,
} from '../list/billingFilters';
import { BillingFilterFields } from './BillingFilterFields';

/**
 * The component is memoised, so the parent should keep these objects and callbacks the same
 * between renders; a new function each time would redraw the whole head.
 */
interface Props {
  sort?: BillingSort;
  onSortChange: (column: BillingColumn) => void;
  filters: BillingFilters;
  onFiltersChange: (filters: BillingFilters) => void;
  statuses: readonly OptionItem<number>[];
}

/** The column headings, with sorting and filters. */
export const TaskBillingHeader = memo(function TaskBillingHeader(props: Props) {
  const { sort, onSortChange, filters, onFiltersChange, statuses } = props;
  const { t } = useTranslation();
  // One call serves all columns; `openFilter(filter)` gives each pop-over its props.
  const openFilter = useOpenFilter<FilterColumn>();
  return (
    <thead>
      <tr>
        {columns.map(({ key, labelKey, filter }) => {
          // Used three times: as the heading, in the sort hint and as the label of the filter.
          const label = t(labelKey);
          return (
            <SheetHeading
              key={key}
              className={`billing-col-${key}`}
              label={label}
              direction={sort?.column === key ? sort.direction : undefined}
              onSort={() => onSortChange(key)}
              sortTitle={t('taskBilling.sortBy', { column: label })}
              tour="tbill-sort"
            >
              {filter && (
                <SheetColumnFilter
                  {...openFilter(filter)}
                  label={label}
                  isActive={isColumnFiltered(filters, filter)}
                  onClear={() => onFiltersChange(clearColumnFilter(filters, filter))}
                >
                  <BillingFilterFields
                    column={filter}
                    filters={filters}
                    onChange={onFiltersChange}
                    statuses={statuses}
                  />
                </SheetColumnFilter>
              )}
            </SheetHeading>
          );
        })}
        <SheetHeading className="billing-col-actions" label={t('taskBilling.colActions')} />
      </tr>
    </thead>
  );
});
