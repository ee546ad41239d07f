/*
 * Checks how a run of a schedule is judged, how it is timed and which period is looked up by
 * default. The numeric statuses fed in come out as running for 1, ended for 2 and failed for 3.
 */
import { expect, it } from 'vitest';
import type { TaskScheduleRunLog } from '@/core/types/taskSchedule';
import { getDefaultRange, getDurationSeconds, getOutcome } from './runOutcome';

/**
 * Only the fields a case needs are given. The cast hides the rest, so a function that starts to
 * read another field gets undefined here.
 */
const run = (values: Partial<TaskScheduleRunLog>) => values as TaskScheduleRunLog;

it('calls a run partial only when it has ended with failures', () => {
  const outcomes = [
    [2, 0],
    [2, 3],
    [3, 0],
    [1, 2],
  ].map(([status, failedCount]) => getOutcome(run({ status, failedCount })));
  expect(outcomes).toEqual(['success', 'partial', 'failed', 'running']);
});

it('measures a run in whole seconds, at least one', () => {
  const startedAt = '2026-01-05T10:00:00.000Z';
  const took = (completedAt?: string) => getDurationSeconds(run({ startedAt, completedAt }));
  expect(took('2026-01-05T10:00:00.200Z')).toBe(1);
  expect(took('2026-01-05T10:00:01.500Z')).toBe(2);
  expect(took('2026-01-05T09:59:59.000Z')).toBeUndefined();
  expect(took()).toBeUndefined();
});

it('looks two months back, over the end of a short month', () => {
  expect(getDefaultRange(new Date(2026, 11, 21))).toEqual({ fromDate: '2026-10-21', toDate: '2026-12-21' });
  // 30 April less two months is 30 February, which runs over to 2 March in 2027 and to 1 March in
  // the leap year 2028.
  expect(getDefaultRange(new Date(2027, 3, 30)).fromDate).toBe('2027-03-02');
  expect(getDefaultRange(new Date(2028, 3, 30)).fromDate).toBe('2028-03-01');
  expect(getDefaultRange(new Date(2027, 2, 31)).fromDate).toBe('2027-01-31');
  expect(getDefaultRange(new Date(2028, 1, 29)).fromDate).toBe('2027-12-29');
});
