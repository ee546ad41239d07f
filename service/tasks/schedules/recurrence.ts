import { addDays, SHORT_MONTHS, SHORT_WEEKDAYS } from '@/core/format/calendarUnits';

/** When a schedule runs and which dates its tasks get. Days are "YYYY-MM-DD", counted without a time zone. */
export interface Recurrence {
  period: string;
  /** First and last day on which tasks are made; open when null. */
  startDate: string | null;
  endDate: string | null;
  startDay: number;
  dueDay: number;
  createBefore: number;
  /** The ticked months or weekdays, such as "Jan,Mar". */
  customMonth: string;
}

/** One run, with the dates of the tasks that it makes. */
export interface Occurrence {
  runDay: string;
  startDate: string;
  targetDate: string;
}

const written = (date: Date) => date.toISOString().slice(0, 10);
const read = (day: string) => new Date(`${day.slice(0, 10)}T00:00Z`);

/** Months counted through all years, so that one can be added to December. */
const monthOf = (day: string) => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7)) - 1;
/** A day that the month lacks is its last one; 0 and below lie in the month before. */
function dayIn(month: number, day: number): string {
  const [year, place] = [Math.floor(month / 12), month % 12];
  const last = new Date(Date.UTC(year, place + 1, 0)).getUTCDate();
  return written(new Date(Date.UTC(year, place, Math.min(day, last))));
}

export const ticked = ({ customMonth }: Pick<Recurrence, 'customMonth'>, names: string[]) =>
  customMonth.split(',').filter((name) => names.includes(name));

function isMonthOfWork(recurrence: Recurrence, month: number): boolean {
  const { period, startDate } = recurrence;
  if (period === 'quaterly') return !startDate || (month - monthOf(startDate)) % 3 === 0;
  if (period === 'custom') return ticked(recurrence, SHORT_MONTHS).includes(SHORT_MONTHS[month % 12]!);
  return true;
}

/** The run for the work of one month. It lies in the month before when the work is prepared that early. */
function inMonth({ startDay, dueDay, createBefore }: Recurrence, month: number): Occurrence {
  return {
    runDay: dayIn(month, startDay - createBefore),
    startDate: dayIn(month, startDay),
    // Work that starts on the 25th and is due on the 10th is due in the month after.
    targetDate: dayIn(dueDay < startDay ? month + 1 : month, dueDay),
  };
}

function onDay(recurrence: Recurrence, day: string): Occurrence | undefined {
  if (recurrence.period === 'daily') {
    if (!ticked(recurrence, SHORT_WEEKDAYS).includes(SHORT_WEEKDAYS[read(day).getUTCDay()]!))
      return undefined;
    const date = addDays(day, recurrence.createBefore);
    return { runDay: day, startDate: date, targetDate: date };
  }
  const month = monthOf(day);
  // At most 31 days ahead, which February lets reach two months.
  return [month, month + 1, month + 2]
    .filter((one) => isMonthOfWork(recurrence, one))
    .map((one) => inMonth(recurrence, one))
    .find(({ runDay }) => runDay === day);
}

export const isInPeriod = ({ startDate, endDate }: Recurrence, day: string): boolean =>
  !(startDate && day < startDate.slice(0, 10)) && !(endDate && day > endDate.slice(0, 10));

/** The run of that day, if there is one. */
export const occurrenceOn = (recurrence: Recurrence, day: string): Occurrence | undefined =>
  isInPeriod(recurrence, day) ? onDay(recurrence, day) : undefined;

/** The last run on that day or before. */
export function lastOccurrence(recurrence: Recurrence, until: string): Occurrence | undefined {
  // Months can lie a year apart.
  for (let back = 0; back <= 366; back += 1) {
    const found = occurrenceOn(recurrence, addDays(until, -back));
    if (found) return found;
  }
  return undefined;
}

/** The first run on that day or later. */
export function nextOccurrence(recurrence: Recurrence, from: string): Occurrence | undefined {
  const first = recurrence.startDate?.slice(0, 10) ?? from;
  const start = first > from ? first : from;
  const { period } = recurrence;
  const found =
    period === 'daily'
      ? Array.from({ length: 7 }, (_, i) => onDay(recurrence, addDays(start, i))).find((run) => run)
      : Array.from({ length: 15 }, (_, i) => monthOf(start) + i)
          .filter((month) => isMonthOfWork(recurrence, month))
          .map((month) => inMonth(recurrence, month))
          .find(({ runDay }) => runDay >= start);
  return found && occurrenceOn(recurrence, found.runDay);
}
