import i18next from 'i18next';
import { showErrorToast } from '@/core/feedback/toasts';

/** A file without lines, or the word that there is no data, would be wrong where a list or report could not be read. */
export function saveWhenRead(read: { data?: unknown; loading: boolean }, save: () => void): void {
  if (read.data !== undefined) save();
  else if (!read.loading) showErrorToast(i18next.t('records.notLoaded'));
}
