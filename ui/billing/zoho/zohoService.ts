import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { highestSeen } from '@/core/http/seenRecords';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { recordOf } from '@/core/http/promised';
import { subtractMoney, sumMoney } from '@/core/money/paise';
import type { ZohoConnection, ZohoOrganization } from '@/core/types/zohoConnection';
import {
  zohoDocumentTypes,
  zohoLineTotal,
  type ZohoDocument,
  type ZohoDocumentRequest,
} from '@/core/rules/zohoDocument';

interface Asked {
  fromDate?: string;
  toDate?: string;
  organizationId?: string;
}

/** Only what is given; nothing at all without a question mark. */
function queryOf(asked: Asked): string {
  const given = Object.entries(asked).filter(([, value]) => value);
  return given.length ? `?${new URLSearchParams(given as [string, string][])}` : '';
}

/** The operations that both Zoho services offer. The firm's server passes them on; Zoho itself is never called. */
const zohoCalls = (connection: string, documents: string) => ({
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

  /** Zoho's list names the client only. */
  createInvoice: async (
    request: ZohoDocumentRequest,
    clientName: string | undefined,
  ): HttpReply<ApiEnvelope<ZohoDocument>> => {
    const { invoiceDate, dueDate, invoiceNumber, referenceNumber, organizationId } = request;
    const total = sumMoney(request.items.map(zohoLineTotal));
    const list = documents + queryOf({ fromDate: invoiceDate, toDate: invoiceDate, organizationId });
    // Zoho doesn't tell when a document was made: should the answer get lost, those seen before tell which one is new.
    if (highestSeen(list) === undefined) await httpHelper.get(list, undefined, true).catch(() => undefined);
    return createOnce<ZohoDocument>(documents, request, {
      list,
      entered: {
        request,
        isProforma: request.documentType === zohoDocumentTypes.proforma,
        invoice_number: invoiceNumber || undefined,
        customer_name: clientName,
        reference_number: referenceNumber,
        due_date: dueDate,
        total,
      },
      shownAs: {
        request: null,
        isProforma: (listed) => listed.document_type === zohoDocumentTypes.proforma,
        // Zoho may round it to whole rupees.
        total: (listed) => (Math.abs(subtractMoney(listed.total, total)) < 1 ? total : listed.total),
      },
    });
  },

  /** Issues a draft: from then on it is a live invoice. */
  sendInvoice: (zohoInvoiceId: string, organizationId?: string | null): HttpReply<ApiEnvelope> =>
    httpHelper.post(
      `${documents}/${encodeURIComponent(zohoInvoiceId)}/send${queryOf({ organizationId: organizationId ?? '' })}`,
      {},
    ),
});
export type ZohoCalls = ReturnType<typeof zohoCalls>;

export const zohoInvoiceCalls = zohoCalls('InvoiceSettings/zoho', 'Invoice/zoho');
export const zohoBooksCalls = zohoCalls('ZohoBooks', 'ZohoBooks/invoices');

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
