/*
 * Turns the supplies of a period into the sheets of the GSTR-1 workbook. Supplies are divided by
 * the client's GSTIN, state and invoice value, broken into one row per rate, and laid out by
 * toolSheet from lists of columns that carry their own heading, cell reader and sum. Amounts stay
 * in whole paise while they are added and become rupees when a cell is filled. The document series
 * is worked out once and serves both the docs sheet and the validation sheet.
 */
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

/**
 * Takes paise and gives rupees, converting after the addition so that no fractions pile up.
 */
const sum = (amounts: number[]) => fromPaise(amounts.reduce((total, amount) => total + amount, 0));

/** A column of the tool: its heading, what it holds of each row, and the sum that stands above it. */
type Column<T> = readonly [
  heading: string,
  of: (row: T) => SheetRow[number],
  sum?: readonly [label: string, value: number],
];

/** The tool's layout: a title, the sums above their columns, the columns, and the rows from the fifth line on. */
function toolSheet<T>(
  name: string,
  title: string,
  rows: readonly T[],
  columns: readonly Column<T>[],
): WorkbookSheet {
  // Runs one cell reader over all columns, so every line below the title is equally wide and a sum
  // stands right above its heading. Columns without a sum leave undefined in those two lines.
  const line = (cellOf: (column: Column<T>) => SheetRow[number]) => columns.map(cellOf);
  return {
    name,
    rows: [
      [title],
      line(([, , sum]) => sum?.[0]),
      line(([, , sum]) => sum?.[1]),
      line(([heading]) => heading),
      ...rows.map((row) => line(([, of]) => of(row))),
    ],
    headings: [0, 1, 3],
  };
}

/**
 * Columns this workbook fills alike in every row: blank, or zero for the cess.
 */
const none = () => '';
const noCess = ['Cess Amount', () => 0, ['Total Cess', 0]] as const;
const noOtherRate = ['Applicable % of Tax Rate', none] as const;
const noCommerce = ['E-Commerce GSTIN', none] as const;

/** One row for each rate of an invoice. */
const byRate = (supply: Supply) =>
  groupBy(supply.lines, ({ rate }) => rate).map((lines) => ({
    supply,
    rate: lines[0]!.rate,
    taxable: addTax(lines).taxable,
  }));
type RateRow = ReturnType<typeof byRate>[number];

const rateColumn: Column<RateRow> = ['Rate', ({ rate }) => rate];
const placeColumn: Column<RateRow> = ['Place Of Supply', ({ supply }) => supply.place];
/**
 * Needs all rows beforehand, because the sum above the column is fixed when the column is made.
 */
const taxableColumn = (rows: readonly RateRow[]): Column<RateRow> => [
  'Taxable Value',
  ({ taxable }) => fromPaise(taxable),
  ['Total Taxable Value', sum(rows.map(({ taxable }) => taxable))],
];
/**
 * Count and total come from the supplies, not the rows. An invoice with 1,000 at 5% and 1,000 at
 * 18% shows its value of 2,230 on two rows, but counts once and adds 2,230 once.
 */
const invoiceColumns = (supplies: readonly Supply[]): Column<RateRow>[] => [
  ['Invoice Number', ({ supply }) => supply.number, ['No. of Invoices', supplies.length]],
  ['Invoice date', ({ supply }) => dateText(supply.day)],
  [
    'Invoice Value',
    ({ supply }) => fromPaise(supply.value),
    ['Total Invoice Value', sum(supplies.map(({ value }) => value))],
  ],
  placeColumn,
];

function registered(supplies: Supply[]): WorkbookSheet {
  const rows = supplies.flatMap(byRate);
  // Clients that share a GSTIN count as one recipient.
  const recipients = new Set(supplies.map(({ gstin }) => gstin)).size;
  return toolSheet('b2b', 'Summary For B2B, SEZ, DE (4A, 4B, 6B, 6C)', rows, [
    ['GSTIN/UIN of Recipient', ({ supply }) => supply.gstin, ['No. of Recipients', recipients]],
    ['Receiver Name', ({ supply }) => supply.receiver],
    ...invoiceColumns(supplies),
    ['Reverse Charge', () => 'N'],
    noOtherRate,
    ['Invoice Type', () => 'Regular B2B'],
    noCommerce,
    rateColumn,
    taxableColumn(rows),
    noCess,
  ]);
}

function largeUnregistered(supplies: Supply[]): WorkbookSheet {
  const rows = supplies.flatMap(byRate);
  return toolSheet('b2cl', 'Summary For B2CL(5)', rows, [
    ...invoiceColumns(supplies),
    noOtherRate,
    rateColumn,
    taxableColumn(rows),
    noCess,
    noCommerce,
  ]);
}

