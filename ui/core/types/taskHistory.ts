/** One recorded action on a task; `createdDate` is in UTC. */
export interface TaskActivityEntry {
  id: number;
  createdBy: string;
  activity: string;
  createdDate: string;
}

/** One status change of a task; `changedDate` is in UTC. */
export interface TaskStatusHistoryEntry {
  id: number;
  fromStatusId?: number | null;
  fromStatusName?: string | null;
  toStatusId: number;
  toStatusName?: string | null;
  changedById: number;
  changedDate?: string | null;
}
