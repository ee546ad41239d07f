import i18next from 'i18next';
import { getTimesheet, saveTimesheet } from '../api/timesheetService';
import { showInfoToast } from '../feedback/toasts';
import { succeeded } from '../http/apiEnvelope';
import { areIdsRemembered } from '../http/requestIds';
import { mapOfUser } from '../session/mapOfUser';
import type { NewTimesheetEntry } from '../types/timesheetEntry';
import { forgetMeasuredEntry } from './begunEntries';
import { removeTimer, timerId } from './taskTimerStore';

interface SentEntry {
  timer: string | undefined;
  entry: NewTimesheetEntry;
  requestId: string;
}

/** What is on its way. When the window ends meanwhile, the next one doesn't know whether it arrived. */
const underWay = mapOfUser<'timer', SentEntry>('timerSent');
let isOfThisPage = false;

export function noteSending(entry: NewTimesheetEntry, requestId: string): void {
  isOfThisPage = true;
  underWay().set('timer', { timer: timerId(), entry, requestId });
}

export const noteAnswered = (): void => void underWay().delete('timer');

/** Sends the time of a timer again whose window ended before the answer came, and drops the timer. */
export async function settleInterruptedSave(): Promise<void> {
  const sent = isOfThisPage ? undefined : underWay().get('timer');
  if (!sent?.timer || sent.timer !== timerId()) return;
  // A new page has heard nothing yet of the server, which may not know the entry again.
  if (!areIdsRemembered()) await getTimesheet(sent.entry.taskId);
  if (!areIdsRemembered()) return;
  const reply = (await saveTimesheet(sent.entry, sent.requestId))?.data;
  if (reply?.isInDoubt) return;
  noteAnswered();
  if (!succeeded(reply) || sent.timer !== timerId()) return;
  removeTimer();
  forgetMeasuredEntry(sent.entry.taskId);
  showInfoToast(i18next.t('records.timeWasLogged'));
}
