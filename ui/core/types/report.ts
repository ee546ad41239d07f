/*
 * Describes the rows and totals of reports about work: time with cost, single time entries, tasks
 * done on time, overdue tasks by age, time per client and last activity. These are shapes only;
 * where a result has totals, they stand beside its rows and have to be kept in step with them.
 */
import type { TaskAssignee } from './task';

/** Time and cost of one task and person. */
export interface CostAnalysisRow {
  id: number;
  title: string;
  userName?: string;
  completedMinutes: number;
  totalCost: number;
  taskAssignees?: TaskAssignee[];
  clientName?: string;
  projectName?: string;
  teamId?: number | null;
  status?: string;
  parentTaskId?: number | null;
}

export interface CostAnalysisResult {
  totalMinutes: number;
  totalCost: number;
  totalTask: number;
  tasks: CostAnalysisRow[];
}

export interface TimesheetReportRow {
  timeSheetDate: string;
  description?: string | null;
  /** Whole minutes. */
  timeSpent: number;
  taskId?: number | null;
  taskTitle?: string;
  clientName?: string;
  projectName?: string;
  userName: string;
  status?: string;
  statusColor?: string | null;
}

/**
 * `isCompletedOnTime` is set even where `completedDate` is missing, so read the two together.
 */
export interface EfficiencyTaskRow {
  id: number;
  title: string;
  clientName?: string;
  projectName?: string;
  /** The day the task was assigned. */
  startDate?: string | null;
  targetDate?: string | null;
  completedDate?: string | null;
  isCompletedOnTime: boolean;
  completedMinutes: number;
  status: string;
  colorCode: string;
}

/**
 * Looking up a user name without an entry in `tasks` gives undefined at run time.
 */
export interface TeamEfficiencyResult {
  totalMinutes: number;
  totalTask: number;
  pendingTask: number;
  /** By user name. */
  tasks: Record<string, EfficiencyTaskRow[]>;
}

export interface TaskDueAgeRow {
  assigneeName: string;
  tasksDueToday: number;
  tasks1To5DaysOverdue: number;
  tasks5To10DaysOverdue: number;
  tasksMoreThan10DaysOverdue: number;
}

export interface ClientWorkSummaryRow {
  clientName: string;
  users: { userName: string; totalMinutesWorked: number }[];
}

/**
 * `lastLogin` and `lastActivity` can be missing independently of each other, so check each before
 * reading its date.
 */
export interface RecentActivityEntry {
  fullName?: string | null;
  userName: string;
  lastLogin?: { loggedDate: string } | null;
  lastActivity?: { createdDate: string; taskId: number; activity: string } | null;
}
