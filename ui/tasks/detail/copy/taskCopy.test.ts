/*
 * Checks how a task that was read becomes a working copy, a clone or a sub-task, and what is sent
 * for it. One sample task with awkward values, such as negative remaining minutes and a reviewer
 * list starting at level 2, serves all the tests.
 */
import { describe, expect, it } from 'vitest';
import type { Task } from '@/core/types/task';
import { bodyOf, cloneOf, copyOfParent, copyOfTask } from './taskCopy';

const read: Task = {
  id: 7,
  title: 'GST return',
  status: 2,
  startDate: '2026-04-01T00:00:00',
  estimatedMinutes: 135,
  completedMinutes: 0,
  remainingMinutes: -75,
  currentReviewLevel: 3,
  invoiceStatusId: 4,
  taskAssignees: [{ id: 31, assigneeId: 4, assigneeName: 'Asha' }],
  taskReviewers: [{ id: 41, reviewerId: 5, heirarchyLevel: 2 }],
  childTasks: [{ id: 70, title: 'Part', status: 1 }],
};
const tag = { id: 1, name: 'Urgent', colorCode: '#ff0000' };

it('sends the times back as they were read, with the whole hours beside', () => {
  const copy = copyOfTask(read, [tag]);
  expect(copy).toMatchObject({ startDate: '2026-04-01', tags: [tag] });
  // Whole hours are cut towards zero: 135 / 60 = 2.25 gives 2, and -75 / 60 = -1.25 gives -1,
  // where rounding down would give -2.
  expect(bodyOf(copy)).toMatchObject({
    ...{ estimatedHours: 2, estimatedMinutes: 135, completedMinutes: 0 },
    ...{ remainingHours: -1, remainingMinutes: -75 },
  });
});

describe('a copy as a new task', () => {
  it('keeps people and levels of a clone, with no times, row ids, progress, sub-tasks or word of having been paid', () => {
    const body = bodyOf(cloneOf(copyOfTask(read, [tag])));
    expect(body).toMatchObject({
      taskAssignees: [{ id: 0, assigneeId: 4 }],
      taskReviewers: [{ id: 0, reviewerId: 5, heirarchyLevel: 2 }],
      estimatedMinutes: 0,
    });
    expect(body).not.toHaveProperty('id');
    expect(body).not.toHaveProperty('childTasks');
    expect(body).not.toHaveProperty('invoiceStatusId');
    // The sample stands at level 3. Without an id the clone counts as not saved, so bodyOf puts it
    // back to the first level.
    expect(body.currentReviewLevel).toBe(1);
  });

  // Unlike a clone, which keeps level 2, a sub-task numbers its reviewers by position, so the only
  // one gets level 1.
  it('starts a sub-task from its parent with new rows in review order', () => {
    const copy = copyOfParent(read, '7');
    expect(copy).toMatchObject({ title: 'GST return', parentTaskId: '7', startDate: '2026-04-01' });
    expect(copy).not.toHaveProperty('id');
    expect(copy).not.toHaveProperty('invoiceStatusId');
    expect(copy.taskAssignees?.[0]).not.toHaveProperty('id');
    expect(copy.taskReviewers?.[0]).toMatchObject({ reviewerId: 5, heirarchyLevel: 1 });
  });
});
