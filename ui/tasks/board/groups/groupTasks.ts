/*
 * Sorts the board's tasks into named groups and orders the tasks inside them by status. Groups are
 * keyed by display name rather than id, so rows with equal names merge. The grouping returns a Map
 * of lists, which sortGroupedDataByStatus then reorders in place.
 */
import type { Client } from '@/core/types/client';
import type { CompanyUser } from '@/core/types/companyUser';
import type { OptionItem } from '@/core/types/optionItem';
import type { Project, ProjectCategory } from '@/core/types/project';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { Team } from '@/core/types/team';
import { findById } from '@/core/sheet/names/findById';
import { nameOnTask } from '@/core/sheet/names/taskNames';
import { rowsByKey } from '@/core/state/rowsByKey';

export type GroupedTasks = Map<string, TaskListEntry[]>;

/** Key of the tasks that lack the value they are grouped by. */
export const NO_VALUE = 'null';

export function groupTaskBySpecifiedProp(
  tasks: readonly TaskListEntry[] | undefined,
  propertyName: string | null | undefined,
  clients: readonly Client[],
  teams: readonly Team[],
  users: readonly CompanyUser[],
  projects: readonly Project[],
  projectCategories: readonly ProjectCategory[],
): GroupedTasks {
  if (!tasks?.length) return new Map();
  switch (propertyName) {
    case undefined:
    case null:
    case '':
      // Copied because the later sort works in place and would otherwise reorder the caller's
      // list.
      return new Map([['All', [...tasks]]]);
    case 'assigneeName':
      // One task yields a name for each assignee and so may stand in several groups; with no
      // assignees it stands in none.
      return rowsByKey(tasks, ({ taskAssignees = [] }) =>
        taskAssignees.map(({ assigneeId, assigneeName }) => nameOnTask(assigneeId, assigneeName, users)),
      );
    case 'clientId':
      // An undefined key leaves the task out of the result, unlike the cases below, which have a
      // fallback name.
      return rowsByKey(tasks, ({ clientId }) => findById(clients, clientId)?.name || undefined);
    case 'teamId':
      return rowsByKey(tasks, ({ teamId }) => findById(teams, teamId)?.name || 'All');
    case 'categoryName':
      return rowsByKey(tasks, (task) => categoryNameOf(task, projects, projectCategories) || 'Uncategorized');
    case 'parentTaskId':
      // The parent's title is sought only among the tasks passed in; a parent 50 that is not there
      // gives 'Task 50'.
      return rowsByKey(tasks, ({ parentTaskId }) =>
        parentTaskId ? findById(tasks, parentTaskId)?.title || `Task ${parentTaskId}` : 'No parent',
      );
    default:
      // Falsy values, 0 and empty text included, all land under NO_VALUE.
      return rowsByKey(tasks, (task) => String(task[propertyName as keyof TaskListEntry] || NO_VALUE));
  }
}

/**
 * Goes from task to project to category; a gap at any step gives undefined.
 */
export const categoryNameOf = (
  { projectId }: TaskListEntry,
  projects: readonly Project[],
  categories: readonly ProjectCategory[],
): string | undefined => findById(categories, findById(projects, projectId)?.categoryId)?.name;

const withoutBlanks = (name: string) => name.replace(/\s/g, '');

/** Orders each group by the ids of the statuses; a status that the firm no longer has comes last. */
export function sortGroupedDataByStatus(
  groups: GroupedTasks,
  statusOptions: readonly OptionItem<number>[],
): GroupedTasks {
  // Names are compared without whitespace, so 'InProgress' on a task finds the label 'In
  // Progress'.
  const ids = new Map(statusOptions.map(({ label, value }) => [withoutBlanks(label), value]));
  const ranks = new Map<string, number>();
  const rankOf = ({ status = '' }: TaskListEntry) => {
    let rank = ranks.get(status);
    if (rank === undefined) {
      // A finite number, since Infinity minus Infinity is NaN and two unknown statuses could not
      // be compared.
      rank = ids.get(withoutBlanks(status)) ?? Number.MAX_SAFE_INTEGER;
      ranks.set(status, rank);
    }
    return rank;
  };
  // The sort is stable, so tasks of equal status keep their earlier order.
  for (const group of groups.values()) group.sort((a, b) => rankOf(a) - rankOf(b));
  return groups;
}

/** The tasks by status name, the statuses in the order of their first task. */
export const groupByStatus = (tasks: readonly TaskListEntry[] | undefined): GroupedTasks =>
  rowsByKey(tasks ?? [], ({ status = '' }) => status);
