/*
 * Asks before a transfer, carries it out, and reports how it went. The question is built from the
 * work on the screen, while the request names just the two users, so the counts in the success
 * toast are taken from the reply and may differ from those asked about. `onDone` follows a success
 * only, which leaves the caller's choices alone after a refusal.
 */
import { useTranslation } from 'react-i18next';
import { transferUserAssignments } from '@/core/api/userService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { logFailure } from '@/core/log/logFailure';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskAssignmentStatus } from '@/core/types/taskAssignmentStatus';

type User = OptionItem<number>;

/** Moves the shown work after a question that names the users and the counts. */
export function useTransfer(onDone: () => Promise<unknown>) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();

  const move = async (from: User, to: User) => {
    try {
      const body = (await transferUserAssignments(from.value, to.value))?.data;
      if (!succeeded(body)) {
        // Returns before `onDone`, so the same transfer can be tried again at once.
        return showErrorToast(body?.errorMessage || 'Transfer failed. Please try again.');
      }
      const taskCount = body?.transferredTasks;
      showSuccessToast(t('tasks.transferSuccess', { taskCount, scheduleCount: body?.transferredSchedules }));
      await onDone();
    } catch (error) {
      logFailure('Transfer failed:', error);
      showErrorToast('Transfer failed. Please try again.');
    }
  };

  const transfer = async (from: User, to: User, { tasks = [], schedules = [] }: TaskAssignmentStatus) => {
    const isConfirmed = await confirmDialog({
      title: t('tasks.transferConfirmTitle'),
      icon: 'warning',
      html: t('tasks.transferConfirmHtml', {
        taskCount: tasks.length,
        scheduleCount: schedules.length,
        fromUser: from.label,
        toUser: to.label,
        // The message is markup, the names are not.
        interpolation: { escapeValue: true },
      }),
      confirmText: t('tasks.transfer'),
      cancelText: t('common.cancel'),
      accent: true,
    });
    // The question stays outside `run`, which gets only the request and the reading after it. A
    // cancelled question sends nothing.
    if (isConfirmed) await run(() => move(from, to));
  };
  return {
    isTransferring: busy,
    transfer: (...chosen: Parameters<typeof transfer>) => void transfer(...chosen),
  };
}
