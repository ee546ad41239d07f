/** Filters the server applies to the task register; an absent or empty one filters nothing. */
export interface TaskListFilters {
  invoiceStatusId?: number;
  /** Only true filters. */
  isBillable?: boolean;
  priorityId?: number;
  lastUpdatedFrom?: string;
  lastUpdatedTo?: string;
  /** "YYYY-MM-DD", as are the three below. */
  targetDateFrom?: string;
  targetDateTo?: string;
  completedDateFrom?: string;
  completedDateTo?: string;
  idSearch?: string;
  titleSearch?: string;
  contactSearch?: string;
  clientSearch?: string;
  clientIds?: number[];
  projectIds?: number[];
  assigneeIds?: number[];
  reviewerIds?: number[];
  statusIds?: number[];
  tagIds?: number[];
  teamIds?: number[];
}

/** What the register can be sorted by. */
export type TaskSortColumn =
  | 'id'
  | 'title'
  | 'client'
  | 'contact'
  | 'project'
  | 'status'
  | 'assignee'
  | 'reviewer'
  | 'team'
  | 'tags'
  | 'due'
  | 'billing'
  | 'startDate'
  | 'targetDate';
