import type { Call } from '../http/call';
import { isWithin, readDay } from '../http/days';

/** The fees of a task that count in a period; all of them without one. */
export const feesInPeriod = (call: Call, taskId: number, from?: string, to?: string) =>
  call.tables.fees.of(taskId).filter((fee) => (!from && !to) || isWithin(readDay(fee.paymentDate), from, to));
