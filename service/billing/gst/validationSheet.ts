/*
 * Builds the sheet that lists what looks doubtful in a return. It only reports: no invoice is
 * changed or refused here. The rows run from the firm's own GSTIN through the findings of each
 * supply and each number series to the invoices that the return leaves out.
 */
import { sumMoney, toPaise } from '@/core/money/paise';
import type { WorkbookSheet } from '../../sheets/makeWorkbook';
import type { Series } from './documentSeries';
import type { Supplies, Supply } from './readSupplies';

/**
 * Checks the shape alone, 15 characters with capital letters, as in 29ABCDE1234F1Z5. The last
 * character is not calculated.
 */
const GSTIN = /^\d{2}[A-Z]{5}\d{4}[A-Z][A-Z\d]{3}$/;
const RATES = new Set([0, 0.1, 0.25, 1, 1.5, 3, 5, 6, 7.5, 12, 18, 28, 40]);

function findings(
  { invoice, number, gstin, place, placeCode, lines, value }: Supply,
  doubles: Set<string>,
): string[] {
  const found: string[] = [];
  if (!/^[A-Za-z\d/-]{1,16}$/.test(number))
    found.push('The number may have 16 letters, digits, "/" and "-" at the most.');
  // The set must hold its numbers in upper case, or "inv-1" would not be found as a double of
  // "INV-1".
  if (doubles.has(number.toUpperCase()))
    found.push('Another invoice of the financial year has the same number under this GSTIN.');
  if (!place) found.push('The place of supply is missing.');
  // The states are compared only when the shape is right, so one wrong GSTIN gives one finding.
  // 29ABCDE1234F1Z5 with the place code 33 is reported as another state.
  if (gstin && !GSTIN.test(gstin)) found.push(`${gstin} is not a GSTIN.`);
  else if (gstin && place && !gstin.startsWith(placeCode))
    found.push(`The client is registered in another state than the place of supply, ${place}.`);
  // The value is in paise already, so the sum of the lines has to be converted before the two are
  // compared.
  if (toPaise(sumMoney(invoice.invoiceItems.map((line) => line.totalAmount))) !== value)
    found.push('The total is not the sum of the lines.');
  lines.forEach(({ item, hsnCode, rate }) => {
    const name = item || 'A line without a name';
    if (!/^(\d{4}|\d{6}|\d{8})$/.test(hsnCode)) found.push(`${name}: the HSN code needs 4, 6 or 8 digits.`);
    if (!RATES.has(rate)) found.push(`${name}: there is no GST rate of ${rate} %.`);
  });
  // Two lines with the same name and the same fault give one row, not two.
  return [...new Set(found)];
}

function numberFindings({ gap, isAlone }: Series): string[] {
  const found: string[] = [];
  if (isAlone) found.push('No other invoice has a number like this: is it right?');
  if (gap)
    found.push(
      `No invoice under this GSTIN has a number between ${gap[0]} and ${gap[1]}: is this one right? Add cancelled ones to "docs".`,
    );
  return found;
}

/** What to look at before the return is filed. */
export function validationSheet(
  { gstin, supplies, others, doubles }: Supplies,
  series: readonly Series[],
): WorkbookSheet {
  const row = (supply: Supply, text: string) => [supply.number, supply.day, supply.receiver, text];
  const rows = [
    ...(gstin ? [] : [['', '', '', "The firm's GSTIN is missing in its company details."]]),
    ...supplies.flatMap((supply) => findings(supply, doubles).map((text) => row(supply, text))),
    ...series.flatMap((one) => {
      // If no supply has this number, the row keeps its text, and day and client stay empty.
      const { day, receiver } = supplies.find(({ number }) => number === one.from) ?? {};
      return numberFindings(one).map((text) => [one.from, day, receiver, text]);
    }),
    ...others.map((supply) =>
      row(
        supply,
        supply.sellerGstin === undefined
          ? 'Not in this return: its billing company was deleted.'
          : `Not in this return: issued under the GSTIN ${supply.sellerGstin}.`,
      ),
    ),
  ];
  return {
    name: 'Validation',
    headings: [0],
    rows: [
      ['Invoice Number', 'Invoice date', 'Client', 'Please check'],
      ...(rows.length ? rows : [['', '', '', 'Nothing to check.']]),
    ],
  };
}
