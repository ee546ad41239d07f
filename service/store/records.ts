/*
 * Describes stored rows by type alone, so nothing of it remains when the program runs. Many rows
 * are the records of `core/types` reshaped: `Omit` takes out what is kept in another form, and the
 * added fields give that form, often ids in place of nested records. Rows built on `Owned` carry
 * their firm in `companyId`. Others, such as timesheets and history, carry only a `taskId`, so
 * their firm has to be found through the task.
 */
import type { ActivityEvent } from '@/core/types/activityEvent';
import type { Attendance } from '@/core/types/attendance';
import type { ChecklistTemplate, TaskChecklistEntry } from '@/core/types/checklist';
import type { Client, ClientContact, ClientCredential } from '@/core/types/client';
import type { ClientGroup } from '@/core/types/clientGroup';
import type { ClientMessage } from '@/core/types/clientMessage';
import type { CompanyUser } from '@/core/types/companyUser';
import type { PermissionEntry } from '@/core/types/permissionEntry';
import type { Project, ProjectCategory, ProjectChecklistLine } from '@/core/types/project';
import type { ReportedIssue } from '@/core/types/reportedIssue';
import type { ConstraintValue, StatusConstraint, StatusConstraintLink } from '@/core/types/statusConstraint';
import type { Task, TaskAssignee, TaskReviewer } from '@/core/types/task';
import type { TaskComment } from '@/core/types/taskComment';
import type { TaskFee, TaskFeePayment } from '@/core/types/taskFee';
import type { TaskPriority } from '@/core/types/taskPriority';
import type { TaskRiskEntry } from '@/core/types/taskRiskEntry';
import type { TaskStatus } from '@/core/types/taskStatus';
import type { TaskTag } from '@/core/types/taskTag';
import type { Team, TeamMembership } from '@/core/types/team';

interface Owned {
  id: number;
  companyId: number;
}

export interface CompanyRow {
  id: number;
  name: string;
  email: string;
  address: string;
  /** Codes of the switches that are on. */
  featureFlags: string[];
}

/**
 * `role` is taken out before it is declared again, since an interface can't give an inherited
 * field a type that the inherited one doesn't allow. `password` is taken out for good: the row has
 * a place for the hash only.
 */
export interface UserRow extends Owned, Omit<CompanyUser, 'password' | 'id' | 'companyId' | 'role'> {
  role: string;
  passwordHash: string;
  /** Id of the stored picture. */
  pictureId?: string;
  lastLogin?: string;
}

/** One sign-in. Only hashes of the tokens are kept. */
export interface SessionRow {
  id: number;
  userId: number;
  /**
   * Each of the two tokens has its own hash and its own end, so one can run out while the other
   * still holds.
   */
  accessHash: string;
  accessUntil: number;
  refreshHash: string;
  refreshUntil: number;
}

export interface RoleRow extends Owned {
  name: string;
  permissions: PermissionEntry[];
}

/**
 * `tags` becomes `tagIds`, and `childTasks` has no field here: the children are the rows whose
 * `parentTaskId` is this id. Fields declared again below must still fit the types they have in
 * `Task`.
 */
export interface TaskRow extends Omit<Task, 'id' | 'tags' | 'childTasks' | 'constraintValues'> {
  id: number;
  companyId: number;
  status: number;
  priorityId: number;
  estimatedMinutes: number;
  completedMinutes: number;
  remainingMinutes: number;
  /**
   * Null rather than absent when there is no client. `RowIndex` puts null in no group, so such
   * tasks can't be found by asking for null.
   */
  clientId: number | null;
  projectId: number | null;
  parentTaskId: number | null;
  /** Names are left out and read from the user list. */
  taskAssignees: TaskAssignee[];
  taskReviewers: TaskReviewer[];
  /**
   * An index on this field files the row under each entry: with [1, 2] it is found under 1 and
   * under 2. Change it through `Table.update` with a new list.
   */
  tagIds: number[];
  constraintValues: ConstraintValue[];
  completedDate: string | null;
  createdBy: number;
  createdDate: string;
  updatedDate: string;
}

export interface TimesheetRow {
  id: number;
  taskId: number;
  userId: number;
  startDateTime: string;
  timeSpent: number;
  timeCreated: string;
  description: string;
}

