import { format } from 'date-fns';
import { toInstant, toLocalDate } from '@/core/format/dates';

// Call lists go by days in UTC: the server refuses past days by the same count.

const DAY_MS = 86_400_000;
const MONTHS = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

type DateText = string | null | undefined;

const dayOf = (instant: Date) => instant.toISOString().slice(0, 10);

/** "YYYY-MM-DD" */
export const utcToday = (): string => dayOf(new Date());

export const addDays = (day: string, count: number): string =>
  dayOf(new Date(Date.parse(`${day}T00:00:00Z`) + count * DAY_MS));

export const dateToUtcIso = (day: string): string => `${day}T00:00:00Z`;

export function toUtcInputDate(value: DateText): string {
  const instant = toInstant(value);
  return instant ? dayOf(instant) : '';
}

/** "04 Jan 2026" in every language. */
export function formatUtcDate(value: DateText): string {
  const [year, month, day] = toUtcInputDate(value).split('-');
  return month ? `${day} ${MONTHS[Number(month) - 1]} ${year}` : '';
}

export function formatLocalDateTime(value: DateText): string {
  const date = toLocalDate(value);
  return date ? format(date, 'dd MMM yyyy HH:mm') : '';
}
