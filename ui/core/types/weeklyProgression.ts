/*
 * Describes a comparison of this week's task figures with last week's, for the user, for teams and
 * for all. `WeeklyProgression` holds the whole answer; a scope and a metric together name one of
 * its figures, and `WeeklyTaskItem` is the short form of a task behind it.
 */
import type { TaskBoardPermission } from './taskBoardPermission';
import type { TaskListEntry } from './taskListEntry';

/** Date texts of the two weeks that are compared. */
export interface WeekRange {
  thisWeekStart: string;
  asOf: string;
  lastWeekStart: string;
  lastWeekEnd: string;
}

export interface WeeklySummary {
  openLastWeek: number;
  completedLastWeek: number;
  newThisWeek: number;
  stillOpen: number;
  completedThisWeek: number;
  /** 0 to 100, possibly with decimals. */
  completionRate: number;
}

export interface PerformerStats {
  assigneeId: number;
  assigneeName: string;
  openLastWeekCount: number;
  completedLastWeekCount: number;
  newThisWeekCount: number;
  completedCount: number;
  stillOpenCount: number;
}

export interface WeeklyInsights {
  avgDaysToComplete: number;
  overdueStillOpen: number;
  completedOnTime: number;
  completedLate: number;
  topPerformers: PerformerStats[];
  clientBreakdown?: unknown[];
}

/**
 * Either half can be missing without the other.
 */
export interface ProgressionSection {
  summary?: WeeklySummary | null;
  insights?: WeeklyInsights | null;
}

export interface TeamProgression extends ProgressionSection {
  teamId: number;
}

/**
 * Has only the team's name, so it can't be matched to a `TeamProgression` by id.
 */
export interface TeamBreakdownEntry {
  teamName: string;
  openLastWeek: number;
  completedLastWeek: number;
  newThisWeek: number;
  completedThisWeek: number;
  stillOpen: number;
}

export interface WeeklyProgression {
  weekRange: WeekRange;
  myProgression: ProgressionSection;
  teamProgression: TeamProgression[];
  allProgression?: ProgressionSection | null;
  teamBreakdown: TeamBreakdownEntry[];
  permission: TaskBoardPermission;
  /** Ids of the user's teams. */
  team: number[];
}

export type WeeklyScope = 'my' | 'team' | 'all';
/**
 * These are the field names of `WeeklySummary` in lower case, so a metric can't index a summary
 * directly: "stillopen" has to be mapped to `stillOpen` first.
 */
export type WeeklyMetric =
  'openlastweek' | 'completedlastweek' | 'newthisweek' | 'stillopen' | 'completedthisweek';

/** One task behind a weekly figure. */
export type WeeklyTaskItem = Pick<
  TaskListEntry,
  | 'id'
  | 'title'
  | 'clientName'
  | 'statusId'
  | 'priorityId'
  | 'targetDate'
  | 'completedDate'
  | 'completedMinutes'
  | 'taskAssignees'
  | 'taskReviewers'
>;
