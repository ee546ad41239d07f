/*
 * Turns a preset key into a range of dates and describes that range in a caption. The presets
 * compute their start from `now` and share its end of day, while `custom` passes the caller's
 * range through unchanged.
 */
import {
  endOfDay,
  format,
  startOfDay,
  startOfMonth,
  startOfQuarter,
  startOfWeek,
  startOfYear,
} from 'date-fns';
import type { TFunction } from 'i18next';
import type { DateRange } from '@/core/types/dateRange';

/**
 * The order is that of the buttons in the report. A new key needs an entry in `starts`, a case in
 * `captionOf` and a translated label.
 */
export const PRESET_KEYS = ['today', 'week', 'month', 'quarter', 'year', 'custom'] as const;
export type PresetKey = (typeof PRESET_KEYS)[number];

const starts: Record<Exclude<PresetKey, 'custom'>, (now: Date) => Date> = {
  today: startOfDay,
  // Weeks begin on Monday: Sunday 16 Feb 2025 belongs to the week of 10 Feb, whereas the default
  // of date-fns would start a new one.
  week: (now) => startOfWeek(now, { weekStartsOn: 1 }),
  month: startOfMonth,
  quarter: startOfQuarter,
  year: startOfYear,
};

/** Each period ends with today, whatever is left of its week, month or year. */
export const buildPresetRange = (key: PresetKey, custom: DateRange, now = new Date()): DateRange =>
  key === 'custom' ? custom : [starts[key](now), endOfDay(now)];

const short = (date: Date) => format(date, 'MMM d, yyyy');

/** The period in words; the names of the months are English in every language. */
export function captionOf(t: TFunction, key: PresetKey, [start, end]: DateRange): string {
  switch (key) {
    case 'today':
      return t('leadActivityReport.captionToday', { date: short(end) });
    case 'week':
      return t('leadActivityReport.captionWeek', { start: format(start, 'MMM d'), end: short(end) });
    case 'month':
      return t('leadActivityReport.captionMonth', { value: format(start, 'MMMM yyyy') });
    // The end is today, not the quarter's last day: on 10 Feb 2025 the caption gets "Jan" and "Feb
    // 2025".
    case 'quarter':
      return t('leadActivityReport.captionQuarter', {
        start: format(start, 'MMM'),
        end: format(end, 'MMM yyyy'),
      });
    case 'year':
      return t('leadActivityReport.captionYear', { value: format(start, 'yyyy') });
    case 'custom':
      return t('leadActivityReport.captionCustom', { start: short(start), end: short(end) });
  }
}
