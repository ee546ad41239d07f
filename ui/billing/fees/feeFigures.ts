import { subtractMoney, sumMoney, toPaise } from '@/core/money/paise';
import type { StatusPillType } from '@/core/controls/display/StatusPills';
import type { TaskFee, TaskFeePayment } from '@/core/types/taskFee';

type Figures = Pick<TaskFee, 'feesAmount' | 'payments'>;

/** All receipts, fee after fee. */
export const receiptsOf = (fees: readonly Pick<TaskFee, 'payments'>[]): TaskFeePayment[] =>
  fees.flatMap(({ payments }) => payments ?? []);

/** What the fees have received, from their receipts alone. */
export const getTotalPaid = (...fees: Pick<TaskFee, 'payments'>[]): number =>
  sumMoney(receiptsOf(fees).map(({ amount }) => amount));

/** Negative when more was received than charged, as with every advance. */
export const getBalance = (fee: Figures): number => subtractMoney(fee.feesAmount, getTotalPaid(fee));

export type FeePaymentStatus = 'Advance' | 'Fully Paid' | 'Partial' | 'Unpaid';

export const feeStatusLooks: Record<FeePaymentStatus, StatusPillType> = {
  Advance: 'info',
  'Fully Paid': 'success',
  Partial: 'warning',
  Unpaid: 'danger',
};

/** Where one fee stands, to the paisa. */
export function getStatusLabel(fee: Figures): FeePaymentStatus {
  const balance = toPaise(getBalance(fee));
  if (balance < 0) return 'Advance';
  if (balance === 0) return 'Fully Paid';
  return getTotalPaid(fee) > 0 ? 'Partial' : 'Unpaid';
}
