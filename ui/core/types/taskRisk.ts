/**
 * Ties a risk and its impact, both free text, to one task.
 */
export interface TaskRisk {
  id: number;
  taskId: number;
  risk: string;
  impact: string;
  createdBy?: number | string;
  createdDate?: string;
}

export type TaskRiskText = Pick<TaskRisk, 'risk' | 'impact'>;
