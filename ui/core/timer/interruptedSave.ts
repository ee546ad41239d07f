import i18next from 'i18next';
import { sendingOf, wasRecorded } from '../api/timesheetService';
import { showInfoToast } from '../feedback/toasts';
import type { Sent } from '../http/findSent';
import { readJson } from '../state/readJson';
import type { NewTimesheetEntry } from '../types/timesheetEntry';
import { removeTimer, timerId } from './taskTimerStore';

const SENT_KEY = 'kestrova.timer.sent';
const SECOND_LOOK_MS = 5000;

interface SentEntry {
  timer: string | undefined;
  entry: NewTimesheetEntry;
  sent: Sent;
}

/** An entry that was on its way when the page was reloaded: whether it arrived is not known. */
let interrupted = readJson<SentEntry>(sessionStorage, SENT_KEY);

export function noteSending(entry: NewTimesheetEntry): void {
  sessionStorage.setItem(SENT_KEY, JSON.stringify({ timer: timerId(), entry, sent: sendingOf(entry) }));
}

export const noteAnswered = (): void => sessionStorage.removeItem(SENT_KEY);

/** Drops the timer whose time was stored although the reload kept the answer from this page. */
export async function settleInterruptedSave(): Promise<void> {
  const sent = interrupted;
  interrupted = null;
  if (!sent) return;
  noteAnswered();
  let arrived = await wasRecorded(sent.entry, sent.sent);
  if (!arrived) {
    await new Promise((resolve) => setTimeout(resolve, SECOND_LOOK_MS));
    arrived = await wasRecorded(sent.entry, sent.sent);
  }
  if (!arrived || !sent.timer || sent.timer !== timerId()) return;
  removeTimer();
  showInfoToast(i18next.t('records.timeWasLogged'));
}
