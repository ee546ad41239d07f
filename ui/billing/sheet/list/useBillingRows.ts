import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useTaskSearch } from '@/core/sheet/names/useTaskSearch';
import { byNewestFirst, sortRows } from '@/core/sheet/table/sheetSort';
import { useCountedRows } from '@/core/sheet/table/useCountedRows';
import { perRow } from '@/core/text/perRow';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/door';
import { sortValueOf, type BillingSort } from './billingColumns';
import { filterTest, type BillingFilters } from './billingFilters';
import { countBilling } from './countBilling';
import { groupBilling, type BillingGroupMode } from './groupBilling';
import { rowFeeOf, type PaymentState } from './paymentStates';

/** Everything by which the user narrows and orders the sheet. */
export interface BillingChoice {
  billableOnly: boolean;
  filters: BillingFilters;
  search: string;
  quickFilter?: PaymentState;
  sort?: BillingSort;
  groupMode: BillingGroupMode;
}

/** A task's fees are summed up once, however often the sheet is filtered. */
export const feeOf = perRow(rowFeeOf);

/** The tasks to show, in order and in their bands, and the counts of the cards. */
export function useBillingRows(
  tasks: readonly TaskListEntry[],
  choice: BillingChoice,
  statuses: readonly OptionItem<number>[],
) {
  const { t } = useTranslation();
  const lookups = useTaskLookups();
  const { clients } = lookups;
  const { billableOnly, filters, search, quickFilter, sort, groupMode } = choice;

  const ordered = useMemo(
    () =>
      sort ? sortRows(tasks, sort, sortValueOf(lookups, statuses, feeOf)) : [...tasks].sort(byNewestFirst),
    [tasks, sort, lookups, statuses],
  );
  const found = useTaskSearch(ordered, search, lookups);
  const base = useMemo(() => {
    const passes = filterTest(filters);
    return found.filter(
      (task) => (!billableOnly || task.isBillable === true) && passes(task, feeOf(task).state),
    );
  }, [found, billableOnly, filters]);
  const { counted, isCounted } = useCountedRows(base);
  const counts = useMemo(() => countBilling(counted, feeOf), [counted]);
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
