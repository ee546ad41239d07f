import { isRestrictedUser, isTargetDateAsked } from '@/tasks/lookups/isRestrictedUser';
import type { SheetEdit } from './cellEditors';

export const missingTexts = {
  clientId: 'taskSheet.clientRequired',
  projectId: 'taskSheet.projectRequired',
  title: 'taskSheet.titleRequired',
  targetDate: 'taskForm.targetDateRequiredToast',
} as const;
export type MissingCell = keyof typeof missingTexts;

/** The first cell that the row can't be saved without. A new task is given a title. */
export function missingCell(row: SheetEdit, isStored: boolean): MissingCell | undefined {
  // Whoever can't choose the client need not.
  if (!row.clientId && !(isStored && isRestrictedUser())) return 'clientId';
  if (!row.projectId) return 'projectId';
  if (isStored && !row.title.trim()) return 'title';
  return !row.targetDate && isTargetDateAsked(isStored) ? 'targetDate' : undefined;
}
