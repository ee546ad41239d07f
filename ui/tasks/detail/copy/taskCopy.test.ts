import { describe, expect, it } from 'vitest';
import type { Task } from '@/core/types/task';
import { bodyOf, cloneOf, copyOfParent, copyOfTask, followTitle, mergeReread } from './taskCopy';

const read: Task = {
  id: 7,
  title: 'GST return',
  status: 2,
  startDate: '2026-04-01T00:00:00',
  estimatedMinutes: 135,
  completedMinutes: 0,
  remainingMinutes: -75,
  currentReviewLevel: 3,
  taskAssignees: [{ id: 31, assigneeId: 4, assigneeName: 'Asha' }],
  taskReviewers: [{ id: 41, reviewerId: 5, heirarchyLevel: 2 }],
  childTasks: [{ id: 70, title: 'Part', status: 1 }],
};
const tag = { id: 1, name: 'Urgent', colorCode: '#ff0000' };

it('splits the times of a read task and sends the same totals back', () => {
  const copy = copyOfTask(read, [tag]);
  expect(copy).toMatchObject({
    startDate: '2026-04-01',
    estimatedHours: 2,
    estimatedMinutes: 15,
    completedHours: 0,
    completedMinutes: 0,
    remainingHours: -1,
    remainingMinutes: -15,
    tags: [tag],
  });
  expect(bodyOf(copy)).toMatchObject({ estimatedMinutes: 135, completedMinutes: 0, remainingMinutes: -75 });
});

it.each([
  ['1', '30', 90],
  ['two', '15', 15],
  ['', '', 0],
  ['1.5', 0, 90],
  ['1.33', 0, 80],
])('sends %j hours and %j minutes as %i minutes', (estimatedHours, estimatedMinutes, total) => {
  expect(bodyOf({ id: 1, title: 'A', estimatedHours, estimatedMinutes }).estimatedMinutes).toBe(total);
});

describe('a copy as a new task', () => {
  it('keeps people and levels of a clone, with no times, row ids, progress or sub-tasks', () => {
    const clone = cloneOf(copyOfTask(read, [tag]));
    expect(clone).toMatchObject({
      taskAssignees: [{ id: 0, assigneeId: 4 }],
      taskReviewers: [{ id: 0, reviewerId: 5, heirarchyLevel: 2 }],
      estimatedHours: 0,
      estimatedMinutes: 0,
    });
    const body = bodyOf(clone);
    expect(body).not.toHaveProperty('id');
    expect(body).not.toHaveProperty('childTasks');
    expect(body.currentReviewLevel).toBe(1);
  });

  it('starts a sub-task from its parent with new rows in review order', () => {
    const copy = copyOfParent(read, '7');
    expect(copy).toMatchObject({ title: 'GST return', parentTaskId: '7', startDate: '2026-04-01' });
    expect(copy).not.toHaveProperty('id');
    expect(copy.taskAssignees?.[0]).not.toHaveProperty('id');
    expect(copy.taskReviewers?.[0]).toMatchObject({ reviewerId: 5, heirarchyLevel: 1 });
  });
});

it('keeps what was typed when the task is read again, and takes the rest from the server', () => {
  const loaded = copyOfTask(read, []);
  const typed: Task = {
    ...loaded,
    title: 'GST return April',
    estimatedHours: '3',
    startDate: '',
    childTasks: [],
  };
  const fresh = copyOfTask(
    { ...read, title: 'Other', status: 5, estimatedMinutes: 20, completedMinutes: 90 },
    [tag],
  );
  expect(mergeReread(typed, loaded, fresh)).toMatchObject({
    title: 'GST return April',
    startDate: '',
    // One figure: not the typed hours with the server's minutes.
    estimatedHours: '3',
    estimatedMinutes: 15,
    status: 5,
    completedHours: 1,
    completedMinutes: 30,
    tags: [tag],
    childTasks: read.childTasks,
  });
});

it('writes the title from project and client until the user words it', () => {
  const empty = followTitle({ title: '', remembered: '' }, 'Audit', undefined);
  expect(empty.title).toBe('');
  const first = followTitle(empty, 'Audit', 'Acme');
  expect(first.title).toBe('Audit for Acme');
  const second = followTitle(first, 'Audit', 'Zenith');
  expect(second.title).toBe('Audit for Zenith');
  const own = followTitle({ ...second, title: 'Audit for Zenith, part 2' }, 'Audit', 'Acme');
  expect(own.title).toBe('Audit for Zenith, part 2');
  // A clone or a copy of a parent comes with a title that nobody has worded for it.
  expect(followTitle({ title: 'Old title', remembered: '' }, 'Audit', 'Acme').title).toBe('Audit for Acme');
});
