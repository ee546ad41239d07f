/*
 * Checks the arithmetic of invoice lines, the rules for saving and the request that is sent.
 * Invoices are built by applying changes one by one to `blank`, much as a user fills in the table,
 * and the results are compared with fixed numbers or with sums worked out independently. Two tests
 * run over many generated lines, whose seeds are fixed so that a failure can be repeated.
 */
import { describe, expect, it } from 'vitest';
import { convertNumberToWords } from '@/core/money/convertNumberToWords';
import { toPaise } from '@/core/money/paise';
import { splitGst } from '@/core/money/splitGst';
import { faultyCell, linesToSend, toRequest, validateInvoice } from '@/billing/invoices/checkInvoice';
import type { Invoice } from '@/core/types/invoice';
import {
  calculatePriceFromTotal,
  changeLine,
  createEmptyItem,
  hasName,
  receive,
  removeLine,
  type LineChange,
} from '@/core/rules/invoiceLines';

/**
 * Shared by the tests as their starting point, so the functions under test must return new
 * invoices and leave this one as it is.
 */
const blank: Invoice = {
  id: 0,
  invoiceNumber: 'INV-1',
  clientId: 7,
  invoiceDate: '2026-12-25',
  address: ' 1, Temple Road \n',
  stateId: 33,
  amount: 0,
  discount: 0,
  tax: 0,
  totalAmount: 0,
  receivedAmount: 0,
  paidAmount: 0,
  status: 1,
  invoiceItems: [createEmptyItem()],
};
/**
 * The changes of one line are applied in order, and the lines from the top. Naming the last line
 * puts a blank one after it, which is where the changes of the next index land.
 */
const make = (lines: LineChange[][]): Invoice =>
  lines.reduce((all, changes, i) => changes.reduce((one, change) => changeLine(one, i, change), all), blank);
const line = (...changes: LineChange[]) => [{ item: 'Audit' }, ...changes];

describe('a line', () => {
  // The first row is 2 × 500 − 100 = 900, with 162 of tax on it. A typed total runs backwards:
  // 1000 / 1.18 leaves 847.46 before tax, which over 3 pieces is a price of 282.49. A discount
  // above the price stops at 0, and with no pieces or a rate of −100 the price can't be derived
  // and stays at 50.
  it.each([
    [[{ qty: 2 }, { amount: 500 }, { discount: 100 }, { taxPercentage: 18 }], 500, 162, 1062],
    [[{ taxPercentage: 18 }, { totalAmount: 1180 }], 1000, 180, 1180],
    [[{ qty: 3 }, { taxPercentage: 18 }, { totalAmount: 1000 }], 282.49, 152.54, 1000],
    // The discount is given on top, so that the next change of the line leaves its total.
    [[{ discount: 100 }, { taxPercentage: 18 }, { totalAmount: 1180 }], 1100, 180, 1180],
    [[{ amount: 50 }, { discount: 80 }, { taxPercentage: 18 }], 50, 0, 0],
    [[{ amount: 50 }, { qty: 0 }, { totalAmount: 1180 }], 50, 0, 0],
    [[{ amount: 50 }, { taxPercentage: -100 }, { totalAmount: 1180 }], 50, -50, 0],
  ])('%j has the price %d, the tax %d and the total %d', (changes, amount, tax, totalAmount) => {
    expect(make([line(...changes)]).invoiceItems[0]).toMatchObject({ amount, tax, totalAmount });
  });

  it('leaves a blank one after it, and goes with its amounts', () => {
    const two = make([line({ amount: 10 }), line({ amount: 20 })]);
    expect(two.invoiceItems.map(hasName)).toEqual([true, true, false]);
    // Index 2 is the blank last line; removing it hands back the very same object.
    expect(removeLine(two, 2)).toBe(two);
    // Index 0 twice, because the line of 20 moves up once the first is gone.
    const none = removeLine(removeLine(two, 0), 0);
    expect(none.invoiceItems).toHaveLength(1);
    expect([none.totalAmount, none.amount]).toEqual([0, 0]);
  });
});

