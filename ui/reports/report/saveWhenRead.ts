import i18next from 'i18next';
import { showErrorToast } from '@/core/feedback/toasts';

/** A file without lines would say that there was nothing, where the report could not be read. */
export function saveWhenRead(data: unknown, save: () => void): void {
  if (data === undefined) showErrorToast(i18next.t('records.notLoaded'));
  else save();
}
