// @vitest-environment node
import { expect, it, vi } from 'vitest';
import { renderPdf } from '@/core/documents/savePdf';
import { readPdf, servePdfFonts } from '../../../tests/readPdf';
import type { Client } from '@/core/types/client';
import type { Invoice } from '@/core/types/invoice';
import { changeLine, createEmptyItem } from '@/core/rules/invoiceLines';
import type { InvoicePrinterProps } from './InvoicePrinter';

vi.mock('@/core/text/htmlToText', () => ({ htmlToText: (html?: string) => html ?? '' }));
servePdfFonts();
/**
 * Imported here and not at the top, because static imports would run before servePdfFonts has been
 * called.
 */
const { InvoicePrinter } = await import('./InvoicePrinter');

/**
 * Its one line has no name, so it counts as blank and is not printed until a test names it.
 */
const empty: Invoice = {
  id: 3,
  invoiceNumber: '',
  clientId: 7,
  clientName: 'Rao Mills',
  invoiceDate: '',
  address: '',
  stateId: 29,
  amount: 0,
  discount: 0,
  tax: 0,
  totalAmount: 0,
  receivedAmount: 0,
  paidAmount: 0,
  status: 1,
  invoiceItems: [createEmptyItem(3)],
};

/**
 * The seller's state is 33 and the invoice's is 29, so tax stays in one piece unless a test says
 * otherwise. Line breaks are taken out, which lets an expected text run across neighbouring cells.
 */
async function print(props: Partial<InvoicePrinterProps>) {
  const document = <InvoicePrinter invoice={empty} clientName="" companyStateId={33} {...props} />;
  const pages = readPdf(new Uint8Array(await (await renderPdf(document)).arrayBuffer()));
  return pages.map((page) => page.replaceAll('\n', ''));
}

it('prints the whole tax for another state, and invents nothing that is missing', async () => {
  // Applied one after another, as if typed: 2 × 7,00,000 is 14,00,000, less 100 leaves 13,99,900,
  // of which 2.5% is 34,997.50, and together they make 14,34,897.50.
  const changes = [
    { item: 'Audit' },
    { qty: 2 },
    { amount: 700_000 },
    { discount: 100 },
    { taxPercentage: 2.5 },
  ];
  const invoice = changes.reduce((one, change) => changeLine(one, 0, change), empty);
  const [text] = await print({ invoice });
  for (const part of [
    'No: Date: ',
    'Rao MillsContact No: ',
    '1Audit2₹7,00,000.00₹100.00₹34,997.50(2.5%)₹14,34,897.50Total2₹14,34,897.50',
    'Sub Total₹14,00,000.00Discount- ₹100.00Tax₹34,997.50Total₹14,34,897.50',
    'Thanks for doing business with us!',
  ])
    expect(text).toContain(part);
  expect(text).not.toMatch(/SGST|UPI|undefined|NaN/);
});

it.each([
  [[{ qty: 3 }, { taxPercentage: 18 }, { totalAmount: 1000 }], 'Tax₹152.54Round Off-₹0.01Total₹1,000.00'],
  // What is lost to a discount above the price is no rounding.
  [[{ amount: 50 }, { discount: 80 }], 'Discount- ₹80.00Tax₹0.00Total₹0.00'],
])('prints parts that lead to the total for %j', async (changes, sums) => {
  // In the first case 1000 with 18% tax over 3 pieces gives a price of 282.49. That makes 847.47
  // plus 152.54, one paisa too much, hence the round off. In the second the parts miss the total
  // by 30 rupees, which is no rounding.
  const lines = [{ item: 'Audit' }, ...changes];
  const [text] = await print({ invoice: lines.reduce((one, change) => changeLine(one, 0, change), empty) });
  expect(text).toContain(sums);
});

it('gives a registered client what its tax credit needs', async () => {
  const client = { id: 7, name: 'Rao Mills', email: 'a@rao.example', gstin: '29ABCDE1234F1Z5' } as Client;
  const [text] = await print({ client, placeOfSupply: '29-Karnataka' });
  expect(text).toContain('Email: a@rao.exampleGSTIN: 29ABCDE1234F1Z5Invoice Details:');
  expect(text).toContain('Date: Place of Supply: 29-Karnataka#Item name');
});

it('prints an invoice of nothing as Zero', async () => {
  const [text] = await print({});
  expect(text).toContain('Invoice Amount in Words:ZeroReceived₹0.00Balance₹0.00');
});

it('keeps the heading of long terms with their first line', async () => {
  // So many lines that only the heading would still fit on the first page.
  const invoiceItems = Array.from({ length: 12 }, () => ({ ...createEmptyItem(3), item: 'Audit', tax: 18 }));
  const terms = 'Pay within 15 days\n'.repeat(40);
  // Forty lines of terms are enough to let their block break across pages. Pages are joined with a
  // bar, so a break right after the heading would put the bar inside the expected text.
  const pages = await print({ invoice: { ...empty, invoiceItems }, invoiceSettings: { terms } });
  expect(pages.join('|')).toContain('Terms & Conditions:Pay within');
});
