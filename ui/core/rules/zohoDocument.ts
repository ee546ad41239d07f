import { formatToDateString } from '@/core/format/dates';
import { fromPaise, toPaise } from '@/core/money/paise';
import { grossOf, taxOf } from './invoiceLines';

/** A proforma stays a draft in Zoho until it is issued. */
export const zohoDocumentTypes = { invoice: 'Invoice', proforma: 'Proforma' } as const;
export type ZohoDocumentType = (typeof zohoDocumentTypes)[keyof typeof zohoDocumentTypes];

/** An invoice or proforma as Zoho holds it, with Zoho's own names. */
export interface ZohoDocument {
  invoice_id: string;
  invoice_number: string;
  /** Anything but "Proforma" is an invoice. */
  document_type?: string | null;
  customer_name?: string | null;
  organization_id?: string | null;
  organization_name?: string | null;
  reference_number?: string | null;
  date?: string | null;
  due_date?: string | null;
  total?: number | null;
  balance?: number | null;
  /** Empty means rupees. */
  currency_code?: string | null;
  status?: string | null;
  invoice_url?: string | null;
}

export interface ZohoDocumentLine {
  item: string;
  description: string;
  hsnCode: string;
  qty: number;
  unit: string;
  rate: number;
  /** An amount taken off the line before tax. */
  discount: number;
  taxPercentage: number;
}

/** A document to be raised: what the form holds and the server takes. */
export interface ZohoDocumentRequest {
  organizationId: string;
  /** 0 while none is chosen. */
  clientId: number;
  documentType: ZohoDocumentType;
  /** Empty lets Zoho number it. */
  invoiceNumber: string;
  invoiceDate: string;
  /** Sent as null when empty. */
  dueDate: string | null;
  referenceNumber: string;
  notes: string;
  terms: string;
  /** A state code; when empty the server takes the client's state. */
  placeOfSupply: string;
  sendEmail: boolean;
  items: ZohoDocumentLine[];
}

/** What a task gives to a new document. */
export interface ZohoTaskPrefill {
  clientId?: number;
  title?: string;
  amount?: number;
}

export const createEmptyZohoItem = (): ZohoDocumentLine => ({
  item: '',
  description: '',
  hsnCode: '',
  qty: 1,
  unit: 'Nos',
  rate: 0,
  discount: 0,
  taxPercentage: 0,
});

export const createEmptyZohoInvoice = (clientId = 0, organizationId = ''): ZohoDocumentRequest => ({
  organizationId,
  clientId,
  documentType: zohoDocumentTypes.invoice,
  invoiceNumber: '',
  invoiceDate: formatToDateString(new Date()),
  dueDate: '',
  referenceNumber: '',
  notes: '',
  terms: '',
  placeOfSupply: '',
  sendEmail: false,
  items: [createEmptyZohoItem()],
});

export function createZohoInvoiceForTask(
  { clientId, title, amount }: ZohoTaskPrefill,
  organizationId = '',
): ZohoDocumentRequest {
  const empty = createEmptyZohoInvoice(clientId, organizationId);
  if (!title?.trim()) return empty;
  const line = { ...createEmptyZohoItem(), item: title, description: title, rate: amount ?? 0 };
  return { ...empty, items: [line, createEmptyZohoItem()] };
}

/** To the paisa as a line of the firm's own invoices. */
export function zohoLineTotal({ qty, rate, discount, taxPercentage }: ZohoDocumentLine): number {
  const net = grossOf({ qty, amount: rate }) - toPaise(discount);
  return fromPaise(net + taxOf(net, taxPercentage));
}
