/** The open work still assigned to a user. */
export interface UserWork {
  tasks: unknown[];
  schedules: unknown[];
}

/** What moved when a user's work was handed to another. */
export interface UserWorkTransfer {
  success?: boolean;
  transferredTasks: number;
  transferredSchedules: number;
}
