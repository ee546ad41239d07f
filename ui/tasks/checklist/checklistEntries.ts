/*
 * Sorts checklist lines and turns template items into unticked lines of a task, where the item's
 * id becomes checklistTemplateItemId and the line's own id is 0.
 */
import type { ChecklistTemplateItem, TaskChecklistEntry } from '@/core/types/checklist';

/**
 * Sorts a copy, as sort would otherwise reorder the caller's array.
 */
export const inOrder = <T extends { order: number }>(lines: readonly T[]): T[] =>
  [...lines].sort((a, b) => a.order - b.order);

/** The lines that a task takes from a template. */
export const entriesOf = (taskId: number, items: readonly ChecklistTemplateItem[]): TaskChecklistEntry[] =>
  items.map(({ id, title, description, order }) => ({
    id: 0,
    taskId,
    title,
    description,
    order,
    checked: false,
    actionedBy: '',
    checklistTemplateItemId: id,
  }));
