import type { TaskAssignee, TaskReviewer } from './task';
import type { TaskFee } from './taskFee';
import type { TaskTag } from './taskTag';

/**
 * One task as every list returns it. Read only: changes go to the server as a `Task` or `TaskPatch`.
 * Any field but the id may be missing.
 */
export interface TaskListEntry {
  id: number;
  title?: string;
  clientId?: number | null;
  clientName?: string;
  projectId?: number | null;
  projectName?: string;
  statusId?: number;
  /** The status name, not its id. */
  status?: string;
  /** "#rrggbb" */
  statusColor?: string;
  priorityId?: number;
  /** The priority name. */
  priority?: string;
  /** Date-times without a zone are local time. */
  startDate?: string | null;
  targetDate?: string | null;
  completedDate?: string | null;
  createdDate?: string;
  /** User id; 1 marks a task that was not created by hand. */
  createdBy?: number;
  completedMinutes?: number;
  remainingMinutes?: number;
  /** Whole days until the target date: 0 due today, negative overdue. */
  days?: number | null;
  /** The server's wording of the due state. */
  due?: string;
  isBillable?: boolean;
  invoiceStatusId?: number | null;
  teamId?: number | null;
  teamName?: string;
  contactPersonName?: string;
  /** 0 or absent for a top-level task. */
  parentTaskId?: number | null;
  commentsCount?: number;
  tags?: TaskTag[];
  /** Each fee with its receipts. */
  taskFee?: TaskFee[];
  taskAssignees?: TaskAssignee[];
  taskReviewers?: TaskReviewer[];
}

/** One page of tasks; `totalCount` counts the matches of all pages. */
export interface TaskPageReply {
  items: TaskListEntry[];
  totalCount: number;
}
