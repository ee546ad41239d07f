import { DAY_MS } from '@/core/format/calendarUnits';
import { formatToDateString, toLocalDate, type DateInput } from '@/core/format/dates';
import { writtenAsInIndia } from '@/core/format/displayLocale';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { Period } from '../frame/SheetPeriod';

/** The due groups in display order. */
export const dueBuckets = ['overdue', 'today', 'week', 'later', 'nodate', 'done'] as const;
export type DueBucket = (typeof dueBuckets)[number];

export const dueBucketColors: Record<DueBucket, string> = {
  overdue: '#c0392f',
  today: '#d98407',
  week: '#1358d6',
  later: '#8b96a8',
  nodate: '#8b96a8',
  done: '#1c9c62',
};

type TargetTone = 'done' | 'none' | 'overdue' | 'today' | 'normal';

/** The value of a sheet's date field; empty without a valid date. */
export const toInputDate = formatToDateString;

/** From the first day of the previous month to the last day of this one. */
export function getDefaultDateRange(now = new Date()): Period {
  return {
    startDate: new Date(now.getFullYear(), now.getMonth() - 1, 1),
    endDate: new Date(now.getFullYear(), now.getMonth() + 1, 0),
  };
}

export function startOfToday(): Date {
  const today = new Date();
  today.setHours(0, 0, 0, 0);
  return today;
}

/**
 * Whole days from today to the date, negative once it has passed; nothing without a valid date.
 * Over a long list the start of today is worked out once and handed in.
 */
export function daysUntil(value: DateInput, today = startOfToday()): number | undefined {
  const date = toLocalDate(value);
  if (!date) return undefined;
  const day = new Date(date.getFullYear(), date.getMonth(), date.getDate());
  // A day on which the clock changes has 23 or 25 hours.
  return Math.round((day.getTime() - today.getTime()) / DAY_MS) || 0;
}

const formatters = new Map<string, Intl.DateTimeFormat>();

function formatDay(value: DateInput, locale: string, year?: 'numeric'): string {
  const date = toLocalDate(value);
  if (!date) return '—';
  const key = `${locale} ${year}`;
  let formatter = formatters.get(key);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat(writtenAsInIndia(locale), { day: '2-digit', month: 'short', year });
    formatters.set(key, formatter);
  }
  return formatter.format(date);
}

/** Day and short month in the given language. */
export const formatSheetDate = (value: DateInput, locale: string): string => formatDay(value, locale);

/** The same with the year. */
export const formatSheetDateLong = (value: DateInput, locale: string): string =>
  formatDay(value, locale, 'numeric');

/** The look of a task's target date. */
export function targetToneOf(
  task: Pick<TaskListEntry, 'targetDate'>,
  isDone: boolean,
  today?: Date,
): TargetTone {
  if (isDone) return 'done';
  const days = daysUntil(task.targetDate, today);
  if (days === undefined) return 'none';
  if (days < 0) return 'overdue';
  return days === 0 ? 'today' : 'normal';
}

export function dueBucketOf(
  task: Pick<TaskListEntry, 'targetDate'>,
  isDone: boolean,
  today?: Date,
): DueBucket {
  if (isDone) return 'done';
  const days = daysUntil(task.targetDate, today);
  if (days === undefined) return 'nodate';
  if (days < 0) return 'overdue';
  if (days === 0) return 'today';
  return days <= 7 ? 'week' : 'later';
}
