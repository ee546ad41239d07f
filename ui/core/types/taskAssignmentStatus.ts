interface AssignedTask {
  id: number;
  title: string;
  statusName: string;
  targetDate?: string | null;
}

interface AssignedSchedule {
  id: number;
  /** The title of the tasks that the schedule makes. */
  taskTitle: string;
  period: string;
  startDate?: string | null;
  endDate?: string | null;
}

/** The open work that a user still holds. */
export interface TaskAssignmentStatus {
  tasks?: AssignedTask[];
  schedules?: AssignedSchedule[];
  /** Leads that the user owns. */
  leadCount?: number;
  /** Teams that the user leads, reviews for or belongs to. */
  teamCount?: number;
}

/** What moved when a user's work was handed to another. */
export interface TaskTransferReply {
  success?: boolean;
  transferredTasks: number;
  transferredSchedules: number;
  errorMessage?: string | null;
}
