import { showWarningToast } from '@/core/feedback/toasts';
import type { Task } from '@/core/types/task';
import { textsChangedTwice } from './copy/taskCopy';

/** True, and the user is told, when someone else has rewritten a text that is rewritten here. */
export function warnOfTextsChangedTwice(copy: Task, loaded: Task, read: Task): boolean {
  const twice = textsChangedTwice(copy, loaded, read);
  if (twice.length === 0) return false;
  showWarningToast(
    `Someone else has changed the ${twice.join(' and the ')} meanwhile. Save again to put yours in its place.`,
  );
  return true;
}
