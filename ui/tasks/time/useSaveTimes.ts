import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { logEvent } from '@/core/analytics/pageAnalytics';
import { wasAccepted } from '@/core/api/replyBodies';
import { saveBulkTimesheets, saveTimesheet } from '@/core/api/timesheetService';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import { timeEntryOf, typedMinutes } from './timeEntry';
import { sendTimes, typedTimes } from './typedTimes';

/** Tells why the server did not take the times. */
async function post(save: () => ReturnType<typeof saveTimesheet>, fallback: string): Promise<boolean> {
  try {
    const reply = await save();
    if (wasAccepted(reply)) return true;
    showErrorMessages(reply?.data?.errorMessage || reply?.data?.error, fallback);
  } catch (error) {
    logFailure('Saving time failed:', error);
    showErrorMessages(fallback);
  }
  return false;
}

/** Saves the time typed beside one task, or beside all of them. `reload` reads the tasks again. */
export function useSaveTimes(reload: () => Promise<unknown>) {
  const { t } = useTranslation();

  const save = useCallback(
    async (tasks: readonly MyActiveTask[], isBulk: boolean) => {
      const [{ taskId: only } = {}] = tasks;
      if (goToWrongDay(isBulk ? '.my-task' : `[data-task="${only}"]`)) return;
      const times = tasks.flatMap(({ taskId }) => typedTimes().get(taskId) ?? []);
      const wanted = times.filter((time) => !time.isSending && typedMinutes(time) !== 0);
      if (wanted.length === 0) return;
      const wrong = wanted.find((time) => typedMinutes(time) === undefined);
      if (wrong) {
        showWarningToast(t('records.wholeHours', { id: wrong.task.taskId }));
        return;
      }
      const entries = wanted.map(timeEntryOf);
      const ids = wanted.map(({ requestId }) => requestId);
      const save = () => (isBulk ? saveBulkTimesheets(entries, ids) : saveTimesheet(entries[0]!, ids[0]!));
      const taskIds = wanted.map(({ task }) => task.taskId);
      if (!(await sendTimes(taskIds, () => post(save, t('myTask.saveErrorToast'))))) return;
      await reload();
      showSuccessToast(t(isBulk ? 'myTask.allSuccessToast' : 'myTask.saveSuccessToast'));
      const amount = isBulk ? wanted.length : 'single';
      logEvent('Task', 'Bulk Timesheets', `Saved ${amount} timesheets for company ${getUserCompanyId()}`);
    },
    [reload, t],
  );
  return {
    saveOne: useCallback((task: MyActiveTask) => void save([task], false), [save]),
    saveAll: useCallback((tasks: readonly MyActiveTask[]) => void save(tasks, true), [save]),
  };
}
