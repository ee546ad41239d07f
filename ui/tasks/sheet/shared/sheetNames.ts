import type { CompanyUser } from '@/core/types/companyUser';
import type { TaskListEntry } from '@/core/types/taskListEntry';

type Id = number | string | null | undefined;

const indexes = new WeakMap<readonly object[], Map<string, object>>();

/**
 * The record with this id, a number and its text form being equal. Sheets ask for names in every
 * row and comparison, so each list is indexed once; a changed list must be a new list.
 */
export function findById<T extends { id: number }>(list: readonly T[], id: Id): T | undefined {
  if (id == null || id === '') return undefined;
  let index = indexes.get(list) as Map<string, T> | undefined;
  if (!index) {
    index = new Map();
    for (const record of list) if (!index.has(String(record.id))) index.set(String(record.id), record);
    indexes.set(list, index);
  }
  return index.get(String(id));
}

type NamedUser = Pick<CompanyUser, 'id' | 'fullName'> & { userName?: string | null };

/** What a sheet calls a user: the part of the name before an at sign. */
export function getDisplayName(userId: Id, users: readonly NamedUser[]): string {
  const user = Number(userId) === 0 ? undefined : findById(users, userId);
  if (!user) return 'Unassigned';
  return (user.fullName || user.userName || '').split('@')[0] ?? '';
}

type Named = { id: number; name: string };

/** The loaded name, which may be newer than the one the task came with. */
export const clientNameOf = (task: TaskListEntry, clients: readonly Named[]): string =>
  findById(clients, task.clientId)?.name || task.clientName || '';

export const projectNameOf = (task: TaskListEntry, projects: readonly Named[]): string =>
  findById(projects, task.projectId)?.name || task.projectName || '';

/** Until the users are read, the name that the task came with: "Unassigned" would be wrong. */
const nameOnTask = (id: Id, name: string | undefined, users: readonly NamedUser[]): string =>
  users.length === 0 && name ? name : getDisplayName(id, users);

export const assigneeListOf = (task: TaskListEntry, users: readonly NamedUser[]): string[] =>
  (task.taskAssignees ?? []).map(({ assigneeId, assigneeName }) =>
    nameOnTask(assigneeId, assigneeName, users),
  );

export const reviewerListOf = (task: TaskListEntry, users: readonly NamedUser[]): string[] =>
  (task.taskReviewers ?? []).map(({ reviewerId, reviewerName }) =>
    nameOnTask(reviewerId, reviewerName, users),
  );

export const assigneeNamesOf = (task: TaskListEntry, users: readonly NamedUser[]): string =>
  assigneeListOf(task, users).join(', ');
