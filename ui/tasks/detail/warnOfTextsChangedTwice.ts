import i18next from 'i18next';
import { warnOfChangedMeanwhile } from '@/core/records/warnOfChangedMeanwhile';
import type { Task } from '@/core/types/task';
import { textsChangedTwice } from './copy/taskCopy';

const labels = {
  title: 'taskSheet.colTitle',
  description: 'taskForm.description',
  adminNote: 'taskForm.adminNotes',
} as const;

/** True, and the user is told, when someone else has rewritten a text that is rewritten here. */
export function warnOfTextsChangedTwice(copy: Task, loaded: Task, read: Task): boolean {
  const twice = textsChangedTwice(copy, loaded, read);
  if (twice.length === 0) return false;
  warnOfChangedMeanwhile(twice.map((name) => i18next.t(labels[name])));
  return true;
}
