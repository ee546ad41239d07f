import type { TextKey } from '@/catalogue/textKey';
import type { TaskSortColumn } from '@/core/types/taskListFilters';

export interface TaskListColumn {
  key: string;
  labelKey: TextKey;
  /** What the server calls the column when it sorts by it. */
  sort?: TaskSortColumn;
}

/** Header and rows draw their cells in this order, and the actions after them. */
export const columns = [
  { key: 'id', labelKey: 'columnDefs.id', sort: 'id' },
  { key: 'title', labelKey: 'columnDefs.title', sort: 'title' },
  { key: 'client', labelKey: 'columnDefs.clientName', sort: 'client' },
  { key: 'gstPortal', labelKey: 'gstPortal.column' },
  { key: 'contact', labelKey: 'tasks.pointOfContact', sort: 'contact' },
  { key: 'project', labelKey: 'columnDefs.projectName', sort: 'project' },
  { key: 'status', labelKey: 'columnDefs.status', sort: 'status' },
  { key: 'assignee', labelKey: 'columnDefs.assignee', sort: 'assignee' },
  { key: 'reviewer', labelKey: 'taskForm.reviewers', sort: 'reviewer' },
  { key: 'team', labelKey: 'columnDefs.team', sort: 'team' },
  { key: 'tags', labelKey: 'columnDefs.tags', sort: 'tags' },
  { key: 'due', labelKey: 'columnDefs.due', sort: 'due' },
  { key: 'remaining', labelKey: 'columnDefs.remaining' },
  { key: 'billing', labelKey: 'columnDefs.billingStatus', sort: 'billing' },
  { key: 'totalFees', labelKey: 'columnDefs.totalFees' },
  { key: 'pendingFees', labelKey: 'columnDefs.pendingFees' },
  { key: 'billable', labelKey: 'columnDefs.billable' },
  { key: 'startDate', labelKey: 'tasks.startDate', sort: 'startDate' },
  { key: 'targetDate', labelKey: 'tasks.targetDate', sort: 'targetDate' },
] as const satisfies readonly TaskListColumn[];

/** Names each column; its cell and what the export holds of it are asked for by this name. */
export type ColumnKey = (typeof columns)[number]['key'];

export const COLUMN_COUNT = columns.length + 1;
