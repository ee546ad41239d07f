import { deleteTaskFee, deleteTaskFeePayment } from '@/core/api/taskFeeService';
import type { TaskFee } from '@/core/types/taskFee';

/**
 * Deletes a fee after its receipts, which can't be taken back: after a refusal the caller reads the fees again.
 * Gives whether the fee is gone, and the server's reason when it isn't.
 */
export async function removeFee({ id, payments }: TaskFee) {
  await Promise.all((payments ?? []).map((payment) => deleteTaskFeePayment(payment.id)));
  const reply = await deleteTaskFee(id);
  return { isRemoved: Boolean(reply) && reply?.data?.success !== false, reason: reply?.data?.message };
}
