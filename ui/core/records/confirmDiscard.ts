import i18next from 'i18next';
import { confirmDialog } from '../feedback/dialogs';

/** Asks before entries are thrown away. */
export const confirmDiscard = (): Promise<boolean> =>
  confirmDialog({
    title: i18next.t('records.discardTitle'),
    text: i18next.t('records.discardText'),
    confirmText: i18next.t('records.discard'),
    cancelText: i18next.t('records.keepEditing'),
    danger: true,
  });
