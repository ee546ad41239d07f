import type { TextKey } from '@/catalogue/textKey';
import { subtractMoney, sumMoney } from '@/core/money/paise';
import { toLocalDate } from '@/core/format/dates';
import { perRow } from '@/core/text/perRow';
import type { TaskFee } from '@/core/types/taskFee';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { getTotalPaid, receiptsOf } from '@/billing/fees/feeFigures';

/** Where the fees of a task stand, in the order of the work. */
export const paymentStates = ['nofee', 'unpaid', 'partial', 'paid', 'multi'] as const;
export type PaymentState = (typeof paymentStates)[number];

export const paymentStateColors: Record<PaymentState, string> = {
  nofee: '#c0392f',
  unpaid: '#d98407',
  partial: '#1358d6',
  paid: '#1c9c62',
  multi: '#8b96a8',
};

export const paymentStateLabels: Record<PaymentState, TextKey> = {
  nofee: 'taskBilling.stateNoFee',
  unpaid: 'taskBilling.stateUnpaid',
  partial: 'taskBilling.statePartial',
  paid: 'taskBilling.statePaid',
  multi: 'taskBilling.stateMulti',
};

/** The fees of a task, summed up. */
export interface RowFee {
  fees: readonly TaskFee[];
  count: number;
  feeTotal: number;
  receivedTotal: number;
  balance: number;
  single?: TaskFee;
  /** The amounts may be typed in the row. */
  isEditable: boolean;
  state: PaymentState;
}

/** The day of the newest receipt; those without a date don't count. Asked for only by rows in sight. */
export function lastReceiptDateOf(fees: readonly TaskFee[]): Date | undefined {
  const days = receiptsOf(fees).flatMap(({ paymentDate }) => toLocalDate(paymentDate) ?? []);
  return days.reduce<Date | undefined>((last, day) => (last && last >= day ? last : day), undefined);
}

function stateOf(count: number, receivedTotal: number, balance: number): PaymentState {
  if (count > 1) return 'multi';
  if (count === 0) return 'nofee';
  if (receivedTotal <= 0) return 'unpaid';
  return balance > 0 ? 'partial' : 'paid';
}

export function rowFeeOf({ taskFee }: Pick<TaskListEntry, 'taskFee'>): RowFee {
  const fees = taskFee ?? [];
  const feeTotal = sumMoney(fees.map(({ feesAmount }) => feesAmount));
  const receivedTotal = getTotalPaid(...fees);
  const balance = subtractMoney(feeTotal, receivedTotal);
  return {
    fees,
    count: fees.length,
    feeTotal,
    receivedTotal,
    balance,
    single: fees.length === 1 ? fees[0] : undefined,
    isEditable: fees.length <= 1,
    state: stateOf(fees.length, receivedTotal, balance),
  };
}

/** A task's fees are summed up once, however often the sheet is filtered. */
export const feeOf = perRow(rowFeeOf);