it('gives each line the exact tax and total, half a paisa up', () => {
  let seed = 11;
  // Each product stays far below 2^53, so plain numbers hold it exactly and the sequence is the
  // same on each run.
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  // Thousandths of a piece, a price and a discount in paise, and the rate in percent.
  const lines = [
    [9000, 1790, 0, 5],
    [1000, 10, 0, 5],
    [1000, 1750, 0, 18],
    [1500, 333, 0, 0],
    ...Array.from({ length: 1000 }, () => [
      1 + random(99_999),
      1 + random(9_999_999),
      random(2) * random(50_000),
      [0, 5, 12, 18, 28][random(5)]!,
    ]),
  ] as [qty: number, price: number, discount: number, rate: number][];
  /** By whole numbers alone. */
  const divide = (value: bigint, by: bigint) => (2n * value + by) / (2n * by);
  // Thousandths of a piece times paise, divided by 1000, gives paise. `divide` adds half the
  // divisor before the division cuts off the rest, which rounds halves up for values from 0 on;
  // the net is therefore raised to 0 before the tax is taken.
  const exact = lines.map(([qty, price, discount, rate]) => {
    const net = divide(BigInt(qty) * BigInt(price), 1000n) - BigInt(discount);
    const taxed = net > 0n ? net : 0n;
    const tax = divide(taxed * BigInt(rate), 100n);
    return [Number(tax) / 100, Number(taxed + tax) / 100];
  });
  const found = lines.map(([qty, price, discount, taxPercentage]) => {
    const changes = { qty: qty / 1000, amount: price / 100, discount: discount / 100, taxPercentage };
    const { tax, totalAmount } = changeLine(blank, 0, changes).invoiceItems[0]!;
    return [tax, totalAmount];
  });
  expect(found).toEqual(exact);
  // 9 × 17.90 is 161.10, and 5% of it is 8.055: exactly half a paisa, which has to become 8.06.
  expect(found[0]).toEqual([8.06, 169.16]);
});

it('adds up to the paisa over thousands of invoices, with discounts and typed totals', () => {
  let seed = 7;
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  for (let n = 0; n < 4000; n += 1) {
    // The order of the changes matters: a typed total comes last, so the price is derived from the
    // quantity, rate and discount already there. About one line in four gets one; the others get a
    // code that must leave the amounts alone.
    const invoice = make(
      Array.from({ length: 1 + random(8) }, () =>
        line(
          { qty: random(4) ? 1 + random(5) : random(900) / 100 },
          { amount: random(5_000_000) / 100 },
          { taxPercentage: [0, 5, 12, 18, 28, 2.5][random(6)]! },
          { discount: random(3) ? 0 : random(20_000) / 100 },
          random(4) ? { hsnCode: '998221' } : { totalAmount: random(9_000_000) / 100 },
        ),
      ),
    );
    // The request leaves out lines without a price or a quantity, so the sums below also prove
    // that such lines add nothing to the invoice's total or tax.
    const stored = toRequest(invoice);
    const total = toPaise(stored.totalAmount);
    const sumOf = (field: 'tax' | 'totalAmount') =>
      stored.invoiceItems.reduce((sum, one) => sum + toPaise(one[field]), 0);
    // What is stored holds whole paise already: a fee made of it and a workbook show the same.
    expect(stored.totalAmount).toBe(total / 100);
    expect(sumOf('totalAmount')).toBe(total);
    expect(sumOf('tax')).toBe(toPaise(stored.tax));
    // The same state on both sides makes `splitGst` answer with halves. Each is rounded up by
    // itself, so an odd tax gives two equal amounts.
    const halves = splitGst(stored.tax, 33, 33) as { sgst: number; cgst: number };
    expect([halves.sgst, halves.cgst].map(toPaise)).toEqual(
      [1, 1].map(() => Math.ceil(toPaise(stored.tax) / 2)),
    );
    expect(paiseOfWords(convertNumberToWords(stored.totalAmount))).toBe(total);
    // A typed total is kept to the paisa, and its price leads back to it but for the rounding of each piece.
    for (const one of stored.invoiceItems.filter((item) => item.qty > 0 && item.totalAmount > 0)) {
      // The price is rounded to the paisa, so it is off by up to 0.005 a piece, or 0.0064 with 28%
      // tax. The bound of 0.01 a piece covers that, and 0.02 the rounding of the line itself.
      const again = (one.qty * one.amount - one.discount) * (1 + one.taxPercentage / 100);
      expect(Math.abs(again - one.totalAmount)).toBeLessThan(0.01 * one.qty + 0.02);
    }
  }
});

