import { SHORT_MONTHS } from '@/core/format/calendarUnits';
import { fromPaise } from '@/core/money/paise';
import type { SheetRow, WorkbookSheet } from '../../sheets/makeWorkbook';
import { groupBy } from '../../shared/groupBy';
import { documentSeries, type Series } from './documentSeries';
import type { Supplies, Supply } from './readSupplies';
import { addTax } from './sums';
import { validationSheet } from './validationSheet';

/** "05-Nov-2026", as the offline tool reads it. */
const dateText = (day: string) =>
  `${day.slice(8, 10)}-${SHORT_MONTHS[Number(day.slice(5, 7)) - 1]}-${day.slice(0, 4)}`;

/** Above it, invoices to unregistered clients of other states are listed one by one. */
const largeInvoice = (day: string) => (day < '2024-08-01' ? 250_000_00 : 100_000_00);

const sum = (amounts: number[]) => fromPaise(amounts.reduce((total, amount) => total + amount, 0));

/** The tool's layout: a title, the sums above their columns, the columns, and the rows from the fifth line on. */
function toolSheet(
  name: string,
  title: string,
  columns: readonly string[],
  sums: Record<string, [label: string, value: number]>,
  rows: readonly SheetRow[],
): WorkbookSheet {
  const over = (part: 0 | 1) => columns.map((column) => sums[column]?.[part]);
  return { name, rows: [[title], over(0), over(1), columns, ...rows], headings: [0, 1, 3] };
}

/** One row for each rate of an invoice. */
const byRate = (supply: Supply) =>
  groupBy(supply.lines, ({ rate }) => rate).map((lines) => ({
    supply,
    rate: lines[0]!.rate,
    taxable: addTax(lines).taxable,
  }));

function registered(supplies: Supply[]): WorkbookSheet {
  const rows = supplies.flatMap(byRate);
  return toolSheet(
    'b2b',
    'Summary For B2B, SEZ, DE (4A, 4B, 6B, 6C)',
    [
      'GSTIN/UIN of Recipient',
      'Receiver Name',
      'Invoice Number',
      'Invoice date',
      'Invoice Value',
      'Place Of Supply',
      'Reverse Charge',
      'Applicable % of Tax Rate',
      'Invoice Type',
      'E-Commerce GSTIN',
      'Rate',
      'Taxable Value',
      'Cess Amount',
    ],
    {
      'GSTIN/UIN of Recipient': ['No. of Recipients', new Set(supplies.map(({ gstin }) => gstin)).size],
      'Invoice Number': ['No. of Invoices', supplies.length],
      'Invoice Value': ['Total Invoice Value', sum(supplies.map(({ value }) => value))],
      'Taxable Value': ['Total Taxable Value', sum(rows.map(({ taxable }) => taxable))],
      'Cess Amount': ['Total Cess', 0],
    },
    rows.map(({ supply, rate, taxable }) => [
      supply.gstin,
      supply.receiver,
      supply.number,
      dateText(supply.day),
      fromPaise(supply.value),
      supply.place,
      'N',
      '',
      'Regular B2B',
      '',
      rate,
      fromPaise(taxable),
      0,
    ]),
  );
}

function largeUnregistered(supplies: Supply[]): WorkbookSheet {
  const rows = supplies.flatMap(byRate);
  return toolSheet(
    'b2cl',
    'Summary For B2CL(5)',
    [
      'Invoice Number',
      'Invoice date',
      'Invoice Value',
      'Place Of Supply',
      'Applicable % of Tax Rate',
      'Rate',
      'Taxable Value',
      'Cess Amount',
      'E-Commerce GSTIN',
    ],
    {
      'Invoice Number': ['No. of Invoices', supplies.length],
      'Invoice Value': ['Total Invoice Value', sum(supplies.map(({ value }) => value))],
      'Taxable Value': ['Total Taxable Value', sum(rows.map(({ taxable }) => taxable))],
      'Cess Amount': ['Total Cess', 0],
    },
    rows.map(({ supply, rate, taxable }) => [
      supply.number,
      dateText(supply.day),
      fromPaise(supply.value),
      supply.place,
      '',
      rate,
      fromPaise(taxable),
      0,
      '',
    ]),
  );
}

