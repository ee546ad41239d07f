import type { TaskListEntry } from '@/core/types/taskListEntry';

/** By status name, in the order in which the statuses first come; a task without one is left out. */
export function groupTasksByStatus(tasks: readonly TaskListEntry[]): Map<string, TaskListEntry[]> {
  const groups = new Map<string, TaskListEntry[]>();
  for (const task of tasks) {
    if (!task.status) continue;
    const group = groups.get(task.status);
    if (group) group.push(task);
    else groups.set(task.status, [task]);
  }
  return groups;
}
