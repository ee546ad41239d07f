/*
 * Checks the grouping for each kind of property, then the order of statuses within a group, by
 * comparing group keys and task ids.
 */
import { expect, it } from 'vitest';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { groupTaskBySpecifiedProp, sortGroupedDataByStatus } from './groupTasks';

const person = (assigneeId: number) => ({ assigneeId });
const tasks: TaskListEntry[] = [
  { id: 1, title: 'Audit', clientId: 7, teamId: 0, projectName: 'GST', projectId: 5, status: 'Done' },
  {
    id: 2,
    title: 'Vouching',
    clientId: 0,
    teamId: 3,
    parentTaskId: 1,
    status: 'In Progress',
    taskAssignees: [person(4), person(5), person(99)],
  },
  { id: 3, title: 'Return', clientId: 8, parentTaskId: 50, projectName: 'GST', status: 'InProgress' },
];
/**
 * The name `constructor` is also inherited by plain objects, so groups kept in one would collide
 * with it.
 */
const clients = [
  { id: 0, name: 'All Clients' },
  { id: 7, name: 'constructor' },
];
/**
 * Id 0 is a real row here: task 1 with team 0 falls under 'All Teams', while task 3 without a team
 * falls under 'All'.
 */
const teams = [
  { id: 0, name: 'All Teams' },
  { id: 3, name: 'Tax' },
];
const users = [
  { id: 0, userName: 'All Users' },
  { id: 4, userName: 'meera@firm.in' },
  { id: 5, userName: 'x', fullName: 'meera' },
];
/**
 * The category id is text here and a number in the categories, so the lookup has to match across
 * both.
 */
const projects = [{ id: 5, name: 'GST', categoryId: '2' }];
const categories = [{ id: 2, name: 'Indirect tax' }];

// Tasks without assignees or without a known client stand in no group: client 8 is not listed, so
// task 3 is absent under clientId.
it.each<[string | undefined, Record<string, number[]>]>([
  // Namesakes share a group, in which the task stands once.
  ['assigneeName', { meera: [2], Unassigned: [2] }],
  ['clientId', { constructor: [1], 'All Clients': [2] }],
  ['teamId', { 'All Teams': [1], Tax: [2], All: [3] }],
  ['categoryName', { 'Indirect tax': [1], Uncategorized: [2, 3] }],
  ['parentTaskId', { 'No parent': [1], Audit: [2], 'Task 50': [3] }],
  ['projectName', { GST: [1, 3], null: [2] }],
  [undefined, { All: [1, 2, 3] }],
])('groups tasks by %s', (groupBy, expected) => {
  const groups = groupTaskBySpecifiedProp(tasks, groupBy, clients, teams, users, projects, categories);
  expect(new Map([...groups].map(([key, list]) => [key, list.map(({ id }) => id)]))).toEqual(
    new Map(Object.entries(expected)),
  );
});

it('orders a group by the ids of its statuses, whatever blanks their names have', () => {
  const statusOptions = [
    { value: 9, label: 'Done' },
    { value: 2, label: 'In Progress' },
  ];
  const groups = sortGroupedDataByStatus(
    new Map([['All', [{ id: 0, status: 'Gone' }, ...tasks]]]),
    statusOptions,
  );
  // Both spellings of 'In Progress' rank 2 and keep their order, 'Done' ranks 9, and the unknown
  // 'Gone' moves from first to last.
  expect(groups.get('All')?.map(({ id }) => id)).toEqual([2, 3, 1, 0]);
});
