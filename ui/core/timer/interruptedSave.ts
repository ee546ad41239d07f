import i18next from 'i18next';
import { getTimesheet, isSameEntry } from '../api/timesheetService';
import { showInfoToast } from '../feedback/toasts';
import { readJson } from '../state/readJson';
import type { NewTimesheetEntry } from '../types/timesheetEntry';
import { removeTimer, timerId } from './taskTimerStore';

const SENT_KEY = 'kestrova.timer.sent';
const SECOND_LOOK_MS = 5000;

interface SentEntry {
  timer: string | undefined;
  entry: NewTimesheetEntry;
}

/** An entry that was on its way when the page was reloaded: whether it arrived is not known. */
let interrupted = readJson<SentEntry>(sessionStorage, SENT_KEY);

export function noteSending(entry: NewTimesheetEntry): void {
  sessionStorage.setItem(SENT_KEY, JSON.stringify({ timer: timerId(), entry }));
}

export const noteAnswered = (): void => sessionStorage.removeItem(SENT_KEY);

async function hasArrived({ entry }: SentEntry): Promise<boolean> {
  const reply = await getTimesheet(entry.taskId);
  return (reply?.data ?? []).some((known) => isSameEntry(known, entry));
}

/** Drops the timer whose time was stored although the reload kept the answer from this page. */
export async function settleInterruptedSave(): Promise<void> {
  const sent = interrupted;
  interrupted = null;
  if (!sent) return;
  noteAnswered();
  let arrived = await hasArrived(sent);
  if (!arrived) {
    await new Promise((resolve) => setTimeout(resolve, SECOND_LOOK_MS));
    arrived = await hasArrived(sent);
  }
  if (!arrived || !sent.timer || sent.timer !== timerId()) return;
  removeTimer();
  showInfoToast(i18next.t('records.timeWasLogged'));
}
