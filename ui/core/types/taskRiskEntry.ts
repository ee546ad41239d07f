export interface TaskRiskEntry {
  id: number;
  taskId: number;
  /** May be empty. */
  risk: string;
  /** "None", "low", "medium", "high" or empty. */
  impact: string;
  /** A display name. */
  createdBy?: string | null;
  createdDate?: string | null;
}

export type TaskRiskText = Pick<TaskRiskEntry, 'risk' | 'impact'>;
