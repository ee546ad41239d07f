export interface ChecklistTemplateItem {
  /** 0 until stored. */
  id: number;
  title: string;
  description?: string | null;
  /** Position from 1. */
  order: number;
}

/** A reusable list of checklist items. The list read leaves the items out. */
export interface ChecklistTemplate {
  /** 0 in a create request. */
  id: number;
  name: string;
  createdBy?: string | null;
  checklistTemplateItems?: ChecklistTemplateItem[];
}

/** One checklist line of a task. */
export interface TaskChecklistEntry {
  /** 0 in a create request. */
  id: number;
  taskId: number;
  title: string;
  description?: string | null;
  order: number;
  checked: boolean;
  /** Who ticked the line; sent empty. */
  actionedBy?: string | null;
  /** When it was ticked; never sent. */
  actionedOn?: string | null;
  /** The template item it was copied from; absent for a line added on its own. */
  checklistTemplateItemId?: number;
}

/** Gives a task the lines of a template. */
export interface TaskChecklistRequest {
  taskId: number;
  /** Replaces the task's present lines, ticks included. */
  isReplace: boolean;
  checklistItems: TaskChecklistEntry[];
}
