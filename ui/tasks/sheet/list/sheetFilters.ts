import type { TaskListEntry } from '@/core/types/taskListEntry';
import { foldedTitleOf, foldText } from '@/core/text/matchesText';

/** The task sheet's column filters; an empty one lets every task pass. */
export interface SheetFilters {
  clientIds: number[];
  projectIds: number[];
  assigneeIds: number[];
  title: string;
  statusIds: number[];
}

export const filterColumns = ['client', 'project', 'title', 'assignee', 'status'] as const;
export type FilterColumn = (typeof filterColumns)[number];

export const emptySheetFilters = (): SheetFilters => ({
  clientIds: [],
  projectIds: [],
  assigneeIds: [],
  title: '',
  statusIds: [],
});

export function isColumnFiltered(filters: SheetFilters, column: string): boolean {
  if (column === 'client') return filters.clientIds.length > 0;
  if (column === 'project') return filters.projectIds.length > 0;
  if (column === 'assignee') return filters.assigneeIds.length > 0;
  if (column === 'status') return filters.statusIds.length > 0;
  return column === 'title' && filters.title.trim() !== '';
}

export const hasAnyFilter = (filters: SheetFilters): boolean =>
  filterColumns.some((column) => isColumnFiltered(filters, column));

/** The test for one setting of the filters, prepared once for all tasks. */
export function filterTest(filters: SheetFilters): (task: TaskListEntry) => boolean {
  const listed = (ids: number[]) => (ids.length > 0 ? new Set(ids) : undefined);
  const clients = listed(filters.clientIds);
  const projects = listed(filters.projectIds);
  const assignees = listed(filters.assigneeIds);
  const statuses = listed(filters.statusIds);
  const title = foldText(filters.title.trim());
  return (task) =>
    (!clients || clients.has(Number(task.clientId))) &&
    (!projects || projects.has(Number(task.projectId))) &&
    (!assignees || (task.taskAssignees ?? []).some(({ assigneeId }) => assignees.has(Number(assigneeId)))) &&
    (!title || foldedTitleOf(task).includes(title)) &&
    (!statuses || statuses.has(Number(task.statusId)));
}

export const matchesFilters = (task: TaskListEntry, filters: SheetFilters): boolean =>
  filterTest(filters)(task);
