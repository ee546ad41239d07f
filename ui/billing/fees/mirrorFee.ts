import { saveTaskFee } from '@/core/api/taskFeeService';
import { showErrorToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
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
  const send = async () => (await saveTaskFee(fee))?.data;
  const reply = await send();
  // Its form is closed, so nobody could press "Save" again: the second try looks for the first one's fee.
  const isStored = succeeded(reply?.isInDoubt ? await send() : reply);
  if (!isStored) showErrorToast(failedText);
  return isStored;
}
