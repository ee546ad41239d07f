/*
 * Builds the 42 days of a month's grid and puts each entry on its local day, by giving days and
 * entries the same kind of text key.
 */
import { toLocalDate } from '../format/dates';
import { rowsByKey } from '../state/rowsByKey';
import type { CalendarDay, CalendarEntry } from './calendarEntry';

const DAYS = 42;

/**
 * The month counts from 0 here, which does no harm as keys are only compared with each other.
 */
const dayKey = (date: Date) => `${date.getFullYear()}-${date.getMonth()}-${date.getDate()}`;

/** The six weeks, Monday to Sunday, around the month of the given date. */
export function generateCalendarDays<E extends CalendarEntry>(
  shown: Date,
  entries: readonly E[],
  now = new Date(),
): CalendarDay<E>[] {
  const year = shown.getFullYear();
  const month = shown.getMonth();
  // Days shown before the 1st: a Sunday gives (0 + 6) % 7 = 6, a Monday 0.
  const leading = (new Date(year, month, 1).getDay() + 6) % 7;
  const today = dayKey(now);
  const days = rowsByKey(entries, (entry) => {
    const date = toLocalDate(entry.date);
    return date && dayKey(date);
  });

  return Array.from({ length: DAYS }, (_, place) => {
    // Days out of range roll into the neighbouring months: for March 2026 the first is 1 - 6 = -5,
    // which is 23 February.
    const date = new Date(year, month, 1 - leading + place);
    const key = dayKey(date);
    const typeInMonth = key === today ? 'today' : 'current-month-date';
    return {
      date,
      type: date.getMonth() === month ? typeInMonth : place < leading ? 'prev-month-date' : 'next-month-date',
      events: days.get(key) ?? [],
    };
  });
}
