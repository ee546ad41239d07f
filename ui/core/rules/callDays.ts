import { format } from 'date-fns';
import { SHORT_MONTHS } from '@/core/format/calendarUnits';
import { toInstant, toLocalDate } from '@/core/format/dates';

// Call lists go by days in UTC: the server refuses past days by the same count.

type DateText = string | null | undefined;

const dayOf = (instant: Date) => instant.toISOString().slice(0, 10);

/** "YYYY-MM-DD" */
export const utcToday = (): string => dayOf(new Date());

export const dateToUtcIso = (day: string): string => `${day}T00:00:00Z`;

export function toUtcInputDate(value: DateText): string {
  const instant = toInstant(value);
  return instant ? dayOf(instant) : '';
}

/** "04 Jan 2026" in every language. */
export function formatUtcDate(value: DateText): string {
  const [year, month, day] = toUtcInputDate(value).split('-');
  return month ? `${day} ${SHORT_MONTHS[Number(month) - 1]} ${year}` : '';
}

export function formatLocalDateTime(value: DateText): string {
  const date = toLocalDate(value);
  return date ? format(date, 'dd MMM yyyy HH:mm') : '';
}
