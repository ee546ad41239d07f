/*
 * Describes the rows in which tasks and what surrounds them are stored, and makes the tables for
 * them. Many rows are derived from the types that the screens use, minus what is looked up or
 * counted on reading, so a change to such a type also reaches the store. `tasksTables` gives each
 * table the name of the field by which its rows belong to an owner, and code elsewhere asks for
 * them with `of` and the id of that owner. The declaration at the end makes the tables known to
 * the type of the whole database.
 */
import type { ChecklistTemplate, TaskChecklistEntry } from '@/core/types/checklist';
import type { ClientMessage } from '@/core/types/clientMessage';
import type { Project, ProjectCategory, ProjectChecklistLine } from '@/core/types/project';
import type { ConstraintValue, StatusConstraint, StatusConstraintLink } from '@/core/types/statusConstraint';
import type { Task, TaskAssignee, TaskReviewer } from '@/core/types/task';
import type { TaskComment } from '@/core/types/taskComment';
import type { TaskPriority } from '@/core/types/taskPriority';
import type { TaskRiskEntry } from '@/core/types/taskRiskEntry';
import type { TaskStatus } from '@/core/types/taskStatus';
import type { TaskTag } from '@/core/types/taskTag';
import type { ServicePackage } from '@/core/types/servicePackage';
import type { TaskScheduleRunLog } from '@/core/types/taskSchedule';
import type { Recurrence } from './schedules/recurrence';
import type { Of, Owned } from '../store/owned';
import type { MakeTable } from '../store/Table';

/**
 * Tags are kept as ids. Sub-tasks aren't listed on their parent: each names it in `parentTaskId`,
 * so finding the children means going through the company's tasks. The fields declared again here,
 * such as `constraintValues`, have to be present in a stored row.
 */
export interface TaskRow extends Omit<Task, 'id' | 'tags' | 'childTasks' | 'constraintValues'> {
  id: number;
  companyId: number;
  status: number;
  priorityId: number;
  estimatedMinutes: number;
  completedMinutes: number;
  remainingMinutes: number;
  clientId: number | null;
  projectId: number | null;
  parentTaskId: number | null;
  /** Names are left out and read from the user list. */
  taskAssignees: TaskAssignee[];
  taskReviewers: TaskReviewer[];
  tagIds: number[];
  constraintValues: ConstraintValue[];
  completedDate: string | null;
  createdBy: number;
  createdDate: string;
  updatedDate: string;
}

/**
 * The task id is added because the comments are grouped by it.
 */
export type CommentRow = TaskComment & { taskId: number };

export interface TimesheetRow {
  id: number;
  taskId: number;
  userId: number;
  startDateTime: string;
  timeSpent: number;
  timeCreated: string;
  description: string;
  /** What the time left had of it: removing the entry gives back no more. */
  fromRemaining?: number;
}

