/*
 * Lays the changed cells of a typed row over its task, leaving the task itself untouched. An
 * emptied title is skipped, so the old one stays, while an empty list of assignees still counts as
 * a change, since an empty array is truthy.
 */
import { changesOf } from '@/core/records/changesOf';
import type { CompanyUser } from '@/core/types/companyUser';
import type { Task } from '@/core/types/task';
import { toEditRow } from '@/tasks/sheet/list/rowStates';
import type { SheetEdit } from '@/tasks/sheet/list/cellEditors';
import { assigneesOf } from './assigneesOf';

/** The task with the cells that were changed. */
export function withRow(task: Task, row: SheetEdit, users: readonly CompanyUser[]): Task {
  const { assigneeIds, title, ...cells } = changesOf(row, toEditRow(task));
  return {
    ...task,
    ...cells,
    ...(title && { title: title.trim() }),
    ...(assigneeIds && { taskAssignees: assigneesOf(assigneeIds, users, task.taskAssignees) }),
  };
}
