/*
 * Carries the tasks through a chain of memoised steps: order, search, column filters, quick filter
 * and bands, each fed by the one before. The counts branch off before the quick filter, so
 * choosing a state does not change them. Rows are picked by the tasks as placed, but counted by
 * their newest fees.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useTaskSearch } from '@/core/sheet/names/useTaskSearch';
import { filterTest, type ColumnFilters } from '@/core/sheet/columns/columnFilter';
import { inOrder } from '@/core/sheet/columns/sheetColumn';
import { byNewestFirst, type SortState } from '@/core/sheet/table/sheetSort';
import { useCountedRows } from '@/core/sheet/table/useCountedRows';
import { columns, type BillingLists } from './billingColumns';
import { countBilling } from '../list/countBilling';
import { groupBilling, type BillingGroupMode } from '../list/groupBilling';
import { feeOf, type PaymentState } from '../list/paymentStates';
import type { useTasksInPlace } from './useTasksInPlace';

/** Everything by which the user narrows and orders the sheet. */
export interface BillingChoice {
  /**
   * When true, a task passes only if isBillable is exactly true, so one without the mark is left
   * out.
   */
  billableOnly: boolean;
  filters: ColumnFilters;
  search: string;
  quickFilter?: PaymentState;
  sort?: SortState;
  groupMode: BillingGroupMode;
}

/** The tasks to show, in order and in their bands, and the counts of the cards. */
export function useBillingRows(
  { placed, newest }: ReturnType<typeof useTasksInPlace>,
  choice: BillingChoice,
  lists: BillingLists,
) {
  const { t } = useTranslation();
  const { clients } = lists;
  const { billableOnly, filters, search, quickFilter, sort, groupMode } = choice;

  // Without a chosen sort the list is copied first, because sort works in place and would reorder
  // the memoised placed array.
  const ordered = useMemo(
    () => (sort ? inOrder(placed, columns, sort, lists) : [...placed].sort(byNewestFirst)),
    [placed, sort, lists],
  );
  const found = useTaskSearch(ordered, search, lists);
  const base = useMemo(() => {
    const passes = filterTest(columns, filters);
    return found.filter((task) => (!billableOnly || task.isBillable === true) && passes(task));
  }, [found, billableOnly, filters]);
  const { counted, isCounted } = useCountedRows(base);
  // A held task whose fee has just been saved keeps its row but is counted by its new state. The
  // row itself is used if newest has no such id.
  const counts = useMemo(
    () => countBilling(counted, (task) => feeOf(newest.get(task.id) ?? task)),
    [counted, newest],
  );
  // Judged by the placed task, not the newest.
  const visible = useMemo(
    () => (quickFilter ? base.filter((task) => feeOf(task).state === quickFilter) : base),
    [base, quickFilter],
  );
  /** Nothing while the rows stand in one piece without bands. */
  const bands = useMemo(
    () => (groupMode === 'none' ? undefined : groupBilling(visible, { mode: groupMode, clients, feeOf, t })),
    [visible, groupMode, clients, t],
  );
  return { visible, counts, isCounted, bands };
}
