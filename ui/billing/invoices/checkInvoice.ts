import type { Invoice, InvoiceItem } from '@/core/types/invoice';
import { hasName } from '@/core/rules/invoiceLines';

type HeadFault = 'invoiceNumber' | 'selectClient' | 'invoiceDate' | 'selectState' | 'receivedExceedsTotal';
type LineFault = 'atleast' | 'atleastOneInvoice' | 'negativeLine' | 'tinyTotal';

export interface InvoiceFault {
  /** A key of the catalogue. */
  text: `invoiceContainer.${HeadFault | LineFault}ErrorToast` | 'records.unnamedLine';
  /** The number of the line at fault, as shown. */
  line?: number;
}

const num = (value: unknown) => Number(value) || 0;

/** The lines that are stored: those that sell something, and the last one, on which the next is written. */
export const linesToSend = (lines: InvoiceItem[]): InvoiceItem[] =>
  lines.filter(
    (line, i) => i === lines.length - 1 || (hasName(line) && num(line.amount) > 0 && num(line.qty) > 0),
  );

const negativeField = (line: InvoiceItem) =>
  (['qty', 'amount', 'taxPercentage', 'discount'] as const).find((field) => num(line[field]) < 0);

const grossOf = ({ qty, amount }: InvoiceItem) => num(qty) * num(amount);

const isUnnamed = (line: InvoiceItem) => !hasName(line) && Boolean(num(line.totalAmount) || grossOf(line));

/** What of the lines would be missing on the print, though it is in the total. */
function lineFault(lines: InvoiceItem[]): InvoiceFault | undefined {
  // The price that leads to a small total of many pieces may be less than a paisa, which is none.
  const tiny = lines.findIndex((line) => hasName(line) && !grossOf(line) && num(line.totalAmount));
  if (tiny >= 0) return { text: 'invoiceContainer.tinyTotalErrorToast', line: tiny + 1 };
  if (!linesToSend(lines).slice(0, -1).some(hasName))
    return { text: 'invoiceContainer.atleastOneInvoiceErrorToast' };
  if (lines.some(isUnnamed)) return { text: 'records.unnamedLine' };
  return undefined;
}

/** The first thing that keeps the invoice from being saved. */
export function validateInvoice(invoice: Invoice): InvoiceFault | undefined {
  const { invoiceItems: lines } = invoice;
  if (!invoice.invoiceNumber?.trim()) return { text: 'invoiceContainer.invoiceNumberErrorToast' };
  if (!invoice.clientId) return { text: 'invoiceContainer.selectClientErrorToast' };
  if (!invoice.invoiceDate) return { text: 'invoiceContainer.invoiceDateErrorToast' };
  if (!invoice.stateId) return { text: 'invoiceContainer.selectStateErrorToast' };
  if (!lines.length) return { text: 'invoiceContainer.atleastErrorToast' };
  // Such a line would be left out of the print, and its price still lower the sub total.
  const negative = lines.findIndex(negativeField);
  if (negative >= 0) return { text: 'invoiceContainer.negativeLineErrorToast', line: negative + 1 };
  if (num(invoice.receivedAmount) > num(invoice.totalAmount))
    return { text: 'invoiceContainer.receivedExceedsTotalErrorToast' };
  return lineFault(lines);
}

export interface FaultyCell {
  line: number;
  field: 'item' | 'qty' | 'amount' | 'taxPercentage' | 'discount' | 'totalAmount';
}

/** Where in the table of lines the fault is to be mended. */
export function faultyCell({ text, line = 0 }: InvoiceFault, lines: InvoiceItem[]): FaultyCell | undefined {
  const at = line - 1;
  switch (text) {
    case 'invoiceContainer.negativeLineErrorToast':
      return { line: at, field: negativeField(lines[at]!) ?? 'amount' };
    case 'invoiceContainer.tinyTotalErrorToast':
      return { line: at, field: 'totalAmount' };
    case 'records.unnamedLine':
      return { line: lines.findIndex(isUnnamed), field: 'item' };
    case 'invoiceContainer.atleastOneInvoiceErrorToast': {
      const named = lines.findIndex(hasName);
      if (named < 0) return { line: 0, field: 'item' };
      return { line: named, field: num(lines[named]!.amount) > 0 ? 'qty' : 'amount' };
    }
    default:
      return undefined;
  }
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
