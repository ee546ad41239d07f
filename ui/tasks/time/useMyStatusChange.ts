import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { updateTask } from '@/core/api/taskService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { logFailure } from '@/core/log/logFailure';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import { useStatusConstraintPrompt } from '@/tasks/constraints/useStatusConstraintPrompt';
import { showTaskErrors } from '@/tasks/errors/showTaskErrors';
import { typedTimes } from './typedTimes';

/** Changes the status of a task, asking for the values that the new status needs. */
export function useMyStatusChange(reload: () => Promise<unknown>) {
  const { t } = useTranslation();
  const { handleFailure, prompt } = useStatusConstraintPrompt(t('statusConstraint.moveErrorToast'));

  const changeStatus = useCallback(
    async ({ taskId: id, title }: MyActiveTask, status: number) => {
      const finish = async () => {
        // A task that leaves the list shows the status for which it left.
        typedTimes.fillIn(id, (time) => ({ ...time, task: { ...time.task, status } }));
        await reload();
        showSuccessToast(t('myTask.statusUpdateSuccessToast'));
      };
      try {
        const reply = await updateTask({ id, status });
        if (succeeded(reply?.data)) return await finish();
        const isAsked = handleFailure(
          reply,
          id,
          (constraintValues) => updateTask({ id, status, constraintValues }),
          () => void finish(),
          title,
        );
        if (isAsked) return;
        showTaskErrors(reply?.data?.errorMessage, t('myTask.statusUpdateErrorToast'));
        // It may have been deleted, or moved by someone else.
        await reload();
      } catch (error) {
        logFailure('Status change failed:', error);
        showErrorToast(t('myTask.statusUpdateErrorToast'));
      }
    },
    [handleFailure, reload, t],
  );
  return { changeStatus, prompt };
}
