/** Styles of a button; the class is "button button-" and the value. */
export const TaskButtonTypes = {
  Warning: 'warning',
  Primary: 'primary',
  PrimaryOutline: 'outline-primary',
} as const;
export type TaskButtonType = (typeof TaskButtonTypes)[keyof typeof TaskButtonTypes];

/** Names under which the board's filter values stand in the global context. */
export const headerFilters = {
  GroupBy: 'GroupBy',
  ProjectId: 'projectId',
  ClientId: 'clientId',
  ClientGroupId: 'clientGroupId',
  Team: 'Team',
  User: 'User',
  StartDate: 'StartDate',
  EndDate: 'EndDate',
  Reset: 'Reset',
  Status: 'Status',
  Priority: 'Priority',
} as const;

export const groupByFilterValues = [
  { label: 'Group by Project', value: 'projectName' },
  { label: ' Group by Client', value: 'clientId' },
  { label: 'Group by Team', value: 'teamId' },
  { label: ' Group by User', value: 'assigneeName' },
  { label: ' Group by Status', value: 'status' },
  { label: 'Group by Parent Task', value: 'parentTaskId' },
] as const;

export const TaskCardActions = { StatusChange: 'StatusChange', PriorityChange: 'PriorityChange' } as const;

export const taskMasterStatusEnum = { New: 1, InProgress: 2, Done: 3 } as const;
/** Their company statuses are columns of the board even when they hold no task. */
export const masterStatusIds: readonly number[] = [1, 2];

export const clientPriorities = [
  { label: 'High', value: 'high' },
  { label: 'Medium', value: 'medium' },
  { label: 'Low', value: 'low' },
] as const;

/** The empty first choice of a drop-down. */
export const DefaultSelect: { label: string; value?: undefined } = { label: 'Select one' };
