import { showErrorToast } from '@/core/feedback/toasts';
import { newestDialog } from './openDialogs';

/** Within the newest dialog, or the page. */
export const findWrongDay = (part = ''): Element | null =>
  (newestDialog() ?? document).querySelector(`${part} .day-input-why`);

/**
 * Brings the keyboard to a typed text that is no day, and says so: nothing is saved past it. It is looked for in the
 * newest dialog, or in the page; `part` is a selector for the part of it that is to be saved.
 */
export function goToWrongDay(part = ''): boolean {
  const why = findWrongDay(part);
  const field = why?.parentElement?.querySelector('input');
  if (!why || !field) return false;
  field.focus();
  showErrorToast(why.textContent);
  return true;
}
