/*
 * Builds the heading row of a sheet from its column descriptions, and gives a sort handler or a
 * filter only to columns that have one. The sort state and the chosen filters belong to the
 * caller: a click or a choice goes out through the two callbacks and comes back as new props.
 * Which pop-over is open is left to `useOpenFilter`.
 */
import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { SheetColumnFilter } from '../filters/SheetColumnFilter';
import { useOpenFilter } from '../filters/useOpenFilter';
import { SheetHeading } from '../table/SheetHeading';
import type { SortState } from '../table/sheetSort';
import { ColumnFilterFields } from './ColumnFilterFields';
import { isSet, type ColumnFilters } from './columnFilter';
import type { SheetColumn } from './sheetColumn';

interface Props<Row, Lists> {
  /** Begins the ids of the filters and the names by which a tour finds the sort buttons. */
  idPrefix: string;
  /**
   * The headings do not call `cell`, so `never` stands for what cells are drawn with; columns of
   * any `Shown` can therefore be passed.
   */
  columns: readonly SheetColumn<Row, Lists, never>[];
  /**
   * `memo` compares props by identity: a new `lists`, `columns` or callback object on each render
   * of the caller would draw all headings again.
   */
  lists: Lists;
  sort?: SortState;
  onSortChange: (column: string) => void;
  filters: ColumnFilters;
  onFiltersChange: (filters: ColumnFilters) => void;
  /** The heading over the tick boxes. */
  tick?: ReactNode;
  /** What else stands in the heading of a column. */
  buttons?: Readonly<Record<string, ReactNode>>;
}

/** The headings of a sheet, with sorting and filters. Typing in its search draws them no new. */
export const SheetHead = memo(function SheetHead<Row, Lists>(props: Props<Row, Lists>) {
  const { idPrefix, columns, lists, sort, onSortChange, filters, onFiltersChange, tick, buttons } = props;
  const { t } = useTranslation();
  const openFilter = useOpenFilter();
  return (
    <thead>
      <tr>
        {tick}
        {columns.map(({ key, label: labelKey, sortBy, filter }) => {
          const label = t(labelKey);
          // Replaces one column's entry in a copy and keeps the others: with { client: [3] },
          // choosing 5 under project gives { client: [3], project: [5] }. Clearing leaves an empty
          // list under the key, which `isSet` counts as no filter.
          const choose = (chosen: ColumnFilters[string]) => onFiltersChange({ ...filters, [key]: chosen });
          return (
            <SheetHeading
              key={key}
              className={`col-${key}`}
              label={label}
              direction={sort?.column === key ? sort.direction : undefined}
              onSort={sortBy ? () => onSortChange(key) : undefined}
              sortTitle={t('taskSheet.sortBy', { column: label })}
              tour={`${idPrefix}-sort`}
            >
              {filter && (
                <SheetColumnFilter
                  {...openFilter(key)}
                  label={label}
                  isActive={isSet(filters[key])}
                  onClear={() => choose([])}
                >
                  <ColumnFilterFields
                    id={`${idPrefix}-filter-${key}`}
                    filter={filter}
                    lists={lists}
                    chosen={filters[key]}
                    onChange={choose}
                  />
                </SheetColumnFilter>
              )}
              {buttons?.[key]}
            </SheetHeading>
          );
        })}
        <SheetHeading className="col-actions" label={t('taskSheet.colActions')} />
      </tr>
    </thead>
  );
}) as <Row, Lists>(props: Props<Row, Lists>) => ReactNode;
