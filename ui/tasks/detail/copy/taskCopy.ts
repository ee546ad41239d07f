import { isolated } from '@/catalogue/isolated';
import { getUserCompanyId, getUserId, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { ConstraintValue } from '@/core/types/statusConstraint';
import type { Task } from '@/core/types/task';
import type { TaskTag } from '@/core/types/taskTag';

/**
 * Changes the working copy. It always works on the newest copy, so that typing, automatic fields and
 * late replies that meet in one moment all take effect. Return a changed copy, never change the given one.
 */
export type SetTask = (update: (task: Task) => Task) => void;

/** The day of a date-time, as date inputs take it. */
const dayOf = (date: string | null | undefined) => date?.split('T')[0];
const daysOf = ({ startDate, targetDate }: Task) => ({
  startDate: dayOf(startDate),
  targetDate: dayOf(targetDate),
});

export const newTask = (): Task => ({
  title: '',
  companyId: getUserCompanyId(),
  currentReviewLevel: 1,
  size: 3,
  isBillable: isFeatureFlagOn(featureFlags.BillableByDefault),
});

/** The working copy of a task as the server gave it. */
export const copyOfTask = (read: Task, tags: TaskTag[]): Task => ({ ...read, ...daysOf(read), tags });

/** What a copy of another task leaves to be filled in: money was received once, and a new task begins in the first status. */
function toCopy({
  id: _id,
  advanceAmount: _advance,
  invoiceStatusId: _billingStatus,
  status: _status,
  priorityId: _priority,
  estimatedMinutes: _estimated,
  completedMinutes: _completed,
  remainingMinutes: _remaining,
  ...task
}: Task): Task {
  return task;
}

/** A new task under a parent: everything of the parent but its id, times and row ids. */
export function copyOfParent(parent: Task, parentTaskId: string): Task {
  const made = { createdBy: getUserId(), createdDate: new Date().toISOString() };
  return {
    ...toCopy(parent),
    parentTaskId,
    ...daysOf(parent),
    taskAssignees: parent.taskAssignees?.map(({ assigneeId, assigneeName, assigneeUserName }) => ({
      assigneeId,
      assigneeName,
      assigneeUserName,
      ...made,
    })),
    taskReviewers: parent.taskReviewers?.map(({ reviewerId, reviewerName, reviewerUserName }, at) => ({
      reviewerId,
      reviewerName,
      reviewerUserName,
      heirarchyLevel: at + 1,
      ...made,
    })),
  };
}

/** The copy as a new task: saving it creates a second one. */
export const cloneOf = (task: Task): Task => ({
  ...toCopy(task),
  taskAssignees: task.taskAssignees?.map((row) => ({ ...row, id: 0 })),
  taskReviewers: task.taskReviewers?.map((row) => ({ ...row, id: 0 })),
});

/** The reviewers as two people have left them, in one order. */
export const withLevels = (task: Task): Task => ({
  ...task,
  taskReviewers: task.taskReviewers?.map((row, at) => ({ ...row, heirarchyLevel: at + 1 })),
});

/** What is sent to create or update the task. */
export function bodyOf(task: Task, constraintValues?: ConstraintValue[]): Task {
  // Servers also take the whole hours, beside all the minutes.
  const times = (['estimated', 'completed', 'remaining'] as const).flatMap((time) => {
    const total = task[`${time}Minutes`] ?? 0;
    return [
      [`${time}Minutes`, total],
      [`${time}Hours`, Math.trunc(total / 60)],
    ];
  });
  const body: Task = {
    ...task,
    ...Object.fromEntries(times),
    ...(constraintValues && { constraintValues }),
  };
  if (isSaved(task)) return body;
  // A copy of another task starts at its first reviewer and has no sub-tasks of its own.
  const { childTasks: _childTasks, ...created } = body;
  return { ...created, currentReviewLevel: 1 };
}

export const isSaved = (task: Pick<Task, 'id'>): task is { id: number } => (task.id ?? 0) > 0;

/** The heading of a saved task; a new one has none of its own. */
export const headingOf = (task: Task): string | undefined =>
  isSaved(task) ? `${task.id} | ${isolated(task.title ?? '')}` : undefined;
