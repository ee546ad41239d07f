import i18next from 'i18next';
import { deleteTaskFee, deleteTaskFeePayment, getTaskPayments } from '@/core/api/taskFeeService';
import type { TaskFee } from '@/core/types/taskFee';

/**
 * Deletes a fee after its receipts, which can't be taken back: after a refusal the caller reads the fees again.
 * Gives whether the fee is gone, and the reason when it isn't.
 */
export async function removeFee({ id, taskId, payments }: TaskFee) {
  const known = new Set(payments?.map((payment) => payment.id));
  const fees = (await getTaskPayments(taskId))?.data;
  if (!fees) return { isRemoved: false };
  // For a colleague's receipt the server would keep the fee, and the others would be gone.
  const hasNewReceipt = fees.some((fee) => fee.id === id && fee.payments?.some((one) => !known.has(one.id)));
  if (hasNewReceipt) return { isRemoved: false, hasNewReceipt, reason: i18next.t('payments.newReceipt') };
  await Promise.all([...known].map((paymentId) => deleteTaskFeePayment(paymentId)));
  const reply = await deleteTaskFee(id);
  return { isRemoved: Boolean(reply) && reply?.data?.success !== false, reason: reply?.data?.message };
}
