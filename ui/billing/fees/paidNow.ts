import { formatToDateString } from '@/core/format/dates';

/**
 * When something paid just now was paid. Servers may keep the date as it is written, and at night in India the
 * moment is written with yesterday's: then it is the start of the day.
 */
export function paidNow(now = new Date()): string {
  const [day, moment] = [formatToDateString(now), now.toISOString()];
  return moment.startsWith(day) ? moment : `${day}T00:00:00.000Z`;
}
