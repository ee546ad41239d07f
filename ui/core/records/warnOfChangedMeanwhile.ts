import i18next from 'i18next';
import { showWarningToast } from '../feedback/toasts';
import { displayLocale } from '../format/displayLocale';
import { noteShownReasons } from '../http/showErrorMessages';

/** For a save that is held back once: someone else has rewritten these fields, and the next save replaces them. */
export function warnOfChangedMeanwhile(labels: readonly string[]): void {
  const texts = new Intl.ListFormat(displayLocale()).format(labels.map((label) => label.toLowerCase()));
  showWarningToast(i18next.t('records.changedMeanwhile', { texts }));
  noteShownReasons();
}
