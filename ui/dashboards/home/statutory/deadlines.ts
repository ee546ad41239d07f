/*
 * Month arithmetic, filtering and text for the filing calendar, all as functions that leave their
 * input unchanged.
 */
import { matchesText } from '@/core/text/matchesText';
import { toLocalDate } from '@/core/format/dates';
import type { StatutoryDeadline } from '@/core/types/statutoryDeadline';
import { fmtDate } from '../../shared/formats';

/** `month` is 1 to 12. */
interface ShownMonth {
  month: number;
  year: number;
}

export function currentMonth(now = new Date()): ShownMonth {
  return { month: now.getMonth() + 1, year: now.getFullYear() };
}

export function moveMonth({ month, year }: ShownMonth, by: 1 | -1): ShownMonth {
  // `Date` carries over the year: month 1 moved by -1 gives index -1, December of the year before.
  // Day 1 exists in every month, so none is skipped.
  const date = new Date(year, month - 1 + by, 1);
  return currentMonth(date);
}

/** Those due in the month, earliest first. */
export function dueIn(deadlines: readonly StatutoryDeadline[], { month, year }: ShownMonth) {
  // A deadline without a readable date fails the year comparison and drops out, which is why the
  // sort may rely on `due`.
  return deadlines
    .map((deadline) => ({ deadline, due: toLocalDate(deadline.dueDate) }))
    .filter(({ due }) => due?.getFullYear() === year && due.getMonth() + 1 === month)
    .sort((a, b) => a.due!.getTime() - b.due!.getTime())
    .map(({ deadline }) => deadline);
}

export const searchDeadlines = (deadlines: readonly StatutoryDeadline[], text: string) =>
  deadlines.filter(({ title, formNumber }) => matchesText(`${title} ${formNumber ?? ''}`, text));

export function periodText(deadline: StatutoryDeadline): string {
  const { periodTag, periodStart, periodEnd, financialYear, assessmentYear } = deadline;
  // Needs both ends; with one missing, the financial year is tried next.
  const dates = periodStart && periodEnd && `${fmtDate(periodStart)} – ${fmtDate(periodEnd)}`;
  return periodTag || dates || financialYear || assessmentYear || '—';
}
