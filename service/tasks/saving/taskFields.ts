/*
 * Turns the untyped body of a form into the part of a task row that it covers. A table holds one
 * reader per field, and a reader runs when the body has a value for its name. Lists of people get
 * their ids and creation details filled in first, then their users are resolved with the earlier
 * ones at hand.
 */
import type { TaskAssignee, TaskReviewer } from '@/core/types/task';
import type { Actor } from '../../http/call';
import { storedDay } from '../../http/days';
import { flag, idOrNull, list, num, text } from '../../http/values';
import { named } from '../../shared/named';
import type { TaskRow } from '../records';

/**
 * A new row gets the current time plus its position as its id, so two new rows in one list differ
 * even within the same millisecond. The raw row travels along for the caller to read its own
 * columns from, and is then taken off.
 */
const people = (call: Actor, value: unknown) =>
  list(value).map((row, i) => ({
    id: num(row.id) || Date.now() + i,
    createdBy: num(row.createdBy) || call.user.id,
    createdDate: text(row.createdDate) || new Date().toISOString(),
    row,
  }));

/** "All Users" has the id 0. */
const readAssignees = (call: Actor, value: unknown, before: TaskAssignee[] = []): TaskAssignee[] =>
  people(call, value).map(({ row, ...rest }) => ({
    ...rest,
    assigneeId: named(call, 'users', row.assigneeId, ...before.map((one) => one.assigneeId)) ?? 0,
  }));

/**
 * A level that is absent or 0 follows the order of the list: the third reviewer gets 3.
 */
export const readReviewers = (call: Actor, value: unknown, before: TaskReviewer[] = []): TaskReviewer[] =>
  people(call, value).map(({ row, ...rest }, i) => ({
    ...rest,
    reviewerId: named(call, 'users', row.reviewerId, ...before.map((one) => one.reviewerId)) ?? 0,
    heirarchyLevel: num(row.heirarchyLevel) || i + 1,
  }));

/** What forms don't send, or what other steps keep. */
type Kept =
  | 'id'
  | 'companyId'
  | 'status'
  | 'tagIds'
  | 'constraintValues'
  | 'advanceAmount'
  | 'completedDate'
  | 'createdBy'
  | 'createdDate'
  | 'updatedDate';
/**
 * A field added to TaskRow must get a reader or be listed in Kept, or the table below no longer
 * compiles.
 */
type Readers = { [K in Exclude<keyof TaskRow, Kept>]: (value: unknown) => TaskRow[K] };

/** The fields that a form sends, in the shape they are kept; those it leaves out stay out. */
export function readTaskFields(
  call: Actor,
  body: Record<string, unknown>,
  before?: TaskRow,
): Partial<TaskRow> {
  const readers: Readers = {
    title: (v) => text(v).trim(),
    description: text,
    // Others don't see it, so what they send would empty it.
    adminNote: (v) => (call.user.role === 'Admin' ? text(v) : (before?.adminNote ?? '')),
    priorityId: num,
    size: num,
    startDate: storedDay,
    targetDate: storedDay,
    estimatedMinutes: num,
    completedMinutes: num,
    remainingMinutes: num,
    // The references are resolved together with the id that the task had before, which is
    // undefined for a new task.
    clientId: (v) => named(call, 'clients', v, before?.clientId),
    projectId: (v) => named(call, 'projects', v, before?.projectId),
    parentTaskId: (v) => named(call, 'tasks', v, before?.parentTaskId),
    currentReviewLevel: num,
    isBillable: flag,
    invoiceStatusId: idOrNull,
    sendWhatsappReminders: flag,
    sendEmailReminders: flag,
    taskAssignees: (v) => readAssignees(call, v, before?.taskAssignees),
    taskReviewers: (v) => readReviewers(call, v, before?.taskReviewers),
  };
  // Only undefined counts as left out; null, 0 and an empty text go to the reader and can
  // overwrite what was there. Names without a reader, such as companyId or status, are ignored, so
  // a form can't set them this way.
  const known = Object.entries(readers).filter(([name]) => body[name] !== undefined);
  return Object.fromEntries(known.map(([name, read]) => [name, read(body[name])]));
}
