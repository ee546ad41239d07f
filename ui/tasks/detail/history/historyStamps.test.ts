/*
 * Checks that a stamp takes day and time from the same zone, and that changes are ordered by
 * moment and not by text.
 */
import { expect, it } from 'vitest';
import type { TaskStatusHistoryEntry } from '@/core/types/taskHistory';
import { newestFirst, stampOf } from './historyStamps';

it('shows the day and the time of the same midnight', () => {
  // Text without a zone counts as UTC: 20:05 plus 5:30 is 01:35 on the next day, here in the next
  // month.
  expect(stampOf('2026-03-31T20:05:00')).toBe('01/04/2026 01:35 AM');
  expect(stampOf(null)).toBe('');
});

it('puts the newest change first, whatever the form of its time, and one without a time last', () => {
  const change = (id: number, changedDate?: string): TaskStatusHistoryEntry => ({
    id,
    changedDate,
    toStatusId: 1,
    changedById: 1,
  });
  // In UTC, 3 is at 11:30, 4 at 10:00, and 2 and 5 both at 09:00. The tie keeps the given order,
  // as sort is stable.
  const entries = [
    change(1),
    change(2, '2026-03-31T09:00:00'),
    change(3, '2026-03-31T11:30:00Z'),
    change(4, '2026-03-31T15:30:00+05:30'),
    change(5, '2026-03-31T09:00:00Z'),
  ];
  expect(newestFirst(entries).map(({ id }) => id)).toEqual([3, 4, 2, 5, 1]);
});
