import { format, isValid } from 'date-fns';

const DAY_FIRST = /^(\d{1,2})[\s./-]+(\d{1,2})(?:[\s./-]+(\d{4}|\d{2}))?$/;
const DIGITS = /^(\d{2})(\d{2})(\d{4}|\d{2})$/;
const YEAR_FIRST = /^(\d{4})-(\d{1,2})-(\d{1,2})$/;

/**
 * The day that was typed, as "YYYY-MM-DD"; nothing for what is no day. The day stands before the month;
 * a year left out is the running one, and of two digits one of this century.
 */
export function readDay(text: string, today = new Date()): string | undefined {
  const typed = text.trim();
  const [year, month, day] =
    YEAR_FIRST.exec(typed)?.slice(1) ??
    (DAY_FIRST.exec(typed) ?? DIGITS.exec(typed))?.slice(1).reverse() ??
    [];
  if (!month || !day) return undefined;
  const full = year === undefined ? today.getFullYear() : Number(year) + (year.length === 2 ? 2000 : 0);
  const date = new Date(full, Number(month) - 1, Number(day));
  const isSame = date.getMonth() === Number(month) - 1 && date.getDate() === Number(day);
  return isValid(date) && isSame && full >= 1900 ? format(date, 'yyyy-MM-dd') : undefined;
}

/** Nothing more would be typed: a day with all four figures of its year. */
export const isWholeDay = (text: string): boolean =>
  /^(\d{8}|\d{4}-\d\d-\d\d|\d{1,2}\D+\d{1,2}\D+\d{4})$/.test(text.trim());
