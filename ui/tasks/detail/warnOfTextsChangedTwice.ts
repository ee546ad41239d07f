import i18next from 'i18next';
import { showWarningToast } from '@/core/feedback/toasts';
import { displayLocale } from '@/core/format/displayLocale';
import { noteShownReasons } from '@/core/http/showErrorMessages';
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
  const names = twice.map((name) => i18next.t(labels[name]).toLowerCase());
  const texts = new Intl.ListFormat(displayLocale()).format(names);
  showWarningToast(i18next.t('records.changedMeanwhile', { texts }));
  noteShownReasons();
  return true;
}
