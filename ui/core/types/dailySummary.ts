export interface DailySummaryTask {
  id: number;
  title: string;
  clientName?: string | null;
  projectName?: string | null;
  assigneeNames?: string[];
  reviewerNames?: string[];
  completedMinutes?: number;
  completedDate?: string | null;
  statusChangeDate?: string | null;
  targetDate?: string | null;
  statusName?: string;
}

export interface DailySummaryBucket {
  completedTasks: DailySummaryTask[];
  startedTasks: DailySummaryTask[];
  pendingReviewTasks: DailySummaryTask[];
}

/** What was done in a period. A scope that the user may not see is null. */
export interface DailySummary {
  myTask: DailySummaryBucket;
  teamTask: DailySummaryBucket | null;
  allTask: DailySummaryBucket | null;
}
