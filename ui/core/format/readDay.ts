import { differenceInCalendarDays, format } from 'date-fns';

const DAY_FIRST = /^(\d{1,2})[\s./-]+(\d{1,2})(?:[\s./-]+(\d{4}|\d{2}))?$/;
const DIGITS = /^(\d{2})(\d{2})(\d{4}|\d{2})$/;
const YEAR_FIRST = /^(\d{4})-(\d{1,2})-(\d{1,2})$/;

const dayIn = (year: number, month: string, day: string): Date | undefined => {
  const date = new Date(year, Number(month) - 1, Number(day));
  const isSame = date.getMonth() === Number(month) - 1 && date.getDate() === Number(day);
  return isSame && year >= 1900 ? date : undefined;
};

/**
 * The day that was typed, as "YYYY-MM-DD"; nothing for what is no day. The day stands before the month;
 * a year left out is the one that brings it nearest to today, and of two digits one of this century.
 */
export function readDay(text: string, today = new Date()): string | undefined {
  const typed = text.trim();
  const [year, month, day] =
    YEAR_FIRST.exec(typed)?.slice(1) ??
    (DAY_FIRST.exec(typed) ?? DIGITS.exec(typed))?.slice(1).reverse() ??
    [];
  if (!month || !day) return undefined;
  const thisYear = today.getFullYear();
  const years = year
    ? [Number(year) + (year.length === 2 ? 2000 : 0)]
    : [thisYear, thisYear + 1, thisYear - 1];
  const distance = (date: Date) => Math.abs(differenceInCalendarDays(date, today));
  const [nearest] = years
    .flatMap((one) => dayIn(one, month, day) ?? [])
    .toSorted((a, b) => distance(a) - distance(b));
  return nearest && format(nearest, 'yyyy-MM-dd');
}

/** Nothing more would be typed: a day with all four figures of its year. */
export const isWholeDay = (text: string): boolean =>
  /^(\d{8}|\d{4}-\d\d-\d\d|\d{1,2}\D+\d{1,2}\D+\d{4})$/.test(text.trim());
