import type { Invoice, InvoiceItem } from './invoice';
import { hasName } from './invoiceLines';

type Fault =
  'invoiceNumber' | 'selectClient' | 'invoiceDate' | 'selectState' | 'atleast' | 'receivedExceedsTotal';
export type InvoiceFault = `${Fault | 'atleastOneInvoice'}ErrorToast` | 'unnamedLine';

const num = (value: unknown) => Number(value) || 0;

/** The lines that are stored: those that sell something, and the last one, on which the next is written. */
export const linesToSend = (lines: InvoiceItem[]): InvoiceItem[] =>
  lines.filter(
    (line, i) => i === lines.length - 1 || (hasName(line) && num(line.amount) > 0 && num(line.qty) > 0),
  );

/** The first thing that keeps the invoice from being saved, as a key of the catalogue. */
export function validateInvoice(invoice: Invoice): InvoiceFault | undefined {
  const { invoiceItems: lines } = invoice;
  if (!invoice.invoiceNumber?.trim()) return 'invoiceNumberErrorToast';
  if (!invoice.clientId) return 'selectClientErrorToast';
  if (!invoice.invoiceDate) return 'invoiceDateErrorToast';
  if (!invoice.stateId) return 'selectStateErrorToast';
  if (!lines.length) return 'atleastErrorToast';
  if (num(invoice.receivedAmount) > num(invoice.totalAmount)) return 'receivedExceedsTotalErrorToast';
  const sent = linesToSend(lines);
  if (!sent.slice(0, -1).some(hasName)) return 'atleastOneInvoiceErrorToast';
  // The client would be asked for more than the printed lines say.
  const printed = new Set(sent.filter(hasName));
  if (lines.some((line) => !printed.has(line) && num(line.totalAmount) !== 0)) return 'unnamedLine';
  return undefined;
}

/** The invoice as it is sent. */
export const toRequest = (invoice: Invoice): Invoice => ({
  ...invoice,
  clientId: num(invoice.clientId),
  stateId: num(invoice.stateId),
  amount: num(invoice.amount),
  tax: num(invoice.tax),
  discount: num(invoice.discount),
  totalAmount: num(invoice.totalAmount),
  receivedAmount: num(invoice.receivedAmount),
  paidAmount: num(invoice.paidAmount),
  status: num(invoice.status),
  invoiceSettingsId: invoice.invoiceSettingsId || null,
  bankAccountId: invoice.bankAccountId || null,
  address: (invoice.address ?? '').trim(),
  invoiceItems: linesToSend(invoice.invoiceItems).map((line) => ({
    ...line,
    qty: num(line.qty),
    amount: num(line.amount),
    discount: num(line.discount),
    taxPercentage: num(line.taxPercentage),
    tax: num(line.tax),
    totalAmount: num(line.totalAmount),
  })),
});
