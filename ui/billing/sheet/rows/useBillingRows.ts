import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useTaskSearch } from '@/core/sheet/names/useTaskSearch';
import { filterTest, type ColumnFilters } from '@/core/sheet/columns/columnFilter';
import { inOrder } from '@/core/sheet/columns/sheetColumn';
import { byNewestFirst, type SortState } from '@/core/sheet/table/sheetSort';
import { useCountedRows } from '@/core/sheet/table/useCountedRows';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { columns, type BillingLists } from './billingColumns';
import { countBilling } from '../list/countBilling';
import { groupBilling, type BillingGroupMode } from '../list/groupBilling';
import { feeOf, type PaymentState } from '../list/paymentStates';

/** Everything by which the user narrows and orders the sheet. */
export interface BillingChoice {
  billableOnly: boolean;
  filters: ColumnFilters;
  search: string;
  quickFilter?: PaymentState;
  sort?: SortState;
  groupMode: BillingGroupMode;
}

/**
 * The tasks to show, in order and in their bands, and the counts of the cards. Those `inUse`, ids with commas between,
 * stay: the fee that was just saved takes its row out of the filter while what was received is being typed.
 */
export function useBillingRows(
  tasks: readonly TaskListEntry[],
  choice: BillingChoice,
  lists: BillingLists,
  inUse: string,
) {
  const { t } = useTranslation();
  const { clients } = lists;
  const { billableOnly, filters, search, quickFilter, sort, groupMode } = choice;

  const ordered = useMemo(
    () => (sort ? inOrder(tasks, columns, sort, lists) : [...tasks].sort(byNewestFirst)),
    [tasks, sort, lists],
  );
  const found = useTaskSearch(ordered, search, lists);
  const kept = useMemo(() => new Set(inUse.split(',').map(Number)), [inUse]);
  const base = useMemo(() => {
    const passes = filterTest(columns, filters);
    return found.filter(
      (task) => kept.has(task.id) || ((!billableOnly || task.isBillable === true) && passes(task)),
    );
  }, [found, kept, billableOnly, filters]);
  const { counted, isCounted } = useCountedRows(base);
  const counts = useMemo(() => countBilling(counted, feeOf), [counted]);
  const visible = useMemo(
    () =>
      quickFilter ? base.filter((task) => kept.has(task.id) || feeOf(task).state === quickFilter) : base,
    [base, kept, quickFilter],
  );
  /** Nothing while the rows stand in one piece without bands. */
  const bands = useMemo(
    () => (groupMode === 'none' ? undefined : groupBilling(visible, { mode: groupMode, clients, feeOf, t })),
    [visible, groupMode, clients, t],
  );
  return { visible, counts, isCounted, bands };
}
