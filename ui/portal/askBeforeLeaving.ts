import i18next from 'i18next';
import type { LeavingQuestion } from '@/core/desktop/portalView';
import { confirmDialog } from '@/core/feedback/dialogs';
import { confirmDiscard } from '@/core/records/confirmDiscard';

/** What a browser asks before it reloads or leaves a page. */
export async function askBeforeLeaving({ sendsAgain, answer }: LeavingQuestion): Promise<void> {
  const confirmResend = () =>
    confirmDialog({
      title: i18next.t('gstPortal.resendTitle'),
      text: i18next.t('gstPortal.resendText'),
      confirmText: i18next.t('gstPortal.reload'),
      danger: true,
    });
  answer(await (sendsAgain ? confirmResend() : confirmDiscard()));
}
