/*
 * Asks the user, sends one draft through `sendInvoice` and reports the outcome in a toast. An
 * error thrown by that call is logged and then treated like a refused reply, so the caller sees
 * false and no exception from it.
 */
import i18next from 'i18next';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import type { ZohoDocument } from '@/core/rules/zohoDocument';
import type { ZohoProduct } from './zohoProducts';

/** Turns a draft into a live invoice, after asking; true when it was issued. */
export async function issueZohoDocument(
  { texts, calls }: ZohoProduct,
  { invoice_id, invoice_number, organization_id }: ZohoDocument,
): Promise<boolean> {
  // Used by both the question and the success toast, so they name the same invoice.
  const number = { number: invoice_number };
  const agreed = await confirmDialog({
    title: i18next.t(`${texts}.issueTitle`),
    text: i18next.t(`${texts}.issueMessage`, number),
    confirmText: i18next.t(`${texts}.issue`),
    icon: 'question',
  });
  if (!agreed) return false;
  let reply;
  try {
    // The organisation is the one stored with the document.
    reply = (await calls.sendInvoice(invoice_id, organization_id))?.data;
  } catch (error) {
    logFailure('The Zoho document could not be issued:', error);
  }
  if (succeeded(reply)) showSuccessToast(i18next.t(`${texts}.issueSuccessToast`, number));
  else
    showErrorToast(listErrorMessages(reply?.errorMessage).join(' ') || i18next.t(`${texts}.issueErrorToast`));
  return succeeded(reply);
}
