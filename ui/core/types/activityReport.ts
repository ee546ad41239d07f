export type ActivityState = 'Working' | 'Paused' | 'Available' | 'Idle' | 'Break' | 'Locked' | 'Offline';

/** Minutes of a period; the six states are parts of the online time. */
export interface ActivityMinutes {
  online: number;
  working: number;
  paused: number;
  available: number;
  idle: number;
  break: number;
  locked: number;
  /** Part of the working time. */
  workingInPortal: number;
}

export interface ActivityUserSummary {
  userId: number;
  userName: string;
  daysActive: number;
  minutes: ActivityMinutes;
  /** Ratios are fractions, null where there is nothing to divide by. */
  focusRatio: number | null;
  utilizationOnActiveDays: number | null;
  timesheetMinutes: number;
  tasksCompleted: number;
  avgFirstActivity: string | null;
  avgLastActivity: string | null;
  productivityScore: number | null;
}

export interface ActivitySummary {
  totals: ActivityMinutes;
  users: ActivityUserSummary[];
  usersWithNoActivity?: { userName: string }[];
}

export interface ActivityDay {
  date: string;
  minutes: ActivityMinutes;
  timesheetMinutes: number;
}

/** A stretch of one state; its times are clock times as the person saw them. */
export interface ActivitySegment {
  state: ActivityState;
  startedAt: string;
  endedAt: string;
  taskId?: number | null;
  taskTitle?: string | null;
  isPortalOpen: boolean;
  minutes: number;
}

export interface ActivityLiveRow {
  userId: number;
  userName: string;
  isOnline: boolean;
  state: ActivityState;
  taskId?: number | null;
  taskTitle?: string | null;
  stateSince: string | null;
  lastSeenAt: string | null;
}

export interface ActivityTaskRow {
  taskId: number;
  title: string;
  clientName: string | null;
  estimatedMinutes: number;
  /** From the recorded activity. */
  trackedMinutes: number;
  /** From the time entries. */
  timesheetMinutes: number;
  estimateRatio: number | null;
  workerCount: number;
}

export interface ActivityInsight {
  severity: 'warning' | 'info' | 'positive';
  userName?: string;
  message: string;
}