export interface HistoryRow {
  id: number;
  taskId: number;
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

/**
 * Only the description of a document. The content lies in the file store under `fileId` and has to
 * be removed there separately when the row goes, as `removeTask` does.
 */
export interface AttachmentRow {
  id: number;
  taskId: number;
  fileId: string;
  fileName: string;
  size: number;
  createdDate: string;
}

export type ChecklistRow = TaskChecklistEntry;
export type ChecklistTemplateRow = Of<ChecklistTemplate>;

export interface MessageRow extends ClientMessage {
  taskId: number;
  channel: 'email' | 'whatsapp';
  attachmentUrls: string[];
}

/**
 * Stores the id of the user, where the type for the screens has a name. The name is filled in on
 * reading, so it follows a user who is renamed.
 */
export type RiskRow = Omit<TaskRiskEntry, 'createdBy'> & { createdBy: number };

/** What a schedule makes; its names are read from the lists of people and clients. */
export interface ScheduleRow extends Owned, Recurrence {
  taskTitle: string;
  titlePostfixType: number;
  projectId: number;
  clientGroupId: number;
  clients: { id: number; clientId: number }[];
  defaultAssigneeId: number;
  defaultReviewerId: number;
  assignees: { id: number; assigneeId: number }[];
  reviewers: { id: number; reviewerId: number }[];
  checklistTemplateId: number;
  estimatedMinutes: number;
  isBillable: boolean;
  sendReminder: boolean;
  sendWhatasappReminder: boolean;
  isActive: boolean;
  /** The last day of which the daily run has made the tasks, "YYYY-MM-DD". */
  ranUntil: string;
  /** The day on which it was made or last switched on. */
  activeSince: string;
}

/**
 * The title isn't copied, since `scheduleId` leads to the schedule that has it, and the number of
 * deleted tasks isn't stored either.
 */
export interface ScheduleRunRow extends Omit<TaskScheduleRunLog, 'taskTitle' | 'deletedTaskCount'> {
  scheduleId: number;
  /** Which piece of recurring work it was for: a month, or a day. */
  work: string;
  /**
   * One entry for each task that the run made, with the client it was made for.
   */
  made: { clientId: number; taskId: number }[];
}

/**
 * The tasks of a package are rows of their own in `packageTasks` and are joined in when a single
 * package is read.
 */
export type PackageRow = Omit<Of<ServicePackage>, 'servicePackageTasks'>;

export interface PackageTaskRow {
  id: number;
  servicePackageId: number;
  /**
   * Null for a task at the top of the package, otherwise the id of another row in this same table.
   */
  parentServicePackageTaskId: number | null;
  title: string;
  description: string;
  estimatedMinutes: number;
  order: number;
}

/**
 * Holds no id of the package, only its title at that time. Renaming or deleting the package later
 * therefore changes nothing here.
 */
export interface OnboardingRow extends Owned {
  /** As the package was called then. */
  title: string;
  clientId: number;
  startDate: string | null;
  targetDate: string | null;
  /**
   * Ids of the client's real tasks, not of the tasks in the package. The list can be empty.
   */
  taskIds: number[];
}

export interface BulkUploadRow extends Owned {
  /** Unknown for older ones. */
  createdBy?: number;
  fileId: string;
  fileName: string;
  createdDate: string;
  message: string;
  successCount: number;
  failedCount: number;
}

/** Screens type the estimate in two parts; the counts are made when they are read. */
export type ProjectRow = Omit<
  Of<Project>,
  'defaultEstimateHours' | 'defaultEstimateMinutes' | 'totalCount' | 'completedCount'
> & { createdDate: string };
export type ProjectLineRow = ProjectChecklistLine;
export type ProjectCategoryRow = Of<ProjectCategory>;
export type StatusRow = Of<TaskStatus>;
export type PriorityRow = Of<TaskPriority>;
export type TagRow = Of<TaskTag>;
export type ConstraintRow = Of<StatusConstraint>;

/**
 * Links are grouped by `entityId`, which can be the id of different kinds of records; `entityType`
 * tells them apart, with 1 for a task. Whoever reads them with `of` has to check the type too, or
 * a record of another kind with the same number gets mixed in.
 */
export interface LinkRow extends StatusConstraintLink {
  id: number;
}

/**
 * The text passed to `make` decides what `of` expects: `tasks.of` takes a company id,
 * `comments.of` a task id, `projectLines.of` a project id. Rows grouped by something other than
 * the company mostly carry no company id, so access to them has to be settled through the record
 * they belong to.
 */
export const tasksTables = (make: MakeTable) => ({
  tasks: make<TaskRow>('companyId'),
  comments: make<CommentRow>('taskId'),
  timesheets: make<TimesheetRow>('taskId'),
  histories: make<HistoryRow>('taskId'),
  activities: make<ActivityRow>('taskId'),
  attachments: make<AttachmentRow>('taskId'),
  checklist: make<ChecklistRow>('taskId'),
  checklistTemplates: make<ChecklistTemplateRow>('companyId'),
  messages: make<MessageRow>('taskId'),
  risks: make<RiskRow>('taskId'),
  taskSchedules: make<ScheduleRow>('companyId'),
  scheduleRuns: make<ScheduleRunRow>('scheduleId'),
  packages: make<PackageRow>('companyId'),
  packageTasks: make<PackageTaskRow>('servicePackageId'),
  onboardings: make<OnboardingRow>('companyId'),
  bulkUploads: make<BulkUploadRow>('companyId'),
  projects: make<ProjectRow>('companyId'),
  projectLines: make<ProjectLineRow>('projectId'),
  categories: make<ProjectCategoryRow>('companyId'),
  statuses: make<StatusRow>('companyId'),
  priorities: make<PriorityRow>('companyId'),
  tags: make<TagRow>('companyId'),
  constraints: make<ConstraintRow>('companyId'),
  constraintLinks: make<LinkRow>('entityId'),
});

/**
 * Merges into the interface by type only and does nothing at run time. A table added above shows
 * up here by itself.
 */
declare module '../store/Database' {
  interface WholeTables extends ReturnType<typeof tasksTables> {}
}
