/*
 * Gives a screen one function that deletes a time entry. Permission is checked first, then the
 * user is asked, then the server is called, and `onRemoved` runs only after the server has agreed.
 * The outcome reaches the user as toasts, and the caller gets no promise to wait for.
 */
import { useTranslation } from 'react-i18next';
import { deleteTimesheet } from '@/core/api/timesheetService';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import { mayRemoveTimeEntry } from '@/core/timer/mayRemoveTimeEntry';

/** Removes a time entry after a question; `onRemoved` takes it off the screen. */
export function useRemoveTimeSheet(onRemoved: (id: number) => void) {
  const { t } = useTranslation();
  const { run } = useOneAtATime();

  const remove = async (id: number, userId: number) => {
    if (!mayRemoveTimeEntry(userId)) return showWarningToast(t('timeSheet.permissionWarningToast'));
    const title = t('timeSheet.deleteTitle');
    if (!(await confirmDialog({ title, icon: 'warning', confirmText: 'Delete', danger: true }))) return;
    try {
      const reply = await deleteTimesheet(id);
      if (!succeeded(reply?.data)) {
        // A refusal comes as an ordinary reply, so it ends here and not in the catch. An empty
        // `error` gives way to the translated text.
        return showErrorToast(reply?.data?.error || t('timeSheet.deleteErrorToast'));
      }
      onRemoved(id);
      showSuccessToast(t('timeSheet.deleteSuccessToast'));
    } catch (error) {
      logFailure('Removing a time entry failed:', error);
      showErrorToast(t('timeSheet.deleteTimesheetErrorToast'));
    }
  };
  return (id: number, userId: number) => void run(() => remove(id, userId), id);
}
