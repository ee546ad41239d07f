import { endOfDay, endOfWeek, startOfDay, startOfWeek, subDays } from 'date-fns';

export type TimesheetPeriod = 'TODAY' | 'YESTERDAY' | 'WEEK';

/** The first and the last moment of a period here; weeks begin on Sunday. */
export function periodRange(period: TimesheetPeriod, now = new Date()): [Date, Date] {
  if (period === 'WEEK') return [startOfWeek(now), endOfWeek(now)];
  const day = period === 'TODAY' ? now : subDays(now, 1);
  return [startOfDay(day), endOfDay(day)];
}
