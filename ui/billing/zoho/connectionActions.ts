/*
 * Holds the steps behind connecting, choosing an organisation and disconnecting. Each goes through
 * `ask`, which makes the call and shows the error toast itself, so the functions only add what
 * follows a success. They tell the caller by a boolean whether it went through.
 */
import i18next from 'i18next';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import type { ZohoProduct } from './zohoProducts';

/** The reply when it is a success; else the user is told why not. */
async function ask<T extends ApiEnvelope>(
  call: () => HttpReply<T>,
  failedText: string,
): Promise<T | undefined> {
  // Stays undefined when the call throws, so that an exception and a refused reply take the same
  // way out below.
  let reply: T | undefined;
  try {
    reply = (await call())?.data;
  } catch (error) {
    logFailure('Zoho connection:', error);
  }
  if (succeeded(reply)) return reply;
  // The server's own reasons come first; when they join to an empty text, `failedText` is shown.
  showErrorToast(listErrorMessages(reply?.errorMessage).join(' ') || failedText);
  return undefined;
}

const LOCAL_HOST = /^(127(\.\d+){3}|localhost|\[::1\])$/;

/** Passwords are typed there: only a server on this computer may do without encryption. */
function isSafeToSignIn(address: string | null | undefined): address is string {
  if (!address || !URL.canParse(address)) return false;
  const { protocol, hostname } = new URL(address);
  return protocol === 'https:' || (protocol === 'http:' && LOCAL_HOST.test(hostname));
}

/** Sends the window to the page on which the user grants access; false when it stays. */
export async function connectZoho({ calls, connectionTexts }: ZohoProduct): Promise<boolean> {
  const failedText = i18next.t(`${connectionTexts}.authorizeErrorToast`);
  // Handed over as a bare function, so it must not rely on `this`; the same goes for `disconnect`.
  const reply = await ask(calls.getAuthorizationUrl, failedText);
  if (!reply) return false;
  if (!isSafeToSignIn(reply.url)) {
    showErrorToast(failedText);
    return false;
  }
  // Navigation does not stop the code, so the caller still receives true.
  window.location.href = reply.url;
  return true;
}

export async function chooseZohoOrganization(
  { calls, connectionTexts }: ZohoProduct,
  organizationId: string,
): Promise<boolean> {
  const failedText = i18next.t(`${connectionTexts}.organizationErrorToast`);
  const reply = await ask(() => calls.setOrganization(organizationId), failedText);
  if (reply) showSuccessToast(i18next.t(`${connectionTexts}.organizationUpdatedToast`));
  return reply !== undefined;
}

/** Asks first. */
export async function disconnectFromZoho({ calls, connectionTexts }: ZohoProduct): Promise<boolean> {
  const agreed = await confirmDialog({
    title: i18next.t(`${connectionTexts}.disconnectTitle`),
    text: i18next.t(`${connectionTexts}.disconnectMessage`),
    confirmText: i18next.t(`${connectionTexts}.disconnect`),
    icon: 'warning',
    danger: true,
  });
  if (!agreed) return false;
  const reply = await ask(calls.disconnect, i18next.t(`${connectionTexts}.disconnectErrorToast`));
  if (reply) showSuccessToast(i18next.t(`${connectionTexts}.disconnectSuccessToast`));
  return reply !== undefined;
}
