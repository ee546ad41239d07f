import { readDay } from '@/core/format/readDay';
import type { TaskListFilters } from '@/core/types/taskListFilters';
import type { TaskListColumnFilters } from './columnFilters';

/** What is chosen above the table. Dates are "YYYY-MM-DD", empty, or a text that is none. */
export interface TaskListToolbarFilters {
  priorityId?: number;
  targetDateFrom: string;
  targetDateTo: string;
  completedDateFrom: string;
  completedDateTo: string;
}

export const emptyToolbarFilters: TaskListToolbarFilters = {
  targetDateFrom: '',
  targetDateTo: '',
  completedDateFrom: '',
  completedDateTo: '',
};

/** What the server is asked for. Two settings that mean the same come out the same. */
export function toTaskListFilters(
  columnFilters: TaskListColumnFilters,
  { priorityId, ...dates }: TaskListToolbarFilters,
): TaskListFilters {
  const days = Object.entries(dates).map(([field, text]) => [field, readDay(text)]);
  const set = Object.entries({ ...columnFilters, priorityId, ...Object.fromEntries(days) })
    .map(([field, value]) => [field, typeof value === 'string' ? value.trim() : value] as const)
    .filter(([, value]) => (Array.isArray(value) ? value.length > 0 : value !== undefined && value !== ''));
  return Object.fromEntries(set);
}
