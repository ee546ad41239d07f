import { DAY_MS } from '@/core/format/calendarUnits';
import { refuse } from './reply';

const two = (n: number) => String(n).padStart(2, '0');

/** "YYYY-MM-DD" of a local date. */
export const dayOf = (date: Date) =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;

/** The day on which an instant falls in India, wherever the service runs. */
export const indianDay = (instant: number) => new Date(instant + 5.5 * 3_600_000).toISOString().slice(0, 10);

export const today = () => dayOf(new Date());

/** Whether it is the "YYYY-MM-DD" of a day that the calendar has. */
export function isDay(text: string): boolean {
  const time = /^\d{4}-\d\d-\d\d$/.test(text) ? Date.parse(text) : NaN;
  return !Number.isNaN(time) && new Date(time).toISOString().startsWith(text);
}

/** A day that a form sends, or none; anything else is refused. */
export function readFormDay(value: unknown, label: string): string | null {
  const day = typeof value === 'string' ? value.trim().slice(0, 10) : '';
  return !day || isDay(day) ? day || null : refuse(`${label} is no date.`);
}

/** The local day meant by "M/D/YYYY", "YYYY-MM-DD", or a date-time with or without zone. */
export function readDay(value: unknown): string | undefined {
  if (typeof value !== 'string') return undefined;
  const american = /^(\d{1,2})\/(\d{1,2})\/(\d{4})$/.exec(value.trim());
  if (american) return `${american[3]}-${two(Number(american[1]))}-${two(Number(american[2]))}`;
  if (/^\d{4}-\d\d-\d\d(T[\d:.]+)?$/.test(value)) return value.slice(0, 10);
  const date = new Date(value);
  return Number.isNaN(date.getTime()) ? undefined : dayOf(date);
}

/** The day for which time was booked: stored as midnight in UTC, but a day everywhere, never an instant. */
export const bookedDay = ({ startDateTime }: { startDateTime: string }): string => startDateTime.slice(0, 10);

/** How a date is kept: midnight without a zone, so that it stays the same day everywhere. */
export const storedDay = (value: unknown): string | null => {
  const day = readDay(value);
  return day ? `${day}T00:00:00` : null;
};

/** The day whose first or last moment a period names; that moment may be another day where the service runs. */
export function readPeriodEdge(value: string | undefined): string | undefined {
  const time = value?.endsWith('Z') ? Date.parse(value) : NaN;
  if (Number.isNaN(time)) return readDay(value);
  const isLastMoment = time % 60_000 === 59_999;
  return dayOf(new Date(time + (isLastMoment ? -DAY_MS : DAY_MS) / 2));
}

/** From day to day; an instant counts as the day that it falls on here. */
export function daysBetween(from: string, to: string) {
  const start = (date: string) => Date.parse(`${readDay(date) ?? ''}T00:00Z`);
  return Math.round((start(to) - start(from)) / DAY_MS);
}

export const isWithin = (day: string | null | undefined, from?: string, to?: string) =>
  !!day && (!from || day.slice(0, 10) >= from) && (!to || day.slice(0, 10) <= to);
