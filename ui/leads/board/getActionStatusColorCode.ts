import { isBefore, isSameDay } from 'date-fns';
import { toLocalDate } from '@/core/format/dates';

/** Grey without a date, red when it is past, amber today, green later. */
export function getActionStatusColorCode(date: string | null | undefined, now = new Date()): string {
  if (!date) return '#6c757d';
  const day = toLocalDate(date);
  if (!day) return '#28a745';
  if (isSameDay(day, now)) return '#ffc107';
  return isBefore(day, now) ? '#dc3545' : '#28a745';
}
