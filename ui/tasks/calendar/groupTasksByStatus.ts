import { rowsByKey } from '@/core/state/rowsByKey';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { GroupedTasks } from '@/tasks/board/groups/groupTasks';

/** By status name, in the order in which the statuses first come; a task without one is left out. */
export const groupTasksByStatus = (tasks: readonly TaskListEntry[]): GroupedTasks =>
  rowsByKey(tasks, ({ status }) => status || undefined);
