import type { TypedNumber } from './task';

/** One task of a package; those with a parent are its sub-tasks. */
export interface ServicePackageTask {
  id?: number;
  servicePackageId?: number;
  parentServicePackageTaskId?: number | null;
  title?: string;
  /** HTML. */
  description?: string;
  /** Empty text once cleared in the form. */
  estimatedMinutes?: TypedNumber | null;
  order?: number;
}

/** A bundle of work that is given to clients as a whole. */
export interface ServicePackage {
  id?: number;
  title?: string;
  /** HTML. */
  description?: string;
  projectId?: number;
  currency?: string;
  /** Tasks and sub-tasks in one list; only the read of a single package has them. */
  servicePackageTasks?: ServicePackageTask[];
}

/** A task that the onboarding of a client asks for. */
export interface ServicePackageClientTask {
  title?: string;
  description?: string;
  estimatedMinutes?: number | null;
  /** 0 for a task that the package doesn't have. */
  servicePackageTaskId: number;
  parentServicePackageTaskId?: number | null;
  assigneeId?: number;
  assigneeName?: string;
  reviewerId?: number;
  reviewerName?: string;
  status?: number;
}

/** The onboarding of a client as it is sent. */
export interface ServicePackageClient {
  servicePackageId?: number;
  projectId?: number;
  clientId?: number;
  clientName?: string;
  defaultAssigneeId?: number;
  defaultReviewerId?: number;
  startDate?: string;
  targetDate?: string;
  servicePackageClientTasks?: ServicePackageClientTask[];
}

/** An onboarded client as the list tells of it. */
export interface OnboardedClient {
  id: number;
  title: string;
  clientName: string;
  taskCount?: number;
  taskCompletedCount?: number;
  startDate?: string | null;
  targetDate?: string | null;
}

/** A task that an onboarding made. */
export interface OnboardedTask {
  id: number;
  title: string;
  taskAssignees?: { assigneeName?: string }[];
  taskStatus?: { name: string; colorCode: string } | null;
  targetDate?: string | null;
}
