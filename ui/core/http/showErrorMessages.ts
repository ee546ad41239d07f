import { showErrorToast } from '../feedback/toasts';
import type { ErrorMessage } from './apiEnvelope';

/** The texts in any shape in which the server gives its reasons. */
export function listErrorMessages(errorMessage: unknown): string[] {
  if (errorMessage == null) return [];
  if (typeof errorMessage === 'string') return errorMessage.trim() ? [errorMessage] : [];
  if (typeof errorMessage !== 'object') return [String(errorMessage)];
  return Object.values(errorMessage as object).flatMap(listErrorMessages);
}

let areReasonsShown = false;
let shownByField: Record<string, unknown> | undefined;

/**
 * Told by a request whose failure is already on the screen: what is said of it at once after would repeat it. A form
 * still finds out there which of its fields the reasons belong to.
 */
export function noteShownReasons(byField?: Record<string, unknown>): void {
  areReasonsShown = true;
  shownByField = byField;
  setTimeout(() => {
    areReasonsShown = false;
    shownByField = undefined;
  });
}

export const reasonsShownByField = (): Record<string, unknown> | undefined => shownByField;

/** Whether the failure that has just been handled told its reason, as a missing permission does. */
export const wasReasonShown = (): boolean => areReasonsShown;

/** One error toast for each reason, or the fallback when there is none and the request itself has told none. */
export function showErrorMessages(errorMessage: ErrorMessage | null | undefined, fallback?: string): void {
  const texts = listErrorMessages(errorMessage);
  if (texts.length === 0 && fallback && !areReasonsShown) texts.push(fallback);
  texts.forEach((text) => showErrorToast(text));
}
