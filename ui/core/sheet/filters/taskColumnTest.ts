import { foldedTitleOf, foldText } from '@/core/text/matchesText';
import type { TaskListEntry } from '@/core/types/taskListEntry';

/** The filters of the columns that all sheets of tasks have; an empty one lets every task pass. */
export interface TaskColumnFilters {
  clientIds: number[];
  projectIds: number[];
  assigneeIds: number[];
  title: string;
}

/** The values asked for; nothing when any will do. */
export const listed = <T>(values: T[]) => (values.length > 0 ? new Set(values) : undefined);

/** The test for one setting of these filters, prepared once for all tasks. */
export function taskColumnTest(filters: TaskColumnFilters): (task: TaskListEntry) => boolean {
  const clients = listed(filters.clientIds);
  const projects = listed(filters.projectIds);
  const assignees = listed(filters.assigneeIds);
  const title = foldText(filters.title.trim());
  return (task) =>
    (!clients || clients.has(Number(task.clientId))) &&
    (!projects || projects.has(Number(task.projectId))) &&
    (!assignees || (task.taskAssignees ?? []).some(({ assigneeId }) => assignees.has(Number(assigneeId)))) &&
    (!title || foldedTitleOf(task).includes(title));
}
