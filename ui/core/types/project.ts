import type { TypedNumber } from './task';

export interface Project {
  id: number;
  companyId?: number;
  name: string;
  description?: string | null;
  /** The form's select leaves it as text. */
  categoryId?: TypedNumber;
  /** Whole minutes as decimal text; a number is accepted as well. */
  defaultEstimate?: TypedNumber | null;
  defaultEstimateHours?: TypedNumber;
  defaultEstimateMinutes?: TypedNumber;
  /** The three below come only with the projects page's list. */
  totalCount?: number;
  completedCount?: number;
  createdDate?: string;
}

export interface ProjectCategory {
  id: number;
  name: string;
}

export interface ProjectChecklistLine {
  id: number;
  projectId: number;
  checkListName: string;
}
