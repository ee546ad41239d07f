import { foldText } from '@/core/text/matchesText';
import type { CompanyUser } from '@/core/types/companyUser';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { findById } from './findById';

type Id = number | string | null | undefined;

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

/**
 * Until the users are read, of a person who was deleted since, and of "All Users", whose id is 0, the name that the
 * task came with: "Unassigned" would be wrong.
 */
export function nameOnTask(id: Id, name: string | undefined, users: readonly NamedUser[]): string {
  const isListed = Number(id) > 0 && findById(users, id);
  return name && !isListed ? name : getDisplayName(id, users);
}

export const assigneeListOf = (task: TaskListEntry, users: readonly NamedUser[]): string[] =>
  (task.taskAssignees ?? []).map(({ assigneeId, assigneeName }) =>
    nameOnTask(assigneeId, assigneeName, users),
  );

export const reviewerListOf = (task: TaskListEntry, users: readonly NamedUser[]): string[] =>
  (task.taskReviewers ?? []).map(({ reviewerId, reviewerName }) =>
    nameOnTask(reviewerId, reviewerName, users),
  );

/** Client, project and title as the one text in which a search looks. */
export const searchTextOf = (
  task: TaskListEntry,
  clients: readonly Named[],
  projects: readonly Named[],
): string => foldText(`${clientNameOf(task, clients)} ${projectNameOf(task, projects)} ${task.title ?? ''}`);

export const matchesSearch = (
  task: TaskListEntry,
  search: string,
  clients: readonly Named[],
  projects: readonly Named[],
): boolean => searchTextOf(task, clients, projects).includes(foldText(search.trim()));
