import type { TaskFee, TaskFeePayment } from '@/core/types/taskFee';
import type { MakeTable } from '../store/Table';

export type FeeRow = Omit<TaskFee, 'payments'> & { createdBy: number; companyId: number };
export type PaymentRow = TaskFeePayment;

export const billingTables = (make: MakeTable) => ({
  fees: make<FeeRow>('taskId'),
  payments: make<PaymentRow>('taskFeeId'),
});
