import { isDay } from '../http/days';

/** "YYYY-MM-DD" of a date cell, which says it so already or with the day before the month. */
export function readSheetDay(value: string | undefined): string | undefined {
  if (!value) return undefined;
  const [, day, month, year] = /^(\d{1,2})[/.-](\d{1,2})[/.-](\d{4})$/.exec(value) ?? [];
  const text = (year ? `${year}-${month!.padStart(2, '0')}-${day!.padStart(2, '0')}` : value).slice(0, 10);
  // A slip of the keyboard makes the year 0226 or 2206.
  return isDay(text) && /^(19|20)/.test(text) ? text : undefined;
}

/** The fault of a row whose date can't be read; an empty cell has none. */
export const dayFault = (value: string | undefined) =>
  value && !readSheetDay(value) ? { error: `"${value}" is no date. Write it as DD/MM/YYYY.` } : undefined;
