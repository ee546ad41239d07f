/*
 * Validates an invoice draft, stores it and passes the outcome on to the host. save checks the
 * draft as it stands and starts send only when it passes. send hands the draft's store a callback
 * that checks again, because store may put in a renewed number or lay the edits over a newly read
 * invoice first. A refusal calls onRefused unless its outcome is in doubt; a success tells the
 * host and closes the editor.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { FieldFault } from '@/core/controls/fields/useFieldFault';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { faultyCell, toRequest, validateInvoice, type FaultyCell, type InvoiceFault } from './checkInvoice';
import type { Invoice } from '@/core/types/invoice';
import type { InvoiceEditorProps, SavedInvoiceSummary } from './invoiceEditorProps';
import type { useInvoiceDraft } from './useInvoiceDraft';

type Host = Pick<InvoiceEditorProps, 'onClose' | 'onStored' | 'onInvoiceSaved' | 'onInvoiceUpdated'>;
type Draft = Pick<ReturnType<typeof useInvoiceDraft>, 'invoice' | 'store'>;

/** What kept the invoice from being saved. */
export interface ShownFault extends FieldFault {
  key: InvoiceFault['text'];
  /** For a fault of the lines. */
  cell?: FaultyCell;
}

const summaryOf = (invoiceId: number, sent: Invoice): SavedInvoiceSummary => ({
  invoiceId,
  invoiceNumber: sent.invoiceNumber,
  clientId: sent.clientId,
  totalAmount: sent.totalAmount,
  paidAmount: sent.paidAmount,
  invoiceDate: sent.invoiceDate,
});

/** Checks and stores the invoice. Once the server has it, nothing that follows may look like a failure. */
export function useInvoiceSave(
  isEdit: boolean,
  { onClose, onStored, onInvoiceSaved, onInvoiceUpdated }: Host,
  onRefused: () => void,
) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  const [fault, setFault] = useState<ShownFault>();

  const check = (invoice: Invoice): boolean => {
    const found = validateInvoice(invoice);
    const shown = found && {
      key: found.text,
      why: t(found.text, { line: found.line }),
      cell: faultyCell(found, invoice.invoiceItems),
    };
    // Set on success too, so that the fault of an earlier try disappears.
    setFault(shown);
    if (shown) showErrorToast(shown.why);
    return !shown;
  };

  const send = async ({ store }: Draft) => {
    let sent: Invoice | undefined;
    let reply;
    try {
      // The callback fills sent, which stays undefined when the check fails or store ends before
      // calling it; otherwise it holds the last body that was handed over for sending.
      reply = (await store((invoice) => (sent = check(invoice) ? toRequest(invoice) : undefined)))?.data;
    } catch (error) {
      logFailure('The invoice could not be saved:', error);
      return showErrorToast(`An error occurred while ${isEdit ? 'updating' : 'saving'} the invoice`);
    }
    // The user has been told why.
    if (!sent && !reply?.errorMessage) return undefined;
    // Without sent this is reached only when the reply has a message of its own to show.
    if (!sent || !succeeded(reply)) {
      // With another number the next try would be another invoice.
      if (!reply?.isInDoubt) onRefused();
      return showErrorMessages(reply?.errorMessage, `Failed to ${isEdit ? 'update' : 'create'} invoice`);
    }

    showSuccessToast(t(`invoiceContainer.${isEdit ? 'updateSuccessToast' : 'createSuccessToast'}`));
    const savedId = reply?.model?.id;
    const stored = sent;
    const tellHost = async () => {
      // A new invoice's draft has id 0, so its id is taken from the reply. An edit whose reply
      // carries an id reaches both callbacks.
      const onSaved = savedId && onInvoiceSaved?.(summaryOf(savedId, stored));
      const onUpdated = isEdit && onInvoiceUpdated?.(summaryOf(stored.id, stored));
      await Promise.all([onSaved, onUpdated]);
    };
    if (!savedId && !isEdit && onInvoiceSaved) showErrorToast(t('taskBilling.invoiceFeeError'));
    // Not awaited, so a slow or failing host callback neither holds back the closing nor shows as
    // a failed save.
    void tellHost().catch((error) => logFailure('After saving an invoice:', error));
    onStored?.(sent.invoiceDate);
    onClose();
  };

  const save = (draft: Draft): void => {
    if (check(draft.invoice)) void run(() => send(draft));
  };
  return { save, isSaving: busy, fault };
}
