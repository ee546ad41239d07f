import { fromPaise, sumMoney, toPaise, wholePaise } from '@/core/money/paise';
import type { Invoice, InvoiceItem } from '../types/invoice';

/** One field that the user has typed into a line. */
export type LineChange = Partial<
  Pick<InvoiceItem, 'item' | 'hsnCode' | 'qty' | 'amount' | 'taxPercentage' | 'discount' | 'totalAmount'>
>;

export const hasName = ({ item }: Pick<InvoiceItem, 'item'>): boolean => Boolean(item?.trim());

export const createEmptyItem = (invoiceId = 0, unit = 'Nos'): InvoiceItem => ({
  invoiceId,
  item: '',
  hsnCode: '',
  amount: 0,
  taxPercentage: 0,
  tax: 0,
  qty: 1,
  unit,
  discount: 0,
  totalAmount: 0,
});

/** The last line is always a blank one to write on. */
export function withBlankEnd(lines: InvoiceItem[], invoiceId: number): InvoiceItem[] {
  const last = lines.at(-1);
  return !last || hasName(last) ? [...lines, createEmptyItem(invoiceId)] : lines;
}

type Priced = Pick<InvoiceItem, 'qty' | 'amount' | 'discount'>;

export const grossOf = ({ qty, amount }: Omit<Priced, 'discount'>) => wholePaise(qty * amount * 100);

/** What is taxed, in paise. */
export const netOf = (line: Priced): number => Math.max(0, grossOf(line) - toPaise(line.discount));

/** The tax on an amount, both in paise. */
export const taxOf = (net: number, percentage: number): number => wholePaise((net * percentage) / 100);

/**
 * Tax and total of a line, each in whole paise as it is printed, so that the printed lines add up to the
 * invoice's total.
 */
function calculateItemTotals(line: InvoiceItem): InvoiceItem {
  const net = netOf(line);
  const tax = taxOf(net, line.taxPercentage);
  return { ...line, tax: fromPaise(tax), totalAmount: fromPaise(net + tax) };
}

/** The price before tax; half a paisa counts as one. */
export const calculatePriceFromTotal = (total: number, taxPercentage: number): number =>
  Math.round((total / (1 + taxPercentage / 100)) * 100) / 100;

/** Finds the price that leads to a typed total, with the line's discount taken off it. */
function handleTotalAmountChange(line: InvoiceItem, total: number): InvoiceItem {
  const { qty, taxPercentage, discount } = line;
  // Nothing times any price gives no total, and neither does a tax that takes everything away.
  if (qty <= 0 || taxPercentage <= -100) return calculateItemTotals(line);
  const beforeTax = total / (1 + taxPercentage / 100) + discount;
  const solved = { ...line, amount: calculatePriceFromTotal(beforeTax / qty, 0) };
  return { ...solved, tax: calculateItemTotals(solved).tax, totalAmount: fromPaise(toPaise(total)) };
}

const withSums = (invoice: Invoice, invoiceItems: InvoiceItem[]): Invoice => ({
  ...invoice,
  invoiceItems,
  amount: fromPaise(invoiceItems.reduce((sum, line) => sum + grossOf(line), 0)),
  tax: sumMoney(invoiceItems.map((line) => line.tax)),
  discount: sumMoney(invoiceItems.map((line) => line.discount)),
  totalAmount: sumMoney(invoiceItems.map((line) => line.totalAmount)),
});

function changeItem(line: InvoiceItem, change: LineChange): InvoiceItem {
  if (change.totalAmount !== undefined) return handleTotalAmountChange(line, change.totalAmount);
  const changed = { ...line, ...change };
  // A name or a code leaves a typed total as it is.
  return 'item' in change || 'hsnCode' in change ? changed : calculateItemTotals(changed);
}

export function changeLine(invoice: Invoice, place: number, change: LineChange): Invoice {
  const lines = invoice.invoiceItems.map((line, i) => (i === place ? changeItem(line, change) : line));
  return withSums(invoice, withBlankEnd(lines, invoice.id));
}

export function removeLine(invoice: Invoice, place: number): Invoice {
  const { id, invoiceItems } = invoice;
  const line = invoiceItems[place];
  if (!line || (place === invoiceItems.length - 1 && !hasName(line))) return invoice;
  return withSums(
    invoice,
    withBlankEnd(
      invoiceItems.filter((_, i) => i !== place),
      id,
    ),
  );
}

/** What was received lies between nothing and the whole total. */
export const receive = (invoice: Invoice, amount: number): Invoice => ({
  ...invoice,
  receivedAmount: Math.min(Math.max(0, amount), Math.max(0, invoice.totalAmount || 0)),
});
