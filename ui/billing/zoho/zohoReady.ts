/*
 * Reads the connection of one Zoho service afresh at each call and answers with a boolean, showing
 * a dialog first when the answer is no.
 */
import i18next from 'i18next';
import { alertDialog } from '@/core/feedback/dialogs';
import { logFailure } from '@/core/log/logFailure';
import { hasZohoOrganization, type ZohoConnection } from '@/core/types/zohoConnection';
import { getZohoBooksConnection, getZohoConnection } from './zohoService';

/** Whether a document can be raised; if not, the user is told what is missing. */
async function isReady(
  texts: 'zohoInvoice' | 'zohoBooks',
  name: string,
  read: typeof getZohoConnection,
): Promise<boolean> {
  let connection: ZohoConnection | undefined;
  try {
    connection = (await read())?.data;
  } catch (error) {
    // A failed read ends here: `connection` stays undefined, so the user gets the "notConnected"
    // dialog and the caller false instead of a rejection.
    logFailure(`Error reading the ${name} connection:`, error);
  }
  if (connection?.connected && hasZohoOrganization(connection)) return true;
  // The organisation is named as missing only when the service is connected, as connecting comes
  // first.
  const missing = connection?.connected ? 'noOrganization' : 'notConnected';
  await alertDialog({
    title: i18next.t(`${texts}.${missing}Title`),
    text: i18next.t(`${texts}.${missing}Message`),
    icon: 'info',
    confirmText: i18next.t('common.close'),
    accent: true,
  });
  return false;
}

export const isZohoReady = () => isReady('zohoInvoice', 'Zoho', getZohoConnection);
export const isZohoBooksReady = () => isReady('zohoBooks', 'Zoho Books', getZohoBooksConnection);
