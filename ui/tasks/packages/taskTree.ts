/**
 * Splits a flat task list into two levels by parent id: a missing, null or 0 parent makes a task
 * top-level.
 */
interface Branch {
  parentServicePackageTaskId?: number | null;
}

/** The tasks themselves, without their sub-tasks. */
export const topTasks = <T extends Branch>(tasks: readonly T[] = []): T[] =>
  tasks.filter((task) => !task.parentServicePackageTaskId);

/**
 * Without an id the result is empty; comparing with undefined would otherwise match the tasks that
 * have no parent.
 */
export const subTasksOf = <T extends Branch>(tasks: readonly T[] = [], id: number | undefined): T[] =>
  id ? tasks.filter((task) => task.parentServicePackageTaskId === id) : [];
