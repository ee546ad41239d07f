/*
 * Builds the heading row from callSheetColumns, giving each column sorting and a filter where its
 * definition has them. Sort and filters belong to the parent: a click or a filter change is only
 * reported, and the new state comes back as props. Being memoised, it is drawn again when a prop
 * differs by identity, so callers gain from passing stable callbacks and arrays.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { SheetColumnFilter } from '@/core/sheet/filters/SheetColumnFilter';
import { useOpenFilter } from '@/core/sheet/filters/useOpenFilter';
import { SheetHeading } from '@/core/sheet/table/SheetHeading';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadTag } from '@/core/types/lead';
import type { CallStatusOption } from '../statusPills';
import { callSheetColumns, type CallColumn, type CallSort } from './callColumns';
import { CallFilterFields } from './CallFilterFields';
import {
  callFilterFields,
  emptyCallFilters,
  isCallColumnFiltered,
  type CallFilterColumn,
  type CallFilters,
} from './callFilters';

interface Props {
  sort?: CallSort;
  onSortChange: (column: CallColumn) => void;
  filters: CallFilters;
  onFiltersChange: (filters: CallFilters) => void;
  tags: readonly LeadTag[];
  leadStatuses: readonly CrmStatus[];
  callStatuses: readonly CallStatusOption[];
  showOwner: boolean;
}

/** The column headings with sorting and filters. */
export const CallSheetHeader = memo(function CallSheetHeader(props: Props) {
  // What remains in lists is tags, leadStatuses and callStatuses, handed on whole to the filter
  // fields.
  const { sort, onSortChange, filters, onFiltersChange, showOwner, ...lists } = props;
  const { t } = useTranslation();
  const openFilter = useOpenFilter<CallFilterColumn>();
  // Resets one column and keeps the others. The empty value is taken from emptyCallFilters because
  // it differs by field: a text for company, a list of ids for status.
  const clear = (column: CallFilterColumn) => {
    const field = callFilterFields[column];
    onFiltersChange({ ...filters, [field]: emptyCallFilters()[field] });
  };
  return (
    <thead>
      <tr>
        {callSheetColumns(showOwner).map(({ key, labelKey, filter, sortValue }) => {
          const label = t(labelKey);
          // Without a sortValue the heading gets no sort handler, and without a filter no
          // pop-over. Only the sorted column receives a direction.
          return (
            <SheetHeading
              key={key}
              className={`calls-col-${key}`}
              label={label}
              direction={sort?.column === key ? sort.direction : undefined}
              onSort={sortValue && (() => onSortChange(key))}
              sortTitle={t('taskSheet.sortBy', { column: label })}
            >
              {filter && (
                <SheetColumnFilter
                  {...openFilter(filter)}
                  label={label}
                  isActive={isCallColumnFiltered(filters, filter)}
                  onClear={() => clear(filter)}
                >
                  <CallFilterFields {...lists} column={filter} filters={filters} onChange={onFiltersChange} />
                </SheetColumnFilter>
              )}
            </SheetHeading>
          );
        })}
        <th className="calls-col-actions">{t('taskSheet.colActions')}</th>
      </tr>
    </thead>
  );
});
