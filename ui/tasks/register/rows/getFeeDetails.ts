import { subtractMoney, sumMoney } from '@/core/money/paise';
import type { TaskListEntry } from '@/core/types/taskListEntry';

/** What a task is worth and what of it is still to come. */
export function getFeeDetails({ taskFee }: Pick<TaskListEntry, 'taskFee'>) {
  const fees = taskFee ?? [];
  const totalFees = sumMoney(fees.map(({ feesAmount }) => feesAmount));
  const paid = sumMoney(fees.flatMap(({ payments }) => (payments ?? []).map(({ amount }) => amount)));
  // An advance is received for a fee of 0.
  return { totalFees, pendingFees: Math.max(0, subtractMoney(totalFees, paid)) };
}
