import { toLocalDate } from '@/core/format/dates';
import { subtractMoney, sumMoney, toPaise, type Amount } from '@/core/money/paise';
import type { TaskFeeReportRow } from '@/core/types/taskFee';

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

/** What the report shows and saves of a fee. */
export function figuresOf(fee: TaskFeeReportRow) {
  const payments = fee.payments ?? [];
  const total = fee.feesAmount || 0;
  const received = sumMoney(payments.map(({ amount }) => amount));
  const times = payments.flatMap(({ paymentDate }) => toLocalDate(paymentDate)?.getTime() ?? []);
  return {
    total,
    received,
    pending: Math.max(0, subtractMoney(total, received)),
    assignees: fee.assigneeNames?.filter(Boolean).join(', ') || fee.createdBy || '—',
    status: fee.taskStatus || '—',
    lastReceipt: times.length ? new Date(times.reduce((a, b) => Math.max(a, b))) : undefined,
  };
}

export type PaymentModeNames = ReadonlyMap<number, string>;

export const modeOf = (
  payment: { paymentModeId?: number | null; paymentMode?: string | null },
  modes: PaymentModeNames,
): string => modes.get(payment.paymentModeId ?? 0) || payment.paymentMode || '—';
