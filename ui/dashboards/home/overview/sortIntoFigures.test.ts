/*
 * Checks which figures a single task lands in, given its status, due day and reviewers. Each case
 * runs through `sortIntoFigures` and is compared as a string of the names of the non-empty lists.
 */
import { expect, it } from 'vitest';
import { formatToDateString } from '@/core/format/dates';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { readMasters } from '../../shared/taskStages';
import { figures, sortIntoFigures } from './sortIntoFigures';

const ME = 7;
/**
 * Status ids are ten times their master ids, so confusing the two would show up as a failed case.
 */
const masterOf = readMasters(
  [1, 2, 3, 4, 5].map((masterId) => ({ id: masterId * 10, masterId, name: '', colorCode: '' })),
);
/**
 * Counted from the current clock, so "yesterday" and "today" hold whenever the tests run.
 */
const day = (ahead: number) => `${formatToDateString(Date.now() + ahead * 86_400_000)}T00:00:00`;

it.each<[string, Partial<TaskListEntry>, string]>([
  ['new, due yesterday', { statusId: 10, targetDate: day(-1) }, 'overdue new'],
  ['in progress, due today', { statusId: 20, targetDate: day(0) }, 'dueToday inProgress'],
  ['done, was due yesterday', { statusId: 30, targetDate: day(-1) }, 'done'],
  ['reviewed, was due yesterday', { statusId: 50, targetDate: day(-1) }, 'overdue reviewCompleted'],
  [
    'waits for my review',
    { statusId: 40, targetDate: day(-1), taskReviewers: [{ reviewerId: `${ME}` as never }] },
    'reviewPending toReview',
  ],
  [
    'waits for all who review',
    { statusId: 40, taskReviewers: [{ reviewerId: 0 } as never] },
    'reviewPending toReview',
  ],
  ['waits for somebody else', { statusId: 40, targetDate: day(0) }, 'reviewPending inReview'],
  ['status given in the older field', { status: '20' }, 'inProgress'],
  ['status that the firm no longer has', { statusId: 99, targetDate: day(0) }, 'dueToday'],
])('counts a task that is %s', (_name, task, expected) => {
  // Names join in the order of `figures`, hence "overdue new" and not "new overdue". `total` is
  // left out because it holds every task.
  const sorted = sortIntoFigures([{ id: 1, ...task }], masterOf, [ME, 0]);
  expect(figures.filter((name) => name !== 'total' && sorted[name].length > 0).join(' ')).toBe(expected);
});
