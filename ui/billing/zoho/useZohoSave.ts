/*
 * Takes a document from the form to Zoho. `save` first looks for what is missing: a gap sets
 * `fault` and shows a toast, and nothing is posted. Otherwise `send` posts the request through the
 * draft's save function, then tells the host, reports success and closes the editor. A refused or
 * failed post leaves the editor open with the document still in it.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import type { FieldFault } from '@/core/controls/fields/useFieldFault';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import type { OpenDraft } from '@/core/records/useDraft';
import type { ZohoOrganization } from '@/core/types/zohoConnection';
import { zohoDocumentTypes, type ZohoDocumentRequest } from '@/core/rules/zohoDocument';
import type { ZohoEditorProps } from './zohoEditorProps';
import { missingInZohoDocument, missingInZohoItems, toZohoRequest } from './zohoFormEdits';
import type { ZohoProduct } from './zohoProducts';

type Host = Pick<ZohoEditorProps, 'onClose' | 'onCreated' | 'taskPrefill'>;

/** What kept the document from being created. */
export interface ShownZohoFault extends FieldFault {
  key: ReturnType<typeof missingInZohoDocument>;
  /** The item to mend. It stays the same while the lines are typed in, or the keyboard would leave them. */
  item: ReturnType<typeof missingInZohoItems>;
}

/** Checks and posts the document. Once Zoho has it, nothing that follows may look like a failure: it would be raised twice. */
export function useZohoSave(
  { texts, calls }: ZohoProduct,
  { onClose, onCreated, taskPrefill }: Host,
  sendBegun: OpenDraft<ZohoDocumentRequest>['save'],
) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  const [fault, setFault] = useState<ShownZohoFault>();

  const send = async (invoice: ZohoDocumentRequest) => {
    // Converted once, so that `onCreated` gets the very request that was posted.
    const request = toZohoRequest(invoice);
    let reply;
    try {
      // The request id that `sendBegun` supplies has to reach `createInvoice`.
      const answer = await sendBegun(
        { add: (_, requestId) => calls.createInvoice(request, requestId) },
        replySucceeded,
      );
      reply = answer?.data;
    } catch (error) {
      logFailure('The Zoho document could not be created:', error);
    }
    if (!succeeded(reply)) {
      const reasons = listErrorMessages(reply?.errorMessage).join(' ');
      showErrorToast(reasons || t(`${texts}.createErrorToast`));
      return;
    }
    const document = reply?.model;
    // The async wrapper turns even a direct throw in `onCreated` into a rejection, which the next
    // line logs. It is not awaited, so a slow host holds up neither the toast nor the closing.
    const tellHost = async () => document && onCreated?.(document, request);
    void tellHost().catch((error) => logFailure('After creating a Zoho document:', error));
    const isProforma = request.documentType === zohoDocumentTypes.proforma;
    showSuccessToast(
      t(`${texts}.${isProforma ? 'proformaCreatedToast' : 'invoiceCreatedToast'}`, {
        number: document?.invoice_number ?? '',
      }),
    );
    // Success without a document means that `onCreated` was not called, so a user who came from a
    // task is told.
    if (!document && taskPrefill) showErrorToast(t(`${texts}.taskFeeErrorToast`));
    onClose();
  };

  const save = async (invoice: ZohoDocumentRequest, organizations: readonly ZohoOrganization[]) => {
    const missing = missingInZohoDocument(invoice, organizations);
    const shown: ShownZohoFault | undefined = missing && {
      key: missing,
      item: missingInZohoItems(invoice.items),
      why: t(`${texts}.${missing}`),
    };
    // Also clears the previous fault when nothing is missing any more.
    setFault(shown);
    if (shown) showErrorToast(shown.why);
    else await run(() => send(invoice));
  };
  return { save, saving: busy, fault };
}
