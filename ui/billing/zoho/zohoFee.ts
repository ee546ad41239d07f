/*
 * Turns a Zoho document and the request behind it into an unsaved task fee; one builder serves
 * both services, and only the source that opens the description differs.
 */
import { subtractMoney } from '@/core/money/paise';
import type { TaskFee } from '@/core/types/taskFee';
import type { Unsaved } from '@/core/types/unsaved';
import { zohoDocumentTypes, type ZohoDocument, type ZohoDocumentRequest } from '@/core/rules/zohoDocument';

/** The fee by which a task shows a document that was raised for it. */
const feeBuilder =
  (source: string) =>
  (taskId: number, document: ZohoDocument, request: ZohoDocumentRequest): Unsaved<TaskFee> => {
    // Without a balance nothing counts as paid: 1180 with a balance of 180 gives 1000 paid, 1180
    // alone gives 0.
    const total = document.total ?? 0;
    // The word reaches only the description; the fee's own `type` is 'Invoice' for a proforma too.
    const type = request.documentType === zohoDocumentTypes.proforma ? 'Proforma' : 'Invoice';
    return {
      taskId,
      clientId: request.clientId,
      feesAmount: total,
      paidAmount: subtractMoney(total, document.balance ?? total),
      description: `${source}|${type} #${document.invoice_number}`,
      paymentDate: document.date || request.invoiceDate,
      type: 'Invoice',
    };
  };

export const taskFeeFromZohoInvoice = feeBuilder('Zoho');
export const taskFeeFromZohoBooksInvoice = feeBuilder('ZohoBooks');