function otherUnregistered(supplies: Supply[]): WorkbookSheet {
  const groups = groupBy(supplies.flatMap(byRate), ({ supply, rate }) => `${supply.place} ${rate}`);
  const rows = groups.map((group) => ({
    ...group[0]!,
    taxable: group.reduce((total, { taxable }) => total + taxable, 0),
  }));
  return toolSheet(
    'b2cs',
    'Summary For B2CS(7)',
    [
      'Type',
      'Place Of Supply',
      'Applicable % of Tax Rate',
      'Rate',
      'Taxable Value',
      'Cess Amount',
      'E-Commerce GSTIN',
    ],
    {
      'Taxable Value': ['Total Taxable Value', sum(rows.map(({ taxable }) => taxable))],
      'Cess Amount': ['Total Cess', 0],
    },
    rows.map(({ supply, rate, taxable }) => ['OE', supply.place, '', rate, fromPaise(taxable), 0, '']),
  );
}

/** Services are not counted in pieces. */
const isService = (hsnCode: string) => hsnCode.startsWith('99');

function byCode(supplies: Supply[]): WorkbookSheet {
  const lines = supplies.flatMap((supply) => supply.lines);
  const rows = groupBy(lines, ({ hsnCode, rate }) => `${hsnCode} ${rate}`).map((group) => {
    const { hsnCode, item, rate } = group[0]!;
    const tax = addTax(group);
    return { hsnCode, item, rate, ...tax, qty: group.reduce((total, { qty }) => total + qty, 0) };
  });
  const total = addTax(rows);
  return toolSheet(
    'hsn',
    'Summary For HSN(12)',
    [
      'HSN',
      'Description',
      'UQC',
      'Total Quantity',
      'Total Value',
      'Rate',
      'Taxable Value',
      'Integrated Tax Amount',
      'Central Tax Amount',
      'State/UT Tax Amount',
      'Cess Amount',
    ],
    {
      HSN: ['No. of HSN', new Set(rows.map(({ hsnCode }) => hsnCode)).size],
      'Total Value': ['Total Value', fromPaise(total.taxable + total.igst + total.cgst + total.sgst)],
      'Taxable Value': ['Total Taxable Value', fromPaise(total.taxable)],
      'Integrated Tax Amount': ['Total Integrated Tax', fromPaise(total.igst)],
      'Central Tax Amount': ['Total Central Tax', fromPaise(total.cgst)],
      'State/UT Tax Amount': ['Total State/UT Tax', fromPaise(total.sgst)],
      'Cess Amount': ['Total Cess', 0],
    },
    rows.map(({ hsnCode, item, rate, qty, taxable, igst, cgst, sgst }) => [
      hsnCode,
      item.slice(0, 30),
      isService(hsnCode) ? 'NA' : 'NOS-NUMBERS',
      isService(hsnCode) ? 0 : Math.round(qty * 100) / 100,
      fromPaise(taxable + igst + cgst + sgst),
      rate,
      fromPaise(taxable),
      fromPaise(igst),
      fromPaise(cgst),
      fromPaise(sgst),
      0,
    ]),
  );
}

function issued(series: Series[]): WorkbookSheet {
  const count = (field: 'total' | 'cancelled') => series.reduce((all, one) => all + one[field], 0);
  return toolSheet(
    'docs',
    'Summary of documents issued during the tax period (13)',
    ['Nature of Document', 'Sr. No. From', 'Sr. No. To', 'Total Number', 'Cancelled'],
    { 'Total Number': ['Total Number', count('total')], Cancelled: ['Total Cancelled', count('cancelled')] },
    series.map(({ from, to, total, cancelled }) => [
      'Invoices for outward supply',
      from,
      to,
      total,
      cancelled,
    ]),
  );
}

/** The sheets of the offline tool, and one that says what to mend before filing. */
export function gstr1Sheets(
  read: Supplies,
  numberings: Parameters<typeof documentSeries>[1],
): WorkbookSheet[] {
  const { supplies } = read;
  const unregistered = supplies.filter(({ gstin }) => !gstin);
  const isLarge = ({ isInterState, value, day }: Supply) => isInterState && value > largeInvoice(day);
  const series = documentSeries(read.documents, numberings);
  return [
    registered(supplies.filter(({ gstin }) => gstin)),
    largeUnregistered(unregistered.filter(isLarge)),
    otherUnregistered(unregistered.filter((supply) => !isLarge(supply))),
    byCode(supplies),
    issued(series),
    validationSheet(read, series),
  ];
}
