import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import type { Invoice } from '@/core/types/invoice';

const withQuery = (path: string, values: Record<string, string | number | undefined>) => {
  const query = new URLSearchParams(
    Object.entries(values).flatMap(([name, value]) => (value ? [[name, String(value)]] : [])),
  ).toString();
  return query ? `${path}?${query}` : path;
};

/** The invoices dated from one day to another, each "YYYY-MM-DD" or empty. */
export const getInvoice = (fromDate: string, toDate: string): HttpReply<Invoice[]> =>
  listOf(httpHelper.get(withQuery('Invoice', { fromDate, toDate })));

/** With all its lines. */
export const getInvoiceById = (id: number): HttpReply<Invoice> =>
  recordOf(httpHelper.get(`Invoice/${id}`), id);

export const saveInvoice = (invoice: Invoice, requestId: string): HttpReply<ApiEnvelope<Invoice>> =>
  createOnce('Invoice', invoice, requestId);

export const updateInvoice = (id: number, invoice: Invoice): HttpReply<ApiEnvelope<Invoice>> =>
  httpHelper.put(`Invoice/${id}`, invoice);

/** May answer without a body. */
export const deleteInvoice = (id: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`Invoice/${id}`);

/** A month of a calendar year, or a quarter of the financial year that begins in `year`. */
export interface GstReturnPeriod {
  year: number;
  month?: number;
  quarter?: number;
}

/** The workbook's bytes; a failure rejects. */
export const downloadInvoiceReport = (
  endpoint: 'gstr1' | 'gstr3b',
  { year, month, quarter }: GstReturnPeriod,
): HttpReply<Blob> =>
  httpHelper.get(withQuery(`Invoice/${endpoint}`, { year, month, quarter }), { responseType: 'blob' }, true);
