/** A time entry of a task as it is read. */
export interface TimesheetEntry {
  id: number;
  taskId?: number;
  userId: number;
  userName: string;
  /** The day of the work. */
  startDateTime: string;
  /** Whole minutes. */
  timeSpent: number;
  description?: string | null;
}

/** A time entry as it is written; both times are ISO text in UTC. */
export interface NewTimesheetEntry {
  taskId: number;
  timeSpent: number;
  startDateTime: string;
  timeCreated: string;
  description: string;
}
