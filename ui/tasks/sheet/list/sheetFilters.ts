/*
 * Holds the task sheet's column filters and turns them into a test for tasks. The shared column
 * test and the test of the status ids are joined, and a task has to pass both.
 */
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { listed, taskColumnTest, type TaskColumnFilters } from '@/core/sheet/filters/taskColumnTest';

/** The task sheet's column filters; an empty one lets every task pass. */
export interface SheetFilters extends TaskColumnFilters {
  statusIds: number[];
}

export const filterColumns = ['client', 'project', 'title', 'assignee', 'status'] as const;
export type FilterColumn = (typeof filterColumns)[number];

/**
 * Makes a new object with new arrays at each call, so no two holders share a list.
 */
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
  // A title of nothing but spaces doesn't count as a filter, and a column that can't be filtered,
  // such as startDate, gives false.
  return column === 'title' && filters.title.trim() !== '';
}

export const hasAnyFilter = (filters: SheetFilters): boolean =>
  filterColumns.some((column) => isColumnFiltered(filters, column));

/** The test for one setting of the filters, prepared once for all tasks. */
export function filterTest(filters: SheetFilters): (task: TaskListEntry) => boolean {
  const passes = taskColumnTest(filters);
  // Without a set the status isn't tested at all. For the ids 1 and 3, a task passes whose
  // statusId is 3 or the text '3'.
  const statuses = listed(filters.statusIds);
  return (task) => passes(task) && (!statuses || statuses.has(Number(task.statusId)));
}

/**
 * Prepares the whole test again for one task; for a list, call filterTest once and reuse its
 * result.
 */
export const matchesFilters = (task: TaskListEntry, filters: SheetFilters): boolean =>
  filterTest(filters)(task);