export interface HistoryRow {
  id: number;
  taskId: number;
  /**
   * Null when the task had no status before this one.
   */
  fromStatusId: number | null;
  toStatusId: number;
  changedById: number;
  changedDate: string;
}

export interface ActivityRow {
  id: number;
  taskId: number;
  userId: number;
  activity: string;
  createdDate: string;
}

export interface AttachmentRow {
  id: number;
  taskId: number;
  /**
   * The row holds only the name and size, while the bytes are kept under this id. Removing the row
   * does not remove them.
   */
  fileId: string;
  fileName: string;
  size: number;
  createdDate: string;
}

export interface MessageRow extends ClientMessage {
  taskId: number;
  channel: 'email' | 'whatsapp';
  attachmentUrls: string[];
}

export interface NotificationRow extends Owned {
  userId: number;
  title: string;
  body: string;
  actionLink: string;
  category: number;
  createDate: string;
  hasRead: boolean;
}

export interface ScheduleRow extends Owned {
  taskTitle: string;
  period: string;
  startDate: string;
  endDate: string | null;
  assigneeId: number;
}

export interface BulkUploadRow extends Owned {
  fileId: string;
  fileName: string;
  createdDate: string;
  message: string;
  successCount: number;
  failedCount: number;
}

export interface UserViewRow extends Owned {
  userId: number;
  pageName: string;
  viewName: string;
  isShared: boolean;
  /**
   * Plain text to the store, so the type promises nothing about what is in it.
   */
  config: string;
}

export interface IssueRow extends Omit<ReportedIssue, 'attachments'> {
  id: number;
  userId: number;
  /**
   * Takes the place of `attachments`: each entry names a stored file by id instead of holding it.
   */
  files: { fileId: string; fileName: string }[];
}

export interface ActivityEventRow extends ActivityEvent {
  id: number;
  userId: number;
  /**
   * Text, unlike the numeric `id` of a `SessionRow`, so the two can't be compared directly.
   */
  sessionId: string;
}

export interface PushRow {
  id: number;
  userId: number;
  endpoint: string;
  /**
   * Whoever reads it must check its shape first, as `unknown` allows no field access.
   */
  subscription: unknown;
}

/**
 * The link gets an id of its own because a `Table` takes only rows that have a numeric one.
 */
export interface LinkRow extends StatusConstraintLink {
  id: number;
}

/**
 * Both ids are taken out before `Owned` adds them. In a plain intersection a field would have to
 * meet both types, and text met with a number leaves `never`.
 */
export type Of<T> = Omit<T, 'id' | 'companyId'> & Owned;
export type ClientRow = Of<Client>;
/**
 * Members are kept as bare ids: a group of clients 4 and 7 holds [4, 7], and `naming('clientIds',
 * 7)` finds it.
 */
export type ClientGroupRow = Omit<Of<ClientGroup>, 'clientGroupClients'> & { clientIds: number[] };
export type TeamRow = Of<Team>;
export type ProjectRow = Of<Project> & { createdDate: string };
export type ProjectCategoryRow = Of<ProjectCategory>;
export type StatusRow = Of<TaskStatus>;
export type PriorityRow = Of<TaskPriority>;
export type TagRow = Of<TaskTag>;
export type ConstraintRow = Of<StatusConstraint>;
export type ChecklistTemplateRow = Of<ChecklistTemplate>;
export type CommentRow = TaskComment & { taskId: number };
/**
 * Payments are left out of the fee, as they have a row type of their own, `PaymentRow`.
 */
export type FeeRow = Omit<TaskFee, 'payments'> & { createdBy: number; companyId: number };
export type RiskRow = Omit<TaskRiskEntry, 'createdBy'> & { createdBy: number };
/**
 * Taken over unchanged, so a field added to one of these types is at once a field of the row,
 * though rows stored earlier lack it.
 */
export type {
  Attendance as AttendanceRow,
  ClientContact as ContactRow,
  ClientCredential as CredentialRow,
  ProjectChecklistLine as ProjectLineRow,
  TaskChecklistEntry as ChecklistRow,
  TaskFeePayment as PaymentRow,
  TeamMembership as MemberRow,
};
