import { localDateFormat, toLocalDate } from '@/core/format/dates';
import { sumMoney, toPaise, type Amount } from '@/core/money/paise';
import type { TaskFeePayment, TaskFeeReportRow } from '@/core/types/taskFee';

const states = {
  advance: { label: 'Advance', color: 'var(--tone-cyan)' },
  full: { label: 'Fully Paid', color: 'var(--colour-success)' },
  partial: { label: 'Partially Paid', color: 'var(--tone-amber)' },
  unpaid: { label: 'Unpaid', color: 'var(--colour-danger)' },
} as const;

/** How an amount stands against a fee, to the paisa. */
export function paymentState(total: Amount, amount: Amount) {
  const [fee, received] = [toPaise(total), toPaise(amount)];
  if (received > fee) return states.advance;
  if (received === fee && fee > 0) return states.full;
  return received > 0 ? states.partial : states.unpaid;
}

export const receivedOf = ({ payments = [] }: TaskFeeReportRow): number =>
  sumMoney(payments.map(({ amount }) => amount));

/** The day of the latest receipt. */
export function lastReceiptOf({ payments = [] }: TaskFeeReportRow): string {
  const times = payments.flatMap(({ paymentDate }) => toLocalDate(paymentDate)?.getTime() ?? []);
  return times.length ? localDateFormat(new Date(times.reduce((a, b) => Math.max(a, b)))) : '';
}

export type PaymentModeNames = ReadonlyMap<number, string>;

export const modeOf = (
  payment: { paymentModeId?: number | null; paymentMode?: string | null },
  modes: PaymentModeNames,
): string => modes.get(payment.paymentModeId ?? 0) || payment.paymentMode || '—';

export interface FeeLine extends TaskFeeReportRow {
  /** One of its receipts, for which the line stands in the file. */
  payment?: TaskFeePayment;
}

/** A line for each receipt, or for the fee that has none. */
export const receiptLines = (fee: TaskFeeReportRow): FeeLine[] =>
  fee.payments?.length ? fee.payments.map((payment) => ({ ...fee, payment })) : [fee];
