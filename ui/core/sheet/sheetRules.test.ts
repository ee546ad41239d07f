/*
 * Checks the rules that sheets share for names, sorting and due dates, by calling the plain
 * functions without drawing a component. Most cases are tables of input and expected result. The
 * due date tests depend on a clock that is frozen before each one and released afterwards; the
 * others need no setup.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { avatarColorOf, initialsOf } from '@/core/format/avatars';
import { daysUntil, dueBucketOf, formatSheetDate, getDefaultDateRange, targetToneOf } from './cells/dueDates';
import { clientNameOf, getDisplayName, nameOnTask } from './names/taskNames';
import { bySortState, nextSortState, sortRows } from './table/sheetSort';

const clients = [{ id: 3, name: 'Sri Traders' }];
const task = (fields: Partial<TaskListEntry>): TaskListEntry => ({ id: 1, ...fields });

describe('names', () => {
  it.each([
    [7, 'Asha'],
    ['7', 'Asha'],
    [8, 'ravi'],
    [9, ''],
    [0, 'Unassigned'],
    [44, 'Unassigned'],
  ])('calls user %s "%s"', (id, name) => {
    const users = [
      { id: 0, userName: 'All Users' },
      { id: 7, fullName: 'Asha', userName: 'a' },
      { id: 8, userName: 'ravi@firm.in' },
      { id: 9, userName: '' },
    ];
    expect(getDisplayName(id, users)).toBe(name);
  });

  it.each([
    [7, 'Old name', 'Asha'],
    [44, 'Left', 'Left'],
    [0, 'All Users', 'All Users'],
    [undefined, undefined, 'Unassigned'],
  ])('names user %s, whom the task calls %s, "%s"', (id, name, shown) => {
    const users = [
      { id: 0, userName: 'All Users' },
      { id: 7, userName: 'Asha' },
    ];
    // The task's own name gives way only to a listed user with an id above 0: 7 becomes "Asha",
    // while 44 and 0 keep what the task calls them.
    expect(nameOnTask(id, name, users)).toBe(shown);
  });

  it('takes the loaded name, else the one the task came with', () => {
    expect(clientNameOf(task({ clientId: 3, clientName: 'Old name' }), clients)).toBe('Sri Traders');
    expect(clientNameOf(task({ clientId: 4, clientName: 'Left out' }), clients)).toBe('Left out');
  });

  it('makes initials and a colour that stays with the name', () => {
    expect(['  ', 'asha', 'Asha K Rao'].map(initialsOf)).toEqual(['?', 'AS', 'AK']);
    expect(avatarColorOf('abc')).toBe('#0e7490');
  });
});

describe('sorting', () => {
  it('goes from ascending to descending to none, and starts anew in another column', () => {
    const ascending = nextSortState(undefined, 'id');
    const descending = nextSortState(ascending, 'id');
    expect([ascending?.direction, descending?.direction, nextSortState(descending, 'id')]).toEqual([
      'asc',
      'desc',
      undefined,
    ]);
    expect(nextSortState<string>(descending, 'client')?.direction).toBe('asc');
  });

  it('puts blanks last in both directions, 2 before 10, and leaves equal rows in their order', () => {
    const rows = ['Task 10', '', 'beta', 'Beta', 'Task 2', undefined];
    // "beta" and "Beta" count as equal, so they keep their order when descending too; that result
    // is not the ascending one reversed.
    const sorted = (direction: 'asc' | 'desc') => sortRows(rows, { column: 'x', direction }, (row) => row);
    expect(sorted('asc')).toEqual(['beta', 'Beta', 'Task 2', 'Task 10', '', undefined]);
    expect(sorted('desc')).toEqual(['Task 10', 'Task 2', 'beta', 'Beta', '', undefined]);
    // Sorts a copy, because `sort` changes its array in place. It also puts undefined last without
    // calling the comparator.
    expect([...rows].sort(bySortState({ column: 'x', direction: 'asc' }, (row) => row))).toEqual(
      sorted('asc'),
    );
  });
});

describe('due dates', () => {
  // Months count from 0, so now is 10 January 2026, 9:30 local time.
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 0, 10, 9, 30) }));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2026-01-10T23:00:00', 0, 'today', 'today'],
    ['2026-01-09T23:59:00', -1, 'overdue', 'overdue'],
    ['2026-01-17', 7, 'week', 'normal'],
    ['2026-01-18', 8, 'later', 'normal'],
    ['soon', undefined, 'nodate', 'none'],
  ])('%s is %s days away', (targetDate, days, bucket, tone) => {
    // Calendar days count, not hours: 23:59 yesterday is under ten hours ago, yet gives -1.
    expect(daysUntil(targetDate)).toBe(days);
    expect(dueBucketOf({ targetDate }, false)).toBe(bucket);
    expect(targetToneOf({ targetDate }, false)).toBe(tone);
    // Finished work is "done" whatever its date, even one that can't be read.
    expect(dueBucketOf({ targetDate }, true)).toBe('done');
  });

  it('spans the previous and the present month, over the turn of the year too', () => {
    expect(getDefaultDateRange()).toEqual({
      startDate: new Date(2025, 11, 1),
      endDate: new Date(2026, 0, 31),
    });
    expect(formatSheetDate('', 'en')).toBe('—');
    expect(formatSheetDate('2026-12-09', 'en')).toBe('09 Dec');
  });
});
