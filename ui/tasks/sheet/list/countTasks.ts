/*
 * Counts the open tasks for the stat cards and builds the test that filters the list by one of
 * them. Both take the status sets and the day count from the caller, and they must agree on what
 * is due: 0 days is today, a negative number is overdue.
 */
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { StatusSets } from '@/tasks/lookups/statusSets';

/** Whole days until the task is due. */
type DaysOf = (task: TaskListEntry) => number | undefined;

export type QuickFilter = 'overdue' | 'today' | 'progress' | 'new';

/** The tasks that a stat card stands for. */
export function quickFilterTest(
  filter: QuickFilter,
  { isDone, isInProgress, isNew }: StatusSets,
  daysOf: DaysOf,
): (task: TaskListEntry) => boolean {
  if (filter === 'progress') return isInProgress;
  if (filter === 'new') return isNew;
  const isDue = filter === 'today' ? (days: number) => days === 0 : (days: number) => days < 0;
  // A task without a due date becomes NaN, which is neither equal to 0 nor below it, so it passes
  // neither test.
  return (task) => !isDone(task) && isDue(daysOf(task) ?? NaN);
}

export interface TaskCounts {
  overdueCount: number;
  dueTodayCount: number;
  inProgressCount: number;
  newCount: number;
  /** 0 without an overdue task. */
  oldestOverdueDays: number;
  inProgressClientCount: number;
}

export function countTasks(
  tasks: readonly TaskListEntry[],
  statuses: StatusSets,
  daysOf: DaysOf,
): TaskCounts {
  const counts = { overdueCount: 0, dueTodayCount: 0, inProgressCount: 0, newCount: 0, oldestOverdueDays: 0 };
  const clients = new Set<number>();
  for (const task of tasks) {
    // A finished task adds to none of the counts, however late it is.
    if (statuses.isDone(task)) continue;
    const days = daysOf(task);
    if (days === 0) counts.dueTodayCount++;
    if (days !== undefined && days < 0) {
      counts.overdueCount++;
      // Days are negative once a task is overdue, so -3 followed by -10 raises this from 3 to 10.
      counts.oldestOverdueDays = Math.max(counts.oldestOverdueDays, -days);
    }
    if (statuses.isNew(task)) counts.newCount++;
    if (statuses.isInProgress(task)) {
      counts.inProgressCount++;
      // A set, so three tasks of one client count as one client.
      clients.add(Number(task.clientId));
    }
  }
  return { ...counts, inProgressClientCount: clients.size };
}
