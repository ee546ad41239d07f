import { fromPaise, toPaise } from '@/core/money/paise';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { PaymentState, RowFee } from './paymentStates';

/** The tasks in one state, and what its card says of them. */
export interface StateCount {
  count: number;
  /** Without a fee: the billable ones. Paid: what was received. Else what is still to come. */
  figure: number;
}

export type CountedState = Exclude<PaymentState, 'multi'>;

export function countBilling(tasks: readonly TaskListEntry[], feeOf: (task: TaskListEntry) => RowFee) {
  const none = () => ({ count: 0, figure: 0 });
  const counts: Record<CountedState, StateCount> = {
    nofee: none(),
    unpaid: none(),
    partial: none(),
    paid: none(),
  };
  for (const task of tasks) {
    const { state, balance, receivedTotal } = feeOf(task);
    if (state === 'multi') continue;
    const card = counts[state];
    card.count += 1;
    if (state === 'nofee') card.figure += Number(task.isBillable === true);
    else card.figure += toPaise(state === 'paid' ? receivedTotal : balance);
  }
  for (const state of ['unpaid', 'partial', 'paid'] as const)
    counts[state].figure = fromPaise(counts[state].figure);
  return counts;
}
