/*
 * Pins down how amounts are rounded to paise, added, written and split into taxes, mostly as
 * tables of input and expected result.
 */
import { expect, it } from 'vitest';
import { convertNumberToWords } from './convertNumberToWords';
import { subtractMoney, sumMoney, toPaise } from './paise';
import { convertToCurrencyString, formatRupees } from './rupeeText';
import { splitGst } from './splitGst';

// 1.125 is stored exactly and rounds up to 113, while 1.005 and 1.115 are stored slightly below
// the half and round down. Text that is not wholly a number counts as zero.
it.each([
  [1.125, 113],
  [1.005, 100],
  [1.115, 111],
  [99.999, 10000],
  [-0.001, 0],
  ['2360.2', 236020],
  ['', 0],
  [null, 0],
  ['12 rupees', 0],
  [Infinity, 0],
])('%s rupees are %i paise', (amount, paise) => expect(toPaise(amount)).toBe(paise));

// toBe tells 0 from -0, so a settled fee must come out as plain zero.
it('settles a fee exactly, where decimals leave a remainder', () => {
  expect(sumMoney([1180.1, '2360.2', undefined])).toBe(3540.3);
  expect(sumMoney([100.1, 200.2])).toBe(300.3);
  expect(subtractMoney(300.3, sumMoney([100.1, 200.2]))).toBe(0);
  expect(subtractMoney(300.3, 300.31)).toBe(-0.01);
});

it.each([
  [1234567.5, '₹12,34,567.50'],
  [-162, '-₹162.00'],
  [-0.001, '₹0.00'],
  [undefined, '₹0.00'],
])('%s is written as %s on invoices', (amount, text) => expect(formatRupees(amount)).toBe(text));

it('writes amounts elsewhere in lakhs and without fixed decimals', () =>
  expect([434452.6, 1062, null].map(convertToCurrencyString)).toEqual(['₹ 4,34,452.6', '₹ 1,062', '₹ 0']));

// Within one state each half is rounded by itself, so 10.01 gives 5.01 twice. Differing or unknown
// states give one undivided tax, and two zeros count as unknown, not as equal.
it.each([
  [162, 33, 33, { sgst: 81, cgst: 81 }],
  [10.01, 33, 33, { sgst: 5.01, cgst: 5.01 }],
  [0.05, 33, 33, { sgst: 0.03, cgst: 0.03 }],
  [162, 33, 29, { igst: 162 }],
  [162, 0, 0, { igst: 162 }],
  [152.5446, undefined, 33, { igst: 152.54 }],
])('tax of %d from state %s to state %s', (tax, seller, buyer, split) =>
  expect(splitGst(tax, seller, buyer)).toEqual(split),
);

// Rounding comes before wording, so 99.999 reads as one hundred. 15e9 is 1500 crore, below the
// limit of 2000, and reads "Fifteen Hundred"; 20e9 reaches it and reads "Two Thousand".
it.each([
  [0, 'Zero'],
  [1, 'One Rupees Only'],
  [0.5, 'Zero Rupees and Fifty Paise Only'],
  [21, 'Twenty One Rupees Only'],
  [110, 'One Hundred and Ten Rupees Only'],
  [99.999, 'One Hundred Rupees Only'],
  [1001, 'One Thousand One Rupees Only'],
  [1234.5, 'One Thousand Two Hundred and Thirty Four Rupees and Fifty Paise Only'],
  [1200000.1, 'Twelve Lakh Rupees and Ten Paise Only'],
  [
    123456789.05,
    'Twelve Crore Thirty Four Lakh Fifty Six Thousand Seven Hundred and Eighty Nine Rupees and Five Paise Only',
  ],
  [10000001, 'One Crore One Rupees Only'],
  [15e9, 'Fifteen Hundred Crore Rupees Only'],
  [20e9, 'Two Thousand Crore Rupees Only'],
  [-1180, 'Minus One Thousand One Hundred and Eighty Rupees Only'],
])('%d in words', (amount, words) => expect(convertNumberToWords(amount)).toBe(words));
