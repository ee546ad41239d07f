import i18next from 'i18next';
import { isRecorded, saveBulkTimesheets, saveTimesheet, sendingOf } from '@/core/api/timesheetService';
import { wasAccepted } from '@/core/api/replyBodies';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { Unclear, type Sent } from '@/core/http/findSent';
import { saveEntry } from '@/core/http/unanswered';
import { mapOfUser } from '@/core/session/mapOfUser';
import type { NewTimesheetEntry } from '@/core/types/timesheetEntry';

/** By task, what was sent without an answer: it may come again alone, or together with others. */
const unanswered = mapOfUser<number, Sent>('timesSent');

export const forgetSentTime = (taskId: number): void => void unanswered().delete(taskId);

type Reply = { data: ApiEnvelope | undefined } | undefined;

const refusal = (errorMessage: string): Reply => ({ data: { success: false, errorMessage } });

/** Records the entries, at most one of each task, but for those that have arrived before. */
export async function saveEntriesOnce(
  entries: readonly NewTimesheetEntry[],
  isBulk: boolean,
): Promise<Reply> {
  const mine = unanswered();
  const left: NewTimesheetEntry[] = [];
  for (const entry of entries) {
    const sent = mine.get(entry.taskId);
    try {
      const isThere = sent ? await isRecorded(entry, sent) : false;
      if (isThere === undefined) return refusal(i18next.t('records.maybeStored'));
      if (!isThere && sent?.content && (await isRecorded(JSON.parse(sent.content), sent))) {
        mine.delete(entry.taskId);
        return refusal(i18next.t('records.earlierStored'));
      }
      if (!isThere) left.push(entry);
    } catch (error) {
      if (!(error instanceof Unclear)) throw error;
      // The user looks, and the next press sends it.
      mine.delete(entry.taskId);
      return refusal(i18next.t('records.maybeThere'));
    }
  }
  // Noted before they leave: the page may end before the answer is there.
  left.forEach((entry) => mine.set(entry.taskId, sendingOf(entry)));
  const send = (): Promise<Reply> => (isBulk ? saveBulkTimesheets(left) : saveTimesheet(left[0]!));
  const reply: Reply =
    left.length > 0 ? await saveEntry({ unanswered: [] }, send) : { data: { success: true } };
  if (reply?.data?.isInDoubt) return reply;
  const answered = wasAccepted(reply) ? entries : left;
  answered.forEach(({ taskId }) => mine.delete(taskId));
  return reply;
}
