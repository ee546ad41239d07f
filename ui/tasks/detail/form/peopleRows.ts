/*
 * Turns a task's assignee and reviewer rows into chips, and a picked list back into rows. People
 * are matched by numeric id; whoever isn't picked drops out. The task passed in stays unchanged,
 * as a new one is returned.
 */
import { getUserId } from '@/core/session/loginStore';
import type { OptionItem } from '@/core/types/optionItem';
import type { Task, TaskAssignee, TaskReviewer } from '@/core/types/task';

export type Person = OptionItem<number>;

/** Writes the picked people into a task. */
export type PutPeople = (task: Task, picked: readonly Person[]) => Task;

/**
 * The id becomes a number, so a row with '7' still matches the chip 7 when it is put back. An
 * empty user name falls through to the name, then to the id.
 */
export const assigneeChips = (rows: readonly TaskAssignee[] = []): Person[] =>
  rows.map(({ assigneeId, assigneeName, assigneeUserName }) => ({
    value: Number(assigneeId),
    label: assigneeUserName || assigneeName || String(assigneeId),
  }));

export const reviewerChips = (rows: readonly TaskReviewer[] = []): Person[] =>
  rows.map(({ reviewerId, reviewerName, reviewerUserName }) => ({
    value: Number(reviewerId),
    label: reviewerUserName || reviewerName || String(reviewerId),
  }));

const made = () => ({ createdBy: getUserId(), createdDate: new Date().toISOString() });

/** Whoever stays keeps the row: it tells who put them on the task, and when. */
export const putAssignees: PutPeople = (task, picked) => ({
  ...task,
  taskAssignees: picked.map(
    ({ value, label }) =>
      task.taskAssignees?.find(({ assigneeId }) => Number(assigneeId) === value) ?? {
        assigneeId: value,
        assigneeName: label,
        assigneeUserName: label,
        ...made(),
      },
  ),
});

/**
 * The level follows the picked order, counted from 1. Kept rows are copied before it is set, so
 * picking B before A gives B 1 and A 2 without altering the old rows.
 */
export const putReviewers: PutPeople = (task, picked) => ({
  ...task,
  taskReviewers: picked.map(({ value, label }, place) => ({
    ...(task.taskReviewers?.find(({ reviewerId }) => Number(reviewerId) === value) ?? {
      reviewerId: value,
      reviewerName: label,
      reviewerUserName: label,
      ...made(),
    }),
    heirarchyLevel: place + 1,
  })),
});
