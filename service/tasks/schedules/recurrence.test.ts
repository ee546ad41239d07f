/*
 * Checks the calendar of recurring schedules against a table of cases. Each case changes a few
 * settings of a plain monthly schedule and lists the runs expected from a given day. The runs are
 * found by searching forward again and again, then each is looked up by its day alone, so both
 * ways must agree.
 */
import { expect, it } from 'vitest';
import { nextOccurrence, occurrenceOn, type Recurrence } from './recurrence';

/**
 * Starts on the 1st, is due on the 10th and has no lead time or end; a case names just what
 * differs.
 */
const monthly: Recurrence = {
  period: 'monthly',
  startDate: '2026-01-01T00:00:00',
  endDate: null,
  startDay: 1,
  dueDay: 10,
  createBefore: 0,
  customMonth: '',
};

/** The first runs from a day on, each with the dates of its tasks. */
function runs(change: Partial<Recurrence>, from: string, count: number): string[] {
  const found: string[] = [];
  // Ends with fewer runs than asked for when the schedule has no more.
  for (let day = from; found.length < count;) {
    const next = nextOccurrence({ ...monthly, ...change }, day);
    if (!next) return found;
    found.push(`${next.runDay}: ${next.startDate} to ${next.targetDate}`);
    // The search includes its first day, so it must go on from the day after or it would find the
    // same run forever. Both conversions are in UTC, where a day has 86,400,000 milliseconds, so
    // summer time can't shift the date.
    day = new Date(Date.parse(next.runDay) + 86_400_000).toISOString().slice(0, 10);
  }
  return found;
}

// Each case holds its name, the changed settings, the day to search from and the runs. With a
// start on the 1st and a lead of 31 days, the work of March is prepared on day -30 of March: day 0
// is 28 February, so day -30 is 29 January, two months back.
it.each<[string, Partial<Recurrence>, string, string[]]>([
  [
    'every month, over the end of the year',
    {},
    '2026-11-15',
    ['2026-12-01: 2026-12-01 to 2026-12-10', '2027-01-01: 2027-01-01 to 2027-01-10'],
  ],
  [
    'on the 31st, which shorter months lack',
    { startDay: 31, dueDay: 31 },
    '2026-01-31',
    [
      '2026-01-31: 2026-01-31 to 2026-01-31',
      '2026-02-28: 2026-02-28 to 2026-02-28',
      '2026-03-31: 2026-03-31 to 2026-03-31',
      '2026-04-30: 2026-04-30 to 2026-04-30',
    ],
  ],
  [
    'on the 30th, in a leap year',
    { startDay: 30, dueDay: 30 },
    '2028-02-01',
    ['2028-02-29: 2028-02-29 to 2028-02-29', '2028-03-30: 2028-03-30 to 2028-03-30'],
  ],
  [
    'some days before the work starts',
    { startDay: 5, createBefore: 3 },
    '2026-02-01',
    ['2026-02-02: 2026-02-05 to 2026-02-10', '2026-03-02: 2026-03-05 to 2026-03-10'],
  ],
  [
    'in the month before, for work at the start of a month',
    { startDay: 2, createBefore: 5 },
    '2026-01-20',
    ['2026-01-28: 2026-02-02 to 2026-02-10', '2026-02-25: 2026-03-02 to 2026-03-10'],
  ],
  [
    'a whole month ahead, around February',
    { startDay: 1, createBefore: 31 },
    '2026-01-25',
    ['2026-01-29: 2026-03-01 to 2026-03-10', '2026-03-01: 2026-04-01 to 2026-04-10'],
  ],
  [
    'due before the day it starts on: in the month after',
    { startDay: 25, dueDay: 10 },
    '2026-12-01',
    ['2026-12-25: 2026-12-25 to 2027-01-10'],
  ],
  [
    'every quarter from the month it began in',
    { period: 'quaterly', startDate: '2026-02-10', startDay: 31, dueDay: 31 },
    '2026-02-10',
    [
      '2026-02-28: 2026-02-28 to 2026-02-28',
      '2026-05-31: 2026-05-31 to 2026-05-31',
      '2026-08-31: 2026-08-31 to 2026-08-31',
      '2026-11-30: 2026-11-30 to 2026-11-30',
      '2027-02-28: 2027-02-28 to 2027-02-28',
    ],
  ],
  [
    'in chosen months, ticked in any order',
    { period: 'custom', customMonth: 'Sep,Mar', startDay: 15, dueDay: 20 },
    '2026-03-16',
    ['2026-09-15: 2026-09-15 to 2026-09-20', '2027-03-15: 2027-03-15 to 2027-03-20'],
  ],
  [
    'on chosen weekdays, whatever months were ticked before',
    { period: 'daily', customMonth: 'Jan,Fri,Mon', createBefore: 2 },
    '2026-12-25',
    [
      '2026-12-25: 2026-12-27 to 2026-12-27',
      '2026-12-28: 2026-12-30 to 2026-12-30',
      '2027-01-01: 2027-01-03 to 2027-01-03',
    ],
  ],
  ['never without a weekday', { period: 'daily', customMonth: 'Jan' }, '2026-01-01', []],
  [
    'only between its first and its last day',
    { startDate: '2026-01-02', endDate: '2026-03-01T00:00:00' },
    '2025-06-01',
    ['2026-02-01: 2026-02-01 to 2026-02-10', '2026-03-01: 2026-03-01 to 2026-03-10'],
  ],
])('runs %s', (_, change, from, expected) => {
  // Where no run is expected, one is still asked for; with a count of 0 the loop would not start
  // and the case would prove nothing.
  const found = runs(change, from, expected.length + (expected.length ? 0 : 1));
  expect(found).toEqual(expected);
  // The first ten characters of a written run are its run day.
  for (const run of expected)
    expect(occurrenceOn({ ...monthly, ...change }, run.slice(0, 10))?.runDay).toBe(run.slice(0, 10));
  // Asking for nine shows that nothing follows the last expected run once the end date has passed.
  if (change.endDate) expect(runs(change, from, 9)).toEqual(expected);
});
