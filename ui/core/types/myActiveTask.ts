import type { TimesheetEntry } from './timesheetEntry';

/** An active task of the signed-in user; keyed by `taskId`. */
export interface MyActiveTask {
  taskId: number;
  title: string;
  clientName?: string;
  /** The status id. */
  status: number;
  completedMinutes?: number;
  /** The day a new time entry starts with. */
  updatedDate?: string | null;
  timeSheet?: TimesheetEntry[];
}
