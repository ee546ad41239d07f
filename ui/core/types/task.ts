import type { ConstraintValue } from './statusConstraint';
import type { TaskTag } from './taskTag';

/** A number, or what was typed for it so far. */
export type TypedNumber = number | string;

export interface TaskAssignee {
  /** The server's row id; absent for a newly picked user, 0 in a clone. */
  id?: number;
  assigneeId: number;
  assigneeName?: string;
  assigneeUserName?: string;
  createdBy?: number;
  createdDate?: string;
}

export interface TaskReviewer {
  id?: number;
  reviewerId: number;
  reviewerName?: string;
  reviewerUserName?: string;
  /** 1 for the first reviewer; the server spells the name this way. */
  heirarchyLevel?: number;
  createdBy?: number;
  createdDate?: string;
}

/** A sub-task as its parent lists it. */
export interface ChildTask {
  id: number;
  title: string;
  /** The status id. */
  status: number;
  targetDate?: string | null;
  isDeleted?: boolean;
}

/**
 * One task as the task detail reads and writes it. Here `status` is the status id;
 * the lists' entries (`TaskListEntry`) carry the id in `statusId` and the name in `status`.
 */
export interface Task {
  /** Absent until the task is created. */
  id?: number;
  title: string;
  /** HTML of the rich-text editor. */
  description?: string | null;
  /** HTML note for administrators. */
  adminNote?: string | null;
  status?: number;
  priorityId?: number;
  /** 1 Small, 3 Medium, 5 Large, 10 Extra Large. */
  size?: number;
  /** "YYYY-MM-DD" in the form, empty once cleared; the server sends a date-time. */
  startDate?: string | null;
  targetDate?: string | null;
  /** The whole time. Of a new task it may be missing: nobody has entered it yet. */
  estimatedMinutes?: number;
  completedMinutes?: number;
  remainingMinutes?: number;
  /** Null when the form's empty choice was taken. */
  clientId?: number | null;
  projectId?: number | null;
  companyId?: number;
  currentReviewLevel?: number;
  isBillable?: boolean;
  invoiceStatusId?: number | null;
  /** Rupees; entered only while the task is created. */
  advanceAmount?: number;
  sendWhatsappReminders?: boolean;
  sendEmailReminders?: boolean;
  /** A copy made from a parent holds the text of the address. */
  parentTaskId?: TypedNumber | null;
  /** Read only. */
  childTasks?: ChildTask[];
  taskAssignees?: TaskAssignee[];
  /** In review order. */
  taskReviewers?: TaskReviewer[];
  tags?: TaskTag[];
  /** Only when an update refused for missing values is sent again. */
  constraintValues?: ConstraintValue[];
  createdBy?: number;
  createdDate?: string;
  /** When it was last changed, where the server tells: a save over a newer state is refused by it. */
  updatedDate?: string;
}

/** A change of a few fields of one task. */
export interface TaskPatch {
  id: number;
  /** The new status id. */
  status: number;
  constraintValues?: ConstraintValue[];
}

/** What was chosen for a task in a list. */
export type TaskMove = Partial<TaskPatch> & { id: number; priorityId?: number };
