import type { TaskListEntry } from '@/core/types/taskListEntry';

/** Works something out once for each task, however often the list is filtered. */
export function perTask<T>(workOut: (task: TaskListEntry) => T): (task: TaskListEntry) => T {
  const known = new WeakMap<TaskListEntry, { value: T }>();
  return (task) => {
    let entry = known.get(task);
    if (!entry) known.set(task, (entry = { value: workOut(task) }));
    return entry.value;
  };
}
