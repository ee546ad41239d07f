/*
 * Fills the GSTR-3B form with the outward supplies of a period and adds a sheet of the invoice
 * lines behind the figures. Each line goes to table 3.1(a) or 3.1(c) by its rate, and form and
 * detail ask the same function for that, so they cannot disagree. Sums are made in paise and
 * turned into rupees last.
 */
import { fromPaise } from '@/core/money/paise';
import type { SheetRow, WorkbookSheet } from '../../sheets/makeWorkbook';
import { groupBy } from '../../shared/groupBy';
import type { Supplies, SuppliedLine, Supply } from './readSupplies';
import { addTax, type Tax } from './sums';

const TAXED = '3.1(a)';
const UNTAXED = '3.1(c)';
const tableOf = ({ rate }: SuppliedLine) => (rate ? TAXED : UNTAXED);

/**
 * The order is that of the columns in both sheets; changing it here would put taxes under the
 * wrong headings.
 */
const amounts = ({ taxable, igst, cgst, sgst }: Tax) => [taxable, igst, cgst, sgst].map(fromPaise);

/** Taxed supplies to unregistered clients of other states, by state. */
const toOtherStates = (supplies: Supply[]): SheetRow[] =>
  groupBy(
    supplies.filter(({ gstin, isInterState }) => !gstin && isInterState),
    ({ place }) => place,
  )
    .map((group) => ({
      place: group[0]!.place,
      ...addTax(group.flatMap((one) => one.lines.filter(({ rate }) => rate))),
    }))
    .filter(({ taxable }) => taxable)
    .map(({ place, taxable, igst }) => [place, fromPaise(taxable), fromPaise(igst)]);

function detail(supplies: Supply[]): WorkbookSheet {
  const rows = supplies.flatMap((supply) =>
    supply.lines.map((line) => [
      tableOf(line),
      supply.number,
      supply.day,
      supply.receiver,
      supply.gstin,
      supply.place,
      line.item,
      line.hsnCode,
      line.rate,
      ...amounts(line),
    ]),
  );
  // Must keep step with the cells above: nine that describe the line, then the four of amounts.
  const columns = [
    'Table',
    'Invoice Number',
    'Invoice date',
    'Client',
    'GSTIN',
    'Place Of Supply',
    'Item',
    'HSN',
    'Rate',
    'Taxable Value',
    'Integrated Tax',
    'Central Tax',
    'State/UT Tax',
  ];
  return { name: 'Detail', rows: [columns, ...rows], headings: [0] };
}

/** The form's outward tables, and the invoice lines behind each figure. */
export function gstr3bSheets({ gstin, firm, period, supplies, others }: Supplies): WorkbookSheet[] {
  const lines = supplies.flatMap((supply) => supply.lines);
  const sumOf = (table: string) => amounts(addTax(lines.filter((line) => tableOf(line) === table)));
  // Rows (b), (d) and (e) are always zero here.
  const nothing = [0, 0, 0, 0];
  const start: SheetRow[] = [
    ['Form GSTR-3B'],
    ['GSTIN', gstin],
    ['Legal name', firm],
    ['Financial year', period.financialYear],
    ['Period', period.name],
    [],
  ];
  const outward: SheetRow[] = [
    ['3.1 Details of outward supplies and inward supplies liable to reverse charge'],
    ['Nature of supplies', 'Total taxable value', 'Integrated tax', 'Central tax', 'State/UT tax', 'Cess'],
    ['(a) Outward taxable supplies (other than zero rated, nil rated and exempted)', ...sumOf(TAXED), 0],
    ['(b) Outward taxable supplies (zero rated)', ...nothing, 0],
    ['(c) Other outward supplies (nil rated, exempted)', ...sumOf(UNTAXED), 0],
    ['(d) Inward supplies (liable to reverse charge)', ...nothing, 0],
    ['(e) Non-GST outward supplies', ...nothing, 0],
    [],
  ];
  // A state whose lines are all at rate 0 gets no row, and with no rows left the two headings
  // still stand.
  const interState: SheetRow[] = [
    ['3.2 Of the supplies in 3.1(a), inter-state supplies to unregistered persons'],
    ['Place of supply', 'Total taxable value', 'Integrated tax'],
    ...toOtherStates(supplies),
  ];
  const note: SheetRow[] = others.length
    ? [[], [`${others.length} invoices issued under another GSTIN are not in this return.`]]
    : [];
  // Heading positions follow from the lengths of the blocks: start has 6 rows and outward 8, so
  // the headings of 3.1 are rows 6 and 7 and those of 3.2 are 14 and 15, counted from 0.
  const second = start.length + outward.length;
  return [
    {
      name: 'GSTR-3B',
      rows: [...start, ...outward, ...interState, ...note],
      headings: [0, start.length, start.length + 1, second, second + 1],
    },
    detail(supplies),
  ];
}