function otherUnregistered(supplies: Supply[]): WorkbookSheet {
  // Invoices lose their identity here: all rows of one place and rate become a single row. The
  // first supply is carried along, but the columns below read nothing of it except its place.
  const groups = groupBy(supplies.flatMap(byRate), ({ supply, rate }) => `${supply.place} ${rate}`);
  const rows = groups.map((group) => ({
    ...group[0]!,
    taxable: group.reduce((total, { taxable }) => total + taxable, 0),
  }));
  return toolSheet('b2cs', 'Summary For B2CS(7)', rows, [
    ['Type', () => 'OE'],
    placeColumn,
    noOtherRate,
    rateColumn,
    taxableColumn(rows),
    noCess,
    noCommerce,
  ]);
}

/** Services are not counted in pieces. */
const isService = (hsnCode: string) => hsnCode.startsWith('99');

/**
 * Covers registered and unregistered clients together. Lines of the same code and rate are merged
 * under the description of the first, so a code sold at 5% and 18% has two rows.
 */
function byCode(supplies: Supply[]): WorkbookSheet {
  const lines = supplies.flatMap((supply) => supply.lines);
  const rows = groupBy(lines, ({ hsnCode, rate }) => `${hsnCode} ${rate}`).map((group) => {
    const { hsnCode, item, rate } = group[0]!;
    const tax = addTax(group);
    return { hsnCode, item, rate, ...tax, qty: group.reduce((total, { qty }) => total + qty, 0) };
  });
  const total = addTax(rows);
  // Net plus taxes, which can differ from the invoice totals. An odd tax of 10.01 within the state
  // counts as 5.01 twice, and a rounded total of 1,000 may stand here as 1,000.01.
  const worth = ({ taxable, igst, cgst, sgst }: typeof total) => fromPaise(taxable + igst + cgst + sgst);
  // Counts a code once, however many rates it has rows for.
  const codes = new Set(rows.map(({ hsnCode }) => hsnCode)).size;
  return toolSheet('hsn', 'Summary For HSN(12)', rows, [
    ['HSN', ({ hsnCode }) => hsnCode, ['No. of HSN', codes]],
    ['Description', ({ item }) => item.slice(0, 30)],
    ['UQC', ({ hsnCode }) => (isService(hsnCode) ? 'NA' : 'NOS-NUMBERS')],
    ['Total Quantity', ({ hsnCode, qty }) => (isService(hsnCode) ? 0 : Math.round(qty * 100) / 100)],
    ['Total Value', worth, ['Total Value', worth(total)]],
    ['Rate', ({ rate }) => rate],
    ['Taxable Value', ({ taxable }) => fromPaise(taxable), ['Total Taxable Value', fromPaise(total.taxable)]],
    ['Integrated Tax Amount', ({ igst }) => fromPaise(igst), ['Total Integrated Tax', fromPaise(total.igst)]],
    ['Central Tax Amount', ({ cgst }) => fromPaise(cgst), ['Total Central Tax', fromPaise(total.cgst)]],
    ['State/UT Tax Amount', ({ sgst }) => fromPaise(sgst), ['Total State/UT Tax', fromPaise(total.sgst)]],
    noCess,
  ]);
}

function issued(series: Series[]): WorkbookSheet {
  // The total includes the cancelled numbers, so the two sums overlap.
  const count = (field: 'total' | 'cancelled') => series.reduce((all, one) => all + one[field], 0);
  return toolSheet('docs', 'Summary of documents issued during the tax period (13)', series, [
    ['Nature of Document', () => 'Invoices for outward supply'],
    ['Sr. No. From', ({ from }) => from],
    ['Sr. No. To', ({ to }) => to],
    ['Total Number', ({ total }) => total, ['Total Number', count('total')]],
    ['Cancelled', ({ cancelled }) => cancelled, ['Total Cancelled', count('cancelled')]],
  ]);
}

/** The sheets of the offline tool, and one that says what to mend before filing. */
export function gstr1Sheets(
  read: Supplies,
  numberings: Parameters<typeof documentSeries>[1],
): WorkbookSheet[] {
  const { supplies } = read;
  const unregistered = supplies.filter(({ gstin }) => !gstin);
  // The value includes tax and must exceed the limit: in November 2024 an invoice of exactly
  // 100,000 rupees stays in b2cs. Days compare correctly as text because they are written year
  // first.
  const isLarge = ({ isInterState, value, day }: Supply) => isInterState && value > largeInvoice(day);
  const series = documentSeries(read.documents, numberings);
  // The second and third filters are exact opposites, so each unregistered supply lands in one of
  // the two sheets and in no other but hsn, which takes them all.
  return [
    registered(supplies.filter(({ gstin }) => gstin)),
    largeUnregistered(unregistered.filter(isLarge)),
    otherUnregistered(unregistered.filter((supply) => !isLarge(supply))),
    byCode(supplies),
    issued(series),
    validationSheet(read, series),
  ];
}
