import type { Call } from '../http/call';
import { isWithin, readDay } from '../http/days';

/** The fees of a task that count in a period; all of them without one. One without a date counts when it was made. */
export function feesInPeriod({ tables }: Call, taskId: number, from?: string, to?: string) {
  const fees = tables.fees.of(taskId);
  if (!from && !to) return fees;
  return fees.filter(({ paymentDate, createdDate }) =>
    isWithin(readDay(paymentDate || createdDate || tables.tasks.get(taskId)?.createdDate), from, to),
  );
}
