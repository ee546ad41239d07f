import i18next from 'i18next';
import { sendingOf, wasRecorded } from '../api/timesheetService';
import { showInfoToast } from '../feedback/toasts';
import type { Sent } from '../http/findSent';
import { mapOfUser } from '../session/mapOfUser';
import type { NewTimesheetEntry } from '../types/timesheetEntry';
import { forgetMeasuredEntry } from './begunEntries';
import { removeTimer, timerId } from './taskTimerStore';

const SECOND_LOOK_MS = 5000;

interface SentEntry {
  timer: string | undefined;
  entry: NewTimesheetEntry;
  sent: Sent;
}

/** What is on its way. When the window ends meanwhile, the next one doesn't know whether it arrived. */
const underWay = mapOfUser<'timer', SentEntry>('timerSent');
let isOfThisPage = false;

export function noteSending(entry: NewTimesheetEntry): void {
  isOfThisPage = true;
  underWay().set('timer', { timer: timerId(), entry, sent: sendingOf(entry) });
}

export const noteAnswered = (): void => void underWay().delete('timer');

/** Drops the timer whose time was stored although the window ended before the answer came. */
export async function settleInterruptedSave(): Promise<void> {
  const sent = isOfThisPage ? undefined : underWay().get('timer');
  if (!sent) return;
  noteAnswered();
  let arrived = await wasRecorded(sent.entry, sent.sent);
  if (!arrived) {
    await new Promise((resolve) => setTimeout(resolve, SECOND_LOOK_MS));
    arrived = await wasRecorded(sent.entry, sent.sent);
  }
  if (!arrived || !sent.timer || sent.timer !== timerId()) return;
  removeTimer();
  forgetMeasuredEntry(sent.entry.taskId);
  showInfoToast(i18next.t('records.timeWasLogged'));
}
