import type { TaskListEntry } from '@/core/types/taskListEntry';
import { collectGroups, type GroupedTasks } from '@/tasks/board/groups/groupTasks';

/** By status name, in the order in which the statuses first come; a task without one is left out. */
export const groupTasksByStatus = (tasks: readonly TaskListEntry[]): GroupedTasks =>
  collectGroups(tasks, ({ status }) => (status ? [status] : []));
