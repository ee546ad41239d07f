import { getUserId } from '@/core/session/loginStore';
import type { CompanyUser } from '@/core/types/companyUser';
import type { OptionItem } from '@/core/types/optionItem';
import type { Task, TaskAssignee, TaskReviewer } from '@/core/types/task';

export type Person = OptionItem<number>;

/** How a picker of people reads its rows from a task and writes them back. */
export interface PeopleOfTask {
  chips: (task: Task) => Person[];
  put: (task: Task, picked: readonly Person[]) => Task;
}

export const toPeople = (users: readonly CompanyUser[]): Person[] =>
  users.map(({ id, userName, fullName }) => ({ value: id, label: fullName || userName }));

const made = () => ({ createdBy: getUserId(), createdDate: new Date().toISOString() });

/** Who stays on the task keeps the server's row. */
const rowId = <Row extends { id?: number }>(rows: Row[] | undefined, isOf: (row: Row) => boolean) => {
  const id = rows?.find(isOf)?.id;
  return id === undefined ? {} : { id };
};

export const assignees: PeopleOfTask = {
  chips: ({ taskAssignees = [] }) =>
    taskAssignees.map(({ assigneeId, assigneeName, assigneeUserName }) => ({
      value: Number(assigneeId),
      label: assigneeUserName || assigneeName || String(assigneeId),
    })),
  put: (task, picked) => ({
    ...task,
    taskAssignees: picked.map(({ value, label }): TaskAssignee => ({
      ...rowId(task.taskAssignees, ({ assigneeId }) => Number(assigneeId) === Number(value)),
      assigneeId: value,
      assigneeName: label,
      assigneeUserName: label,
      ...made(),
    })),
  }),
};

export const reviewers: PeopleOfTask = {
  chips: ({ taskReviewers = [] }) =>
    taskReviewers.map(({ reviewerId, reviewerName, reviewerUserName }) => ({
      value: Number(reviewerId),
      label: reviewerUserName || reviewerName || String(reviewerId),
    })),
  put: (task, picked) => ({
    ...task,
    taskReviewers: picked.map(({ value, label }, place): TaskReviewer => ({
      ...rowId(task.taskReviewers, ({ reviewerId }) => Number(reviewerId) === Number(value)),
      reviewerId: value,
      reviewerName: label,
      reviewerUserName: label,
      heirarchyLevel: place + 1,
      ...made(),
    })),
  }),
};
