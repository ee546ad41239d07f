import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';
import { statusIdOf } from './taskStages';

/** One status of one scope. */
export interface StatusSegment {
  /** The status's id. */
  mid: number;
  count: number;
  color: string;
  label: string;
}

/** How the tasks lie across the statuses, in the order of the statuses' ids. */
export function buildBar(
  tasks: readonly TaskListEntry[] | undefined,
  statusOptions: readonly TaskStatus[],
): StatusSegment[] {
  const counts = new Map<number, number>();
  for (const task of tasks ?? []) {
    const id = statusIdOf(task) ?? 0;
    counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  const known = new Map(statusOptions.map((status) => [status.id, status]));
  return [...counts]
    .sort(([a], [b]) => a - b)
    .map(([mid, count]) => ({
      mid,
      count,
      color: known.get(mid)?.colorCode || 'var(--tone-grey)',
      label: known.get(mid)?.name || 'Other',
    }));
}

export const tasksOf = (tasks: readonly TaskListEntry[], { mid }: StatusSegment): TaskListEntry[] =>
  tasks.filter((task) => (statusIdOf(task) ?? 0) === mid);
