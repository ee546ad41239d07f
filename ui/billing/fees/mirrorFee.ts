import { getTaskPayments, saveTaskFee } from '@/core/api/taskFeeService';
import { showErrorToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { requestIdOf } from '@/core/http/requestIdOf';
import type { TaskFee } from '@/core/types/taskFee';
import type { Unsaved } from '@/core/types/unsaved';
import type { SavedInvoiceSummary } from '../invoices/invoiceEditorProps';

/** The fee by which a task shows one of the firm's own invoices. */
export const feeOfInvoice = (saved: SavedInvoiceSummary) => ({
  clientId: saved.clientId,
  feesAmount: saved.totalAmount,
  paidAmount: saved.paidAmount,
  description: `Invoice #${saved.invoiceNumber}`,
  paymentDate: saved.invoiceDate,
  type: 'Invoice' as const,
  invoiceId: saved.invoiceId,
});

/** Charges a task for a document that exists already; a failure is told as one of the fee alone. */
export async function saveMirrorFee(fee: Unsaved<TaskFee>, failedText: string): Promise<boolean> {
  const reply = (await saveTaskFee(fee, requestIdOf(fee)))?.data;
  // Its form is closed, so nobody could press "Save" again and learn that only the answer got lost.
  const isThere = async () =>
    (await getTaskPayments(fee.taskId))?.data.some(
      ({ type, description }) => type === fee.type && description === fee.description,
    );
  const isStored = succeeded(reply) || (reply?.isInDoubt === true && (await isThere()) === true);
  if (!isStored) showErrorToast(failedText);
  return isStored;
}
