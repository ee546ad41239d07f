import { readDay } from '@/core/format/readDay';

/** "YYYY-MM-DD" of a date cell, read as the date fields read what is typed; but nothing is guessed of a file. */
export function readSheetDay(value: string | undefined): string | undefined {
  const typed = value?.replace(/^(\d{4}-\d\d-\d\d)[T ][\d:.]+Z?$/, '$1') ?? '';
  // A bare number is no date, and one without its year could be any.
  const day = /\d\D+\d+\D+\d/.test(typed) ? readDay(typed) : undefined;
  // A slip of the keyboard makes the year 2206.
  return day && /^(19|20)/.test(day) ? day : undefined;
}

/** The fault of a row whose date can't be read; an empty cell has none. */
export const dayFault = (value: string | undefined) =>
  value && !readSheetDay(value) ? { error: `"${value}" is no date. Write it as DD/MM/YYYY.` } : undefined;
