import { DAY_MS } from '@/core/format/calendarUnits';
import { formatToDateString, toLocalDate } from '@/core/format/dates';
import type { LeaveRequest } from '@/core/types/leave';

export interface MonthDay {
  /** "YYYY-MM-DD" */
  day: string;
  number: number;
  weekday: number;
  isWeekend: boolean;
}

const dayAfter = (first: Date, days: number) =>
  new Date(first.getFullYear(), first.getMonth(), first.getDate() + days);

/** The days of the month in which the date lies. */
export function daysOfMonth(date: Date): MonthDay[] {
  const first = new Date(date.getFullYear(), date.getMonth(), 1);
  const length = new Date(date.getFullYear(), date.getMonth() + 1, 0).getDate();
  return Array.from({ length }, (_, place) => {
    const weekday = dayAfter(first, place).getDay();
    return {
      day: formatToDateString(dayAfter(first, place)),
      number: place + 1,
      weekday,
      isWeekend: weekday === 0 || weekday === 6,
    };
  });
}

// Whole days apart, whatever the clocks do between them.
const dayNumber = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS;

/** Calendar days from one to the other, both included; 0 or less when they stand the wrong way round. */
function countDays(from: string, to: string): number {
  const [first, last] = [toLocalDate(from), toLocalDate(to)];
  return first && last ? dayNumber(last) - dayNumber(first) + 1 : 0;
}

type Span = Partial<Pick<LeaveRequest, 'fromDate' | 'toDate' | 'isStartSecondHalf' | 'isEndFirstHalf'>>;

/** Every calendar day counts, also weekends and holidays. */
export function getNumberOfDays({ fromDate, toDate, isStartSecondHalf, isEndFirstHalf }: Span): number {
  if (!fromDate || !toDate) return 0;
  return countDays(fromDate, toDate) - (isStartSecondHalf ? 0.5 : 0) - (isEndFirstHalf ? 0.5 : 0);
}

type Taken = Pick<
  LeaveRequest,
  'fromDate' | 'toDate' | 'isStartSecondHalf' | 'isEndFirstHalf' | 'numberOfDays'
>;

/** How much of a leave lies in a year: of one over New Year each year counts its own days. */
export function daysInYear({ fromDate, toDate, ...leave }: Taken, year: number): number {
  const [from, to] = [formatToDateString(fromDate), formatToDateString(toDate)];
  const [startsHere, endsHere] = [from >= `${year}-01-01`, to <= `${year}-12-31`];
  if (startsHere && endsHere) return Number(leave.numberOfDays) || 0;
  const days = countDays(startsHere ? from : `${year}-01-01`, endsHere ? to : `${year}-12-31`);
  const halves = Number(startsHere && !!leave.isStartSecondHalf) + Number(endsHere && !!leave.isEndFirstHalf);
  return Math.max(0, days - halves / 2);
}

/** Every day from one to the other, both included. */
export function daysFromTo(from: string, to: string): Date[] {
  const first = toLocalDate(from);
  return first ? Array.from({ length: Math.max(0, countDays(from, to)) }, (_, i) => dayAfter(first, i)) : [];
}
