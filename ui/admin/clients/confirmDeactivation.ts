/*
 * Asks whether a client should really be deactivated; callers go on only when it resolves to true.
 */
import i18next from 'i18next';
import { confirmDialog } from '@/core/feedback/dialogs';

/**
 * Uses the global i18next because it is no component and cannot call a hook; the texts are looked
 * up at each call.
 */
export const confirmDeactivation = (): Promise<boolean> =>
  confirmDialog({
    title: i18next.t('clients.deactivateTitle'),
    text: i18next.t('clients.deactivateText'),
    icon: 'warning',
    confirmText: i18next.t('clients.deactivateConfirm'),
    cancelText: i18next.t('common.cancel'),
  });
