/*
 * Asks before the tasks of a run are deleted, sends the deletion and tells how it went. The
 * function it returns gives back no promise: the user learns the outcome from a toast or an error
 * message, and the caller from onDeleted, which is called only after an accepted reply.
 */
import { useTranslation } from 'react-i18next';
import { wasAccepted } from '@/core/api/replyBodies';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { TaskScheduleRunLog } from '@/core/types/taskSchedule';
import { deleteTaskSchedulerRunLogTasks } from '../taskSchedulerService';
import { countTasksLeft } from './runOutcome';

/** Gives the step that takes back what a run has made, after a question. */
export function useDeleteRunTasks(run: TaskScheduleRunLog, onDeleted: () => void) {
  const { t } = useTranslation();
  const { run: once } = useOneAtATime();
  return () =>
    void once(async () => {
      // The question counts only what is left: with 5 tasks made and 2 already deleted it speaks
      // of 3.
      const isSure = await confirmDialog({
        title: t('scheduler.deleteTasksTitle'),
        text: t('scheduler.deleteTasksWarning', { taskCount: countTasksLeft(run) }),
        icon: 'warning',
        danger: true,
        confirmText: t('scheduler.deleteTasksConfirm'),
        cancelText: t('common.cancel'),
      });
      if (!isSure) return;
      const reply = await deleteTaskSchedulerRunLogTasks(run.id);
      if (!wasAccepted(reply)) {
        // Without a reply both texts are undefined, and an empty errorMessage gives way to error
        // because of the ||.
        const { errorMessage, error } = reply?.data ?? {};
        return showErrorMessages(errorMessage || error, t('scheduler.deleteTasksError'));
      }
      showSuccessToast(t('scheduler.deleteTasksSuccess'));
      onDeleted();
    });
}
