import type { TaskListEntry } from '@/core/types/taskListEntry';
import { daysUntil } from '../shared/dueDates';
import type { StatusSets } from './statusSets';

export type QuickFilter = 'overdue' | 'today' | 'progress' | 'new';

/** The tasks that a stat card stands for. */
export function quickFilterTest(
  filter: QuickFilter,
  { isDone, isInProgress, isNew }: StatusSets,
): (task: TaskListEntry) => boolean {
  if (filter === 'progress') return isInProgress;
  if (filter === 'new') return isNew;
  const isDue = filter === 'today' ? (days: number) => days === 0 : (days: number) => days < 0;
  return (task) => !isDone(task) && isDue(daysUntil(task.targetDate) ?? NaN);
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

export function countTasks(tasks: readonly TaskListEntry[], statuses: StatusSets): TaskCounts {
  const counts = { overdueCount: 0, dueTodayCount: 0, inProgressCount: 0, newCount: 0, oldestOverdueDays: 0 };
  const clients = new Set<number>();
  for (const task of tasks) {
    if (statuses.isDone(task)) continue;
    const days = daysUntil(task.targetDate);
    if (days === 0) counts.dueTodayCount++;
    if (days !== undefined && days < 0) {
      counts.overdueCount++;
      counts.oldestOverdueDays = Math.max(counts.oldestOverdueDays, -days);
    }
    if (statuses.isNew(task)) counts.newCount++;
    if (statuses.isInProgress(task)) {
      counts.inProgressCount++;
      clients.add(Number(task.clientId));
    }
  }
  return { ...counts, inProgressClientCount: clients.size };
}
