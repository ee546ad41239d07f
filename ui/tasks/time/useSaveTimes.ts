/*
 * Sends the times typed beside tasks to the server, either for one task or for all of them in a
 * single request. The typed rows live in the shared `typedTimes` store: a save picks its rows from
 * there, checks them, sends them, and gives the store one outcome for each row. After that the
 * tasks are read again, and success is told only if none of the sent tasks still has a typed row.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { logEvent } from '@/core/analytics/pageAnalytics';
import { wasAccepted } from '@/core/api/replyBodies';
import { saveBulkTimesheets, saveTimesheet } from '@/core/api/timesheetService';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { isUnanswered } from '@/core/http/requestIds';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { over } from '@/core/records/draft';
import type { RowOutcome } from '@/core/records/rowDrafts';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import { timeEntryOf, typedMinutes, typedTimes, type TimeRow, type TypedTime } from './typedTimes';

type Reply = Awaited<ReturnType<typeof saveTimesheet>>;

/** Tells why the server did not take the times. */
async function post(save: () => Promise<Reply>, fallback: string): Promise<Reply> {
  // The handler yields undefined, so a failed request does not reject here, and each row waiting
  // for the reply still gets an outcome.
  const reply = await save().catch((error: unknown) => void logFailure('Saving time failed:', error));
  if (reply && wasAccepted(reply)) return reply;
  showErrorMessages(reply?.data?.errorMessage || reply?.data?.error, fallback);
  return reply ?? undefined;
}

/**
 * Accepted, the draft laid over the record is what is known. Refused, the old record still holds.
 * Unanswered, nothing is known, as the server may or may not have stored the time.
 */
function outcomeOf(reply: Reply, { record, draft }: TimeRow): RowOutcome<TypedTime> {
  if (wasAccepted(reply)) return { isStored: true, known: over(record, draft) };
  return { isStored: false, known: isUnanswered(reply) ? undefined : record };
}

/** Saves the time typed beside one task, or beside all of them. `reload` reads the tasks again. */
export function useSaveTimes(reload: () => Promise<unknown>) {
  const { t } = useTranslation();

  const save = useCallback(
    async (tasks: readonly MyActiveTask[], isBulk: boolean) => {
      const [{ taskId: only } = {}] = tasks;
      if (goToWrongDay(isBulk ? '.my-task' : `[data-task="${only}"]`)) return;
      const { typed, saving } = typedTimes.get();
      // Tasks with a save under way are passed over, so the same time is not sent twice.
      const rows = tasks.flatMap(({ taskId }) => (saving.has(taskId) ? [] : (typed.get(taskId) ?? [])));
      const minutesOf = ({ record, draft }: TimeRow) => typedMinutes(over(record, draft));
      // Only an exact 0 drops out; undefined stays in for the check below. With rows of 0, 90 and
      // undefined minutes, two are wanted, and the undefined one stops the whole save, the 90
      // included.
      const wanted = rows.filter((row) => minutesOf(row) !== 0);
      if (wanted.length === 0) return;
      const wrong = wanted.find((row) => minutesOf(row) === undefined);
      if (wrong) {
        showWarningToast(t('records.wholeHours', { id: wrong.record.task.taskId }));
        return;
      }
      const send = () => {
        // Taken from `wanted` in its order, so each id stands at the place of its entry.
        const ids = wanted.map(({ requestId }) => requestId);
        if (isBulk) return saveBulkTimesheets(wanted.map(timeEntryOf), ids);
        return saveTimesheet(timeEntryOf(wanted[0]!), ids[0]!);
      };
      // Started once, outside `store`: all rows await this one promise, where a call inside
      // `store` would send the request again for each row.
      const reply = post(send, t('myTask.saveErrorToast'));
      const store = async (row: TimeRow) => outcomeOf(await reply, row);
      await Promise.all(wanted.map(({ record }) => typedTimes.send(record.task.taskId, store)));
      const left = typedTimes.get().typed;
      // Without an answer the time may be there, too.
      await reload();
      // One task still holding a typed row is enough to keep back the success toast.
      if (wanted.some(({ record }) => left.has(record.task.taskId))) return;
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
