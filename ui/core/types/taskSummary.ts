/*
 * Carries the dashboard's tasks as full lists or as four counts for each scope, along with the
 * permission that tells whose tasks the user sees.
 */
import type { TaskBoardPermission } from './taskBoardPermission';
import type { TaskListEntry } from './taskListEntry';

/** The dashboard's tasks, by whose they are. */
export interface TaskSummary {
  myTask: TaskListEntry[];
  teamTask: TaskListEntry[];
  reviewTask: TaskListEntry[];
  allTask: TaskListEntry[];
  permission?: TaskBoardPermission;
  /** Ids of the user's teams. */
  team?: number[];
}

export interface TaskCounts {
  overdue: number;
  dueToday: number;
  remaining: number;
  pendingReview: number;
}

/**
 * A scope that is null or absent has no counts, which differs from counts of zero.
 */
export interface DashboardTaskCounts {
  permission: TaskBoardPermission;
  myTask?: TaskCounts | null;
  teamTask?: TaskCounts | null;
  allTask?: TaskCounts | null;
}
