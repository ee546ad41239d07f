import { numberText } from '../format/numberText';
import { fromPaise, toPaise, type Amount } from './paise';

/** "₹ 4,34,452.6", for lists and sums: without fixed decimals. */
export const convertToCurrencyString = (amount: Amount): string =>
  `₹ ${numberText(Number(amount ?? 0) || 0, 3)}`;

const invoiceFormat = new Intl.NumberFormat('en-IN', { style: 'currency', currency: 'INR' });

/** "₹12,34,567.50", as invoices show amounts: always with two decimals, a minus before the sign. */
export const formatRupees = (amount: Amount): string => invoiceFormat.format(fromPaise(toPaise(amount)));

const wholeFormat = new Intl.NumberFormat('en-IN', {
  style: 'currency',
  currency: 'INR',
  maximumFractionDigits: 0,
});

/** "₹12,34,568", for figures that are looked at rather than paid. */
export const formatWholeRupees = (amount: Amount): string => wholeFormat.format(Number(amount ?? 0) || 0);
