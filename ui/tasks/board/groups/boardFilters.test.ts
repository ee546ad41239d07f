/*
 * Checks the two filter functions over four small tasks, comparing the ids that are kept, in their
 * original order.
 */
import { expect, it } from 'vitest';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { filterByDue, filterDataByFilterValues, type BoardFilters } from './boardFilters';

/**
 * Task 1 alone has creator 1, the generator's id, and task 4 alone has no due date. User 4 is
 * assignee of task 1 but reviewer of task 2.
 */
const tasks: TaskListEntry[] = [
  {
    id: 1,
    title: 'GST return',
    clientId: 7,
    projectId: 2,
    createdBy: 1,
    targetDate: '2026-03-10T18:00:00',
    taskAssignees: [{ assigneeId: 4 }],
    tags: [{ id: 5, name: 'Urgent', colorCode: '#f00' }],
  },
  {
    id: 2,
    title: 'Gst notice',
    clientId: 8,
    createdBy: 3,
    targetDate: '2026-03-09',
    taskReviewers: [{ reviewerId: 4 }],
  },
  { id: 3, title: 'Audit', createdBy: 3, statusId: 6, teamId: 9, targetDate: '2026-03-11' },
  { id: 4, createdBy: 3, title: 'கொள்முதல்'.normalize('NFC') },
];
const idsOf = (list: readonly TaskListEntry[]) => list.map(({ id }) => id);

// Zeros and empty text switch a filter off, so the first row keeps all. The NFD row searches
// decomposed Tamil in a title stored composed, which a plain includes would miss.
it.each<[Partial<BoardFilters> & BoardFilters['filterCurrentValues'], number[]]>([
  [{ clientId: 0, Team: '', User: 0 }, [1, 2, 3, 4]],
  [{ User: 4 }, [1, 2]],
  [{ Status: 6, Team: 9 }, [3]],
  [{ isAdminCreatedOnly: true }, [2, 3, 4]],
  [{ selectedTagIds: new Set([5, 6]) }, [1]],
  [{ searchText: ' gst ' }, [1, 2]],
  [{ searchText: 'கொள்'.normalize('NFD') }, [4]],
  [{ clientGroupId: 3 }, [2]],
])(
  'keeps what passes %o',
  ({ isAdminCreatedOnly, selectedTagIds, searchText, ...filterCurrentValues }, expected) => {
    const filters = { filterCurrentValues, isAdminCreatedOnly, selectedTagIds, searchText };
    // Client 8 is the group's only member in every row, yet it narrows only the row that sets
    // clientGroupId.
    expect(idsOf(filterDataByFilterValues(tasks, filters, new Set([8])))).toEqual(expected);
  },
);

it.each([
  [true, false, [1]],
  [false, true, [2]],
  [true, true, [1, 2]],
  [false, false, [1, 2, 3, 4]],
])('with due today %s and overdue %s keeps the tasks due then', (dueTodayFilter, overdueFilter, expected) => {
  // Months count from 0, so this is 10 March 2026 at 09:00. Task 1, due at 18:00, counts as today.
  const today = new Date(2026, 2, 10, 9);
  const filters = { filterCurrentValues: {}, dueTodayFilter, overdueFilter, today };
  expect(idsOf(filterByDue(tasks, filters))).toEqual(expected);
  const isDone = ({ id }: TaskListEntry) => id === 2;
  const open = filterByDue(tasks, { ...filters, isDone });
  // Once finished, task 2 is no longer overdue.
  if (overdueFilter) expect(idsOf(open)).toEqual(expected.filter((id) => id !== 2));
});