/** Reads "One Lakh Ten Rupees and Five Paise Only" back, by itself and not by the writer's tables. */
function paiseOfWords(words: string): number {
  // A word's place in the list is its value, so the order must not change; `tens` starts at
  // twenty, hence the 2 added to its index.
  const small =
    'zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen'.split(
      ' ',
    );
  const tens = 'twenty thirty forty fifty sixty seventy eighty ninety'.split(' ');
  const scale: Record<string, number> = { thousand: 1e3, lakh: 1e5, crore: 1e7 };
  // `group` gathers the number up to the next scale word, and `sum` the groups already scaled.
  // "One Lakh Ten Rupees and Five Paise Only" makes 100000 + 10 rupees, clears both, then leaves 5
  // in `group`: 10001005 paise. Words such as "and" are passed over.
  let [sum, group, rupees] = [0, 0, 0];
  for (const word of words.toLowerCase().split(' ')) {
    if (small.includes(word)) group += small.indexOf(word);
    else if (tens.includes(word)) group += (tens.indexOf(word) + 2) * 10;
    else if (word === 'hundred') group *= 100;
    else if (scale[word]) [sum, group] = [sum + group * scale[word], 0];
    else if (word === 'rupees') [rupees, sum, group] = [sum + group, 0, 0];
  }
  return rupees * 100 + sum + group;
}

describe('a save', () => {
  // One line of 100 with 18% tax, so the total is 118 and a receipt of 118.01 is a paisa too much.
  // Index 1 is the blank line after it.
  const good = make([line({ amount: 100 }, { taxPercentage: 18 })]);
  // Each change is spread over `good`, so a whole invoice replaces it entirely. Without a text no
  // fault is expected, and `toEqual` treats an undefined `line` as absent. In the row of 1,000
  // pieces the price would be 0.004, which rounds to 0 while the total stays 4.
  it.each<[string, Partial<Invoice> | Invoice, string | undefined, line?: number]>([
    ['a good one', {}, undefined],
    ['a blank number', { invoiceNumber: ' ' }, 'invoiceContainer.invoiceNumberErrorToast'],
    ['no state', { stateId: 0 }, 'invoiceContainer.selectStateErrorToast'],
    [
      'more received than asked for',
      { receivedAmount: 118.01 },
      'invoiceContainer.receivedExceedsTotalErrorToast',
    ],
    ['no line of worth', make([line({ amount: 0 })]), 'invoiceContainer.atleastOneInvoiceErrorToast'],
    ['an amount that no line names', changeLine(good, 1, { amount: 50 }), 'records.unnamedLine'],
    [
      'an unnamed price that its discount takes away',
      changeLine(changeLine(good, 1, { amount: 50 }), 1, { discount: 80 }),
      'records.unnamedLine',
    ],
    [
      'a price below 0',
      make([line({ amount: 100 }), line({ amount: -40 })]),
      'invoiceContainer.negativeLineErrorToast',
      2,
    ],
    ['a total below 0', make([line({ totalAmount: -100 })]), 'invoiceContainer.negativeLineErrorToast', 1],
    [
      'a total of 4 for 1,000 pieces',
      make([line({ qty: 1000 }, { totalAmount: 4 })]),
      'invoiceContainer.tinyTotalErrorToast',
      1,
    ],
    ['a free line with a discount', make([line({ amount: 100 }), line({ discount: 10 })]), undefined],
  ])('of %s', (_, change, text, at) =>
    expect(validateInvoice({ ...good, ...change })).toEqual(text && { text, line: at }),
  );

  it.each<[LineChange[][], number, string]>([
    [[], 0, 'item'],
    [[line({ qty: 2 })], 0, 'amount'],
    [[line({ amount: 5 }), [{ amount: 7 }]], 1, 'item'],
    [[line({ amount: 5 }), line({ discount: -1 })], 1, 'discount'],
  ])('shows where the lines %j are to be mended', (lines, at, field) => {
    const invoice = make(lines);
    const fault = validateInvoice(invoice)!;
    expect(faultyCell(fault, invoice.invoiceItems)).toEqual({ line: at, field });
  });

  it('sends the lines of worth and the last one', () => {
    const invoice = make([line({ amount: 100 }), line({ discount: 10 }), line({ amount: 5 })]);
    // The second line has no price and is dropped; the closing 0 is the blank last line, which is
    // kept whatever it holds.
    expect(linesToSend(invoice.invoiceItems).map(({ amount }) => amount)).toEqual([100, 5, 0]);
    expect(toRequest(invoice)).toMatchObject({
      discount: 10,
      address: '1, Temple Road',
      invoiceSettingsId: null,
    });
  });
});

it('takes no more as received than the total, and nothing below 0', () => {
  const invoice = { ...blank, totalAmount: 1062 };
  expect([5000, -5, 12.5].map((amount) => receive(invoice, amount).receivedAmount)).toEqual([1062, 0, 12.5]);
  // A third of 1000 is 333.33, and without its 18% that is 282.49, the same price as for the three
  // pieces above.
  expect(calculatePriceFromTotal(1000 / 3, 18)).toBe(282.49);
});
