import { showErrorToast } from '@/core/feedback/toasts';

/** The messages of a refused task operation: one toast for each of a list, one for a text, else the fallback. */
export function showTaskErrors(errorMessage: unknown, fallback: string): void {
  const texts = Array.isArray(errorMessage) ? errorMessage.map(String) : [errorMessage];
  const shown = texts.filter((text): text is string => typeof text === 'string' && text !== '');
  (shown.length > 0 ? shown : [fallback]).forEach((text) => showErrorToast(text));
}
