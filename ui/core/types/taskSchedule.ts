import type { TypedNumber } from './task';

export type SchedulePeriod = 'monthly' | 'quaterly' | 'daily' | 'custom';

/** The server's row id is absent for who was picked since the schedule was read. */
interface ScheduleClient {
  id?: number;
  clientId: number;
  clientName: string;
}
interface ScheduleAssignee {
  id?: number;
  assigneeId: number;
  assigneeName: string;
}
interface ScheduleReviewer {
  id?: number;
  reviewerId: number;
  reviewerName: string;
}

/** Makes one task for each of its clients, again and again. An id of 0 means that none was chosen. */
export interface TaskSchedule {
  /** Absent until saved. */
  id?: number;
  companyId?: number;
  taskTitle?: string;
  /** 1 current month and year, 2 the month before, 0 none. */
  titlePostfixType?: number;
  startDate?: string | null;
  endDate?: string | null;
  projectId?: number;
  clientGroupId?: number;
  clients?: ScheduleClient[];
  startDay?: TypedNumber;
  dueDay?: TypedNumber;
  createBefore?: TypedNumber;
  period?: SchedulePeriod;
  /** The ticked months or weekdays, such as "Jan,Mar", in the order in which they were ticked. */
  customMonth?: string;
  defaultAssigneeId?: number;
  defaultReviewerId?: number;
  assignees?: ScheduleAssignee[];
  reviewers?: ScheduleReviewer[];
  checklistTemplateId?: number;
  estimatedMinutes?: number;
  isBillable?: boolean;
  sendReminder?: boolean;
  /** The server spells the name this way. */
  sendWhatasappReminder?: boolean;
  /** The fields below are the server's. */
  isActive?: boolean;
  lastRunAt?: string | null;
  isLastRunFailed?: boolean;
  lastRunTaskCount?: number;
  nextRunDate?: string | null;
  defaultAssigneeName?: string;
}

export const RunStatus = { Running: 1, Completed: 2, Failed: 3 } as const;

/** One run of one schedule. */
export interface TaskScheduleRunLog {
  id: number;
  taskTitle: string;
  /** Who started it; empty for the daily run. */
  createdBy?: string | null;
  /** The day it was made for. */
  runDate: string;
  startedAt?: string | null;
  completedAt?: string | null;
  status: number;
  clientCount: number;
  taskCreatedCount: number;
  skippedCount: number;
  failedCount: number;
  errorMessage?: string | null;
  /** Tasks of this run deleted since. */
  deletedTaskCount?: number;
  deletedBy?: string | null;
  deletedDate?: string | null;
}
