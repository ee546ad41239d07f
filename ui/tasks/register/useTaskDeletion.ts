/*
 * Gives the caller a function that asks for consent, deletes the task, reports the outcome by
 * toast and then calls onDeleted. The whole course, including the open dialog, runs inside run,
 * which also gets the task id.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { deleteTask } from '@/core/api/taskService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';

/** Deletes a task once the user has agreed. */
export function useTaskDeletion(onDeleted: () => void) {
  const { t } = useTranslation();
  const { run } = useOneAtATime();
  // Stays the same function as long as onDeleted does, so callers should pass a stable callback if
  // memoized rows receive it.
  return useCallback(
    (taskId: number) =>
      void run(async () => {
        const isAgreed = await confirmDialog({
          title: t('tasks.deleteTitle'),
          confirmText: t('tasks.confirmButtonText'),
          icon: 'warning',
          danger: true,
        });
        if (!isAgreed) return;
        const reply = await deleteTask(taskId);
        // The server's own words come first; a missing or empty error falls back to the translated
        // text. Returning here keeps onDeleted for real deletions.
        if (!succeeded(reply?.data)) return showErrorToast(reply?.data?.error || t('tasks.deleteErrorToast'));
        showSuccessToast(t('tasks.deleteSuccessToast'));
        onDeleted();
      }, taskId),
    [run, t, onDeleted],
  );
}
