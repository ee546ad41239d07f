/*
 * Sends the requests for a firm's billing companies, their invoice settings, logo, signature and
 * bank accounts, and gives each reply back to the caller. Most functions only build a path and
 * leave the rest to the shared HTTP helpers. The two that create a record also take a request id
 * from the caller. Bank accounts are read through the list of companies, which is where an update
 * gets them from.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import { sentOnce } from '@/core/http/requestIds';
import { changeListed } from '@/core/records/changeListed';
import type { BillingEntity, InvoiceBankAccount } from '@/core/types/billingEntity';

/** Without a billing company the server answers for the firm's default one. */
const of = (id?: number) => (id ? `?id=${id}` : '');

/** With a day, its next number is that of an invoice of that day. */
export const getInvoiceSettings = (id?: number, invoiceDate?: string): HttpReply<BillingEntity> => {
  // The day is joined with "&", so it needs the "?id=" in front of it and is dropped without an
  // id. Id 4 with 2026-04-01 asks for "InvoiceSettings?id=4&invoiceDate=2026-04-01". An id of 0
  // counts as none.
  const day = id && invoiceDate ? `&invoiceDate=${invoiceDate}` : '';
  return recordOf(httpHelper.get(`InvoiceSettings${of(id)}${day}`), id || undefined);
};

/** Each comes with its bank accounts. */
export const getBillingEntities = (): HttpReply<BillingEntity[]> =>
  listOf(httpHelper.get('InvoiceSettings/entities'));

export const saveInvoiceSettings = (settings: BillingEntity): HttpReply<ApiEnvelope<BillingEntity>> =>
  httpHelper.post('InvoiceSettings', settings, false, sentOnce);

export const createBillingEntity = (
  settings: BillingEntity,
  requestId: string,
): HttpReply<ApiEnvelope<BillingEntity>> => createOnce('InvoiceSettings/entities', settings, requestId);

export const deleteBillingEntity = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`InvoiceSettings/${id}`);

/** The forms of both uploads have one part, "file". */
export const uploadBillingLogo = (
  id: number,
  form: FormData,
): HttpReply<ApiEnvelope & { logoUrl?: string | null }> =>
  httpHelper.post(`InvoiceSettings/${id}/logo`, form);

export const getInvoiceLogo = (id?: number): HttpReply<{ logoUrl?: string | null }> =>
  httpHelper.get(`InvoiceSettings/logo${of(id)}`);

/**
 * The company goes into the query and may be left out, whereas the logo's upload needs its id in
 * the path.
 */
export const uploadInvoiceSignature = (
  form: FormData,
  id?: number,
): HttpReply<ApiEnvelope & { signatureUrl?: string | null }> =>
  httpHelper.post(`InvoiceSettings/signature${of(id)}`, form);

/** The signature as a data address, ready to draw. */
export const getSignatureData = (id?: number): HttpReply<{ dataUrl?: string | null }> =>
  httpHelper.get(`InvoiceSettings/signature/data${of(id)}`);

export const createBankAccount = (account: InvoiceBankAccount, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('InvoiceBankAccount', account, requestId);

async function readBankAccounts(): HttpReply<InvoiceBankAccount[]> {
  const reply = await getBillingEntities();
  // A missing reply is passed on as it is. Otherwise the accounts of all companies become one flat
  // list, and a company without accounts adds nothing to it.
  return reply && { ...reply, data: reply.data.flatMap(({ bankAccounts }) => bankAccounts ?? []) };
}

export const updateBankAccount = changeListed(readBankAccounts, (record): HttpReply<ApiEnvelope> =>
  httpHelper.put(`InvoiceBankAccount/${record.id}`, record),
);

export const setDefaultBankAccount = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.post(`InvoiceBankAccount/${id}/default`, {});

export const deleteBankAccount = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`InvoiceBankAccount/${id}`);
