import { expect, it } from 'vitest';
import { firstInitials as initialsOfPerson } from '@/core/format/names';
import type { ActivityDay } from '@/core/types/activityReport';
import { clock, fmtMinutes, fmtPercent, minuteOfDay } from './parts/activityFormats';
import { sumDays } from './day/sumDays';
import { timelineAxis } from './day/timelineAxis';
import { isActivityDisabled } from './reads/useActivityRead';

it('writes minutes and shares as people read them', () => {
  expect([125, 59.5, 7, 0.4, -12, 600].map(fmtMinutes)).toEqual([
    '2h 05m',
    '1h 00m',
    '7m',
    '0m',
    '0m',
    '10h 00m',
  ]);
  expect([null, 0, 0.005, 1.3].map(fmtPercent)).toEqual(['–', '0%', '1%', '130%']);
});

it('takes the clock as written, whatever its zone', () => {
  const text = '2026-03-04T09:05:00-07:00';
  expect([minuteOfDay(text), clock(text)]).toEqual([545, '09:05']);
});

it.each([
  [
    ['09:05', '09:50', '13:10', '14:20'],
    [9, 15],
    [
      [1.39, 12.5],
      [69.44, 19.44],
    ],
  ],
  [['10:00', '10:00'], [10, 10], [[0, 0.15]]],
  [['23:30', 'next day'], [23, 24], [[50, 50]]],
])('lays %j on the hours in which something happened', (times, [first, last], places) => {
  const items = [];
  for (let i = 0; i < times.length; i += 2) {
    const end = times[i + 1] === 'next day' ? '2026-03-05T00:15:00' : `2026-03-04T${times[i + 1]}:00`;
    items.push({ startedAt: `2026-03-04T${times[i]}:00`, endedAt: end });
  }
  const { hours, blocks } = timelineAxis(items);
  expect([hours[0]?.hour, hours.at(-1)?.hour]).toEqual([first, last]);
  expect(blocks.map(({ left, width }) => [left, width].map((n) => Number(n.toFixed(2))))).toEqual(places);
});

it('takes focus out of the time at the computer', () => {
  const day = (online: number) =>
    ({ minutes: { online, working: 300, break: 30, locked: 50 }, timesheetMinutes: 40 }) as ActivityDay;
  expect(sumDays([day(480)]).focus).toBe(0.75);
  expect(sumDays([day(80)]).focus).toBeUndefined();
  expect(sumDays([day(480), day(480)]).logged).toBe(80);
});

it.each([
  ['abc', 'A'],
  ['ab cd ef', 'AC'],
  ['', ''],
])('gives "%s" its initials', (name, initials) => expect(initialsOfPerson(name)).toBe(initials));

it('tells switched-off tracking from other refusals', () => {
  const refusal = (status: number, code?: string) => ({ response: { status, data: { code } } });
  const code = 'activity_tracking_disabled';
  const failures = [refusal(403, code), refusal(403), refusal(500, code), new Error('gone')];
  expect(failures.map(isActivityDisabled)).toEqual([true, false, false, false]);
});
