/*
 * Turns raw dates, minutes and urgencies into the words and classes that the dashboards show. Each
 * function accepts null or undefined and answers with a fallback, so callers need no checks of
 * their own.
 */
import { isValid } from 'date-fns';
import { toInstant } from '@/core/format/dates';
import { formatMinutesToHHMM } from '@/core/format/durations';
import type { Tone } from './tokens';

const NONE = '—';

const day = { day: '2-digit', month: 'short', year: 'numeric' } as const;
const dayFormat = new Intl.DateTimeFormat('en-GB', day);
const timeFormat = new Intl.DateTimeFormat('en-GB', { ...day, hour: '2-digit', minute: '2-digit' });

/**
 * Intl's format throws a RangeError on an invalid date, so an unreadable text must be caught here
 * and becomes the dash.
 */
const written = (date: Date | undefined, format: Intl.DateTimeFormat): string =>
  date && isValid(date) ? format.format(date) : NONE;

export const fmtDate = (value: string | null | undefined): string =>
  written(value ? new Date(value) : undefined, dayFormat);
/** When something happened, in UTC also when the text doesn't say so. */
export const fmtDateTime = (value: string | null | undefined): string =>
  written(toInstant(value), timeFormat);

export function fmtMinutes(minutes: number | null | undefined): string {
  // Rounding comes before the test for zero: 0.4 minutes becomes 0 and shows the dash, while 59.6
  // becomes 60 and shows 01:00.
  const total = Math.round(minutes ?? 0);
  return total ? formatMinutesToHHMM(total) : NONE;
}

const urgencies: Record<string, { label: string; tone: Tone }> = {
  overdue: { label: 'Overdue', tone: 'red' },
  due_this_week: { label: 'Due this week', tone: 'amber' },
  due_this_month: { label: 'Due this month', tone: 'blue' },
};
export const urgencyLabel = (urgency: string | null | undefined): string =>
  urgencies[urgency ?? '']?.label ?? 'Upcoming';
export const urgencyChip = (urgency: string | null | undefined): string =>
  `dash-chip tone-${urgencies[urgency ?? '']?.tone ?? 'grey'}`;

export function daysRemainingLabel(days: number | null | undefined): string {
  if (days == null) return '';
  if (days === 0) return 'Due today';
  // The sign is dropped here and returns as words below: -4 gives "4 days", then "4 days overdue".
  const count = `${Math.abs(days)} ${Math.abs(days) === 1 ? 'day' : 'days'}`;
  return days < 0 ? `${count} overdue` : `in ${count}`;
}

/** Shown until the first figures are there. */
export const todayInWords = (): string =>
  new Date().toLocaleDateString('en-GB', { weekday: 'long', day: 'numeric', month: 'long', year: 'numeric' });
