import { isolated } from '@/catalogue/isolated';
import { getUserCompanyId, getUserId, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { ConstraintValue } from '@/core/types/statusConstraint';
import type { Task, TypedNumber } from '@/core/types/task';
import type { TaskTag } from '@/core/types/taskTag';
import { withChanges } from '@/core/records/withChanges';
import { changesOf, same } from '@/core/records/changesOf';
import { isTheirs } from '@/core/records/isTheirs';

/**
 * Changes the working copy. It always works on the newest copy, so that typing, automatic fields and
 * late replies that meet in one moment all take effect. Return a changed copy, never change the given one.
 */
export type SetTask = (update: (task: Task) => Task) => void;

/** The three times of a task, each as hours and minutes in the copy and as whole minutes on the wire. */
const times = [
  ['estimatedHours', 'estimatedMinutes'],
  ['completedHours', 'completedMinutes'],
  ['remainingHours', 'remainingMinutes'],
] as const;

type TimeFields = Pick<Task, (typeof times)[number][number]>;

const mapTimes = (of: (hours: keyof TimeFields, minutes: keyof TimeFields) => TimeFields): TimeFields =>
  Object.assign({}, ...times.map(([hours, minutes]) => of(hours, minutes)));

const noTimes = (): TimeFields => mapTimes((hours, minutes) => ({ [hours]: 0, [minutes]: 0 }));

/** What was typed, as a number: letters and an empty box count as 0. */
const numberOf = (typed: TypedNumber | undefined): number => {
  const value = Number(typed);
  return Number.isFinite(value) ? value : 0;
};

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
export const copyOfTask = (read: Task, tags: TaskTag[]): Task => ({
  ...read,
  ...daysOf(read),
  ...mapTimes((hours, minutes) => {
    const total = numberOf(read[minutes]);
    // Towards zero, so that a negative time left keeps its sign in both parts.
    return { [hours]: Math.trunc(total / 60) || 0, [minutes]: total % 60 || 0 };
  }),
  tags,
});

/** A new task under a parent: everything of the parent but its id, times and row ids. */
export function copyOfParent(
  { id: _id, advanceAmount: _advance, ...parent }: Task,
  parentTaskId: string,
): Task {
  const made = { createdBy: getUserId(), createdDate: new Date().toISOString() };
  return {
    ...parent,
    parentTaskId,
    ...daysOf(parent),
    ...noTimes(),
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

/** The copy as a new task: saving it creates a second one. The money was received once. */
export const cloneOf = ({ id: _id, advanceAmount: _advance, ...task }: Task): Task => ({
  ...task,
  ...noTimes(),
  taskAssignees: task.taskAssignees?.map((row) => ({ ...row, id: 0 })),
  taskReviewers: task.taskReviewers?.map((row) => ({ ...row, id: 0 })),
});

/** Hours and minutes as they were typed, in whole minutes. */
const toMinutes = (hours: TypedNumber | undefined, minutes: TypedNumber | undefined): number =>
  Math.round(numberOf(hours) * 60 + numberOf(minutes));

/** What is sent to create or update the task; the copy itself keeps what was typed. */
export function bodyOf(task: Task, constraintValues?: ConstraintValue[]): Task {
  const body: Task = {
    ...task,
    ...mapTimes((hours, minutes) => ({ [minutes]: toMinutes(task[hours], task[minutes]) })),
    ...(constraintValues && { constraintValues }),
  };
  if (isSaved(task)) return body;
  // A copy of another task starts at its first reviewer and has no sub-tasks of its own.
  const { childTasks: _childTasks, ...created } = body;
  return { ...created, currentReviewLevel: 1 };
}

export const isSaved = (task: Pick<Task, 'id'>): task is { id: number } => (task.id ?? 0) > 0;

/** What was changed since `loaded`, the copy last read or saved. Some fields only the server changes. */
function changedHere(copy: Task, loaded: Task): Partial<Task> {
  // Hours and minutes are one figure: a half of each would be a time that nobody entered.
  const { id: _id, childTasks: _childTasks, updatedDate: _date, ...changes } = changesOf(copy, loaded, times);
  return changes;
}

/** Whether the copy holds anything that only a save would store; tags are stored at once. */
export const hasUnsaved = (copy: Task, loaded: Task): boolean =>
  Object.keys(changedHere(copy, loaded)).some((key) => key !== 'tags');

const automatic: (keyof Task)[] = ['tags', 'status', 'priorityId', ...times.flat()];

/** Whether a task that is not stored yet holds anything that the user has entered since `start`. */
export function hasEntries(task: Task, start?: Task): boolean {
  const changes = changesOf(task, start ?? { title: '' });
  if (!start) return Boolean(changes.title || changes.description);
  return Object.keys(changes).some((key) => !automatic.includes(key as keyof Task));
}

/** The copy after the task was read again: what was changed here stays, all else comes from the server. */
export function mergeReread(copy: Task, loaded: Task, read: Task): Task {
  const { id, childTasks, updatedDate } = read;
  const merged = { ...withChanges(read, copy, loaded, times), id, childTasks, updatedDate };
  const { taskReviewers } = merged;
  const isOneSide = [copy, read].some((side) => same(side.taskReviewers, taskReviewers));
  if (isOneSide) return merged;
  return { ...merged, taskReviewers: taskReviewers?.map((row, at) => ({ ...row, heirarchyLevel: at + 1 })) };
}

const texts = ['title', 'description', 'adminNote'] as const;

/** Names the texts that were changed here since `loaded`, and by someone else to something different. */
export const textsChangedTwice = (copy: Task, loaded: Task, read: Task): (typeof texts)[number][] =>
  texts.filter((key) => isTheirs(key, copy, loaded) && isTheirs(key, read, loaded, copy));

/**
 * `loaded` with the choices, such as a status, that were `sent` from here and that someone else has changed since: they
 * may have been stored in between, and are over.
 */
export const withSentChoices = (loaded: Task, sent: Task | undefined, read: Task): Task => ({
  ...loaded,
  ...Object.fromEntries(
    Object.entries(sent ?? {}).filter(
      ([key, value]) =>
        typeof value !== 'object' &&
        !texts.some((text) => text === key) &&
        isTheirs(key, read, loaded, { [key]: value }),
    ),
  ),
});

/** What to compare with after the task was read again: a text that both have rewritten keeps what it was begun on. */
export const baseAfterReread = (copy: Task, loaded: Task, read: Task): Task => ({
  ...read,
  ...Object.fromEntries(textsChangedTwice(copy, loaded, read).map((key) => [key, loaded[key]])),
});

/** The heading of a saved task; a new one has none of its own. */
export const headingOf = (task: Task): string | undefined =>
  isSaved(task) ? `${task.id} | ${isolated(task.title ?? '')}` : undefined;

interface TitleState {
  title: string;
  /** The title generated last, or the first one that was there. */
  remembered: string;
}

/**
 * The title that a new task takes from its project and client: it follows both until the user writes
 * a title of their own. Without a project or a client nothing changes.
 */
export function followTitle(
  { title, remembered }: TitleState,
  project?: string,
  client?: string,
): TitleState {
  const first = remembered || title;
  if (project === undefined || client === undefined || (title && title !== first)) {
    return { title, remembered: first };
  }
  const generated = `${project} for ${client}`;
  return { title: generated, remembered: generated };
}
