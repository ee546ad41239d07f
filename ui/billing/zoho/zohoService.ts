/*
 * Builds one set of calls from two base addresses, that of the connection and that of the
 * documents, and does so once for each Zoho service. Reads, changes and sending go straight
 * through `httpHelper`, while creating goes through `createOnce`. Each set is exported whole, for
 * code that is handed either service, and also taken apart into functions named after their
 * service.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { recordOf } from '@/core/http/promised';
import type { ZohoConnection, ZohoOrganization } from '@/core/types/zohoConnection';
import type { ZohoDocument, ZohoDocumentRequest } from '@/core/rules/zohoDocument';

/**
 * The field names go into the address as they are, so renaming one changes the request.
 */
interface Asked {
  fromDate?: string;
  toDate?: string;
  organizationId?: string;
}

/** Only what is given; nothing at all without a question mark. */
function queryOf(asked: Asked): string {
  // Drops undefined and '' alike; the rest keep the order of the object passed in. Values are
  // encoded by `URLSearchParams`, so callers hand them over raw: 'a&b' becomes "a%26b".
  const given = Object.entries(asked).filter(([, value]) => value);
  return given.length ? `?${new URLSearchParams(given as [string, string][])}` : '';
}

/** The operations that both Zoho services offer. The firm's server passes them on; Zoho itself is never called. */
const zohoCalls = (connection: string, documents: string) => ({
  // The reply is typed as the connection itself, unlike the calls below, which are typed with the
  // server's envelope.
  getConnection: (): HttpReply<ZohoConnection> => recordOf(httpHelper.get(connection)),

  /** Where the user grants access. */
  getAuthorizationUrl: (): HttpReply<ApiEnvelope & { url?: string | null }> =>
    httpHelper.get(`${connection}/authorize`),

  getOrganizations: (): HttpReply<ApiEnvelope & { organizations?: ZohoOrganization[] | null }> =>
    httpHelper.get(`${connection}/organizations`),

  setOrganization: (organizationId: string): HttpReply<ApiEnvelope> =>
    httpHelper.post(`${connection}/organization`, { organizationId }),

  disconnect: (): HttpReply<ApiEnvelope> => httpHelper.delete(connection),

  /** The dates as "YYYY-MM-DD". */
  getInvoices: (
    fromDate?: string,
    toDate?: string,
    organizationId?: string,
  ): HttpReply<ApiEnvelope<ZohoDocument[]>> =>
    httpHelper.get(documents + queryOf({ fromDate, toDate, organizationId })),

  // After a lost answer, repeating the same request can return the document already raised, which
  // a plain post could not do.
  createInvoice: (request: ZohoDocumentRequest, requestId: string): HttpReply<ApiEnvelope<ZohoDocument>> =>
    createOnce(documents, request, requestId),

  /** Issues a draft: from then on it is a live invoice. */
  sendInvoice: (zohoInvoiceId: string, organizationId?: string | null): HttpReply<ApiEnvelope> =>
    httpHelper.post(
      `${documents}/${encodeURIComponent(zohoInvoiceId)}/send${queryOf({ organizationId: organizationId ?? '' })}`,
      {},
    ),
});
/**
 * Derived from the builder, so an operation added there belongs to both services at once.
 */
export type ZohoCalls = ReturnType<typeof zohoCalls>;

export const zohoInvoiceCalls = zohoCalls('InvoiceSettings/zoho', 'Invoice/zoho');
export const zohoBooksCalls = zohoCalls('ZohoBooks', 'ZohoBooks/invoices');

/**
 * The functions may be taken out of their object because none of them uses `this`. A new operation
 * gets a name of its own only when it is added here and in the list below.
 */
export const {
  getConnection: getZohoConnection,
  getAuthorizationUrl: getZohoAuthorizationUrl,
  getOrganizations: getZohoOrganizations,
  setOrganization: setZohoOrganization,
  disconnect: disconnectZoho,
  getInvoices: getZohoInvoices,
  createInvoice: createZohoInvoice,
  sendInvoice: sendZohoInvoice,
} = zohoInvoiceCalls;

export const {
  getConnection: getZohoBooksConnection,
  getAuthorizationUrl: getZohoBooksAuthorizationUrl,
  getOrganizations: getZohoBooksOrganizations,
  setOrganization: setZohoBooksOrganization,
  disconnect: disconnectZohoBooks,
  getInvoices: getZohoBooksInvoices,
  createInvoice: createZohoBooksInvoice,
  sendInvoice: sendZohoBooksInvoice,
} = zohoBooksCalls;
