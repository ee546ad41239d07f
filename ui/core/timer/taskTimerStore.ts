import { steadyNow } from './steadyNow';
import { getUserId } from '../session/loginStore';
import { takeNotes, writeNote } from '../session/windowNotes';
import { readJson } from '../state/readJson';
import type { TaskTimerState } from '../types/taskTimerState';
import { isEnded, markEnded, onMessage, onTimerEnded, tell } from './timerTabs';
import { pausedAt, resumedAt } from './timerMath';

export const TIMER_KEY = 'timerData';
const TIMER_EVENT = 'taskTimerChanged';
const ORIGIN_KEY = 'kestrova.timer.origin';

/** Whose timer it is, and which one: windows that measure the same work share its id. */
interface TimerOrigin {
  id: string;
  userId?: number;
}

/** While its time is being logged, the timer belongs to this window alone. */
let claimed = false;

const readOrigin = () => readJson<TimerOrigin>(sessionStorage, ORIGIN_KEY);

/** Which timer the window holds. */
export const timerId = (): string | undefined => (readTimer() ? readOrigin()?.id : undefined);

const isTimer = (value: TaskTimerState | null): value is TaskTimerState =>
  typeof value?.taskId === 'number' && !Number.isNaN(Date.parse(value.startTime));

function forget(): void {
  sessionStorage.removeItem(TIMER_KEY);
  sessionStorage.removeItem(ORIGIN_KEY);
}

const announce = () => window.dispatchEvent(new Event(TIMER_EVENT));

function keep(timer: TaskTimerState, origin: TimerOrigin): void {
  sessionStorage.setItem(TIMER_KEY, JSON.stringify(timer));
  sessionStorage.setItem(ORIGIN_KEY, JSON.stringify(origin));
  announce();
}

/** The window's timer. One that was logged in another window is dropped. */
export function readTimer(): TaskTimerState | undefined {
  const timer = readJson<TaskTimerState>(sessionStorage, TIMER_KEY);
  if (!isTimer(timer)) return undefined;
  const origin = readOrigin();
  if (!origin || !isEnded(origin.id)) return timer;
  forget();
  return undefined;
}

/** Puts a new timer in place of what was stored. */
export function beginTimer(timer: TaskTimerState): void {
  const origin = { id: crypto.randomUUID(), userId: getUserId() };
  claimed = false;
  keep(timer, origin);
  tell({ kind: 'started', ...origin, taskId: timer.taskId });
}

/** Stores the window's timer after a pause or a resume. */
export function changeTimer(timer: TaskTimerState): void {
  const origin = readOrigin() ?? { id: crypto.randomUUID(), userId: getUserId() };
  keep(timer, origin);
  tell({ kind: 'changed', id: origin.id, timer });
}

/** Called when the time is about to be logged here: other windows that measure it let go of it. */
export function claimTimer(): void {
  const timer = readTimer();
  const origin = readOrigin();
  claimed = true;
  // Should the session or the window end before it is logged, it comes back as it was stopped.
  if (timer) sessionStorage.setItem(TIMER_KEY, JSON.stringify(stopped(timer)));
  sessionStorage.setItem(ORIGIN_KEY, JSON.stringify({ id: crypto.randomUUID(), userId: getUserId() }));
  if (origin) markEnded(origin.id);
  noteTimers();
}

/** Safe to call twice. */
export function removeTimer(): void {
  claimed = false;
  forget();
  announce();
}

interface WaitingTimer {
  timer: TaskTimerState;
  origin?: TimerOrigin;
}

const waitingKey = (userId: string) => `kestrova.timer.of.${userId}`;

const stopped = (timer: TaskTimerState): TaskTimerState =>
  timer.pauseTime ? timer : pausedAt(timer, steadyNow());

/** Puts the timer of the user before aside, paused, until they sign in again, and takes up the one of who comes. */
export function handTimerOver(from: string, to: string): void {
  const timer = readTimer();
  if (timer)
    sessionStorage.setItem(waitingKey(from), JSON.stringify({ timer: stopped(timer), origin: readOrigin() }));
  removeTimer();
  const waiting = readJson<WaitingTimer>(sessionStorage, waitingKey(to));
  sessionStorage.removeItem(waitingKey(to));
  if (!waiting || !isTimer(waiting.timer)) return;
  keep(waiting.timer, waiting.origin ?? { id: crypto.randomUUID(), userId: Number(to) });
}

/** What the timer had measured when its window ended; the next window offers it, paused, to its owner. */
const closedNote = (userId: number | string) => `kestrova.timer.closed.${userId}`;
const NOTED_EVERY_MS = 30_000;

export function takeClosedTimer(userId: number): void {
  // After a reload the timer is still here, and runs on.
  let here = timerId();
  takeNotes<WaitingTimer>(closedNote(userId), ({ timer, origin }) => {
    if (!isTimer(timer) || (origin && (isEnded(origin.id) || origin.id === here))) return true;
    // A window has one timer; that of another one that was closed waits until one is free.
    if (here) return false;
    keep(timer, origin ?? { id: crypto.randomUUID(), userId });
    here = timerId();
    return true;
  });
}

/** Whose timers are written down. */
let noted: string[] = [];

function noteTimers(isClosing = false): void {
  const timers = new Map<string, WaitingTimer>();
  for (const key of Object.keys(sessionStorage).filter((name) => name.startsWith(waitingKey('')))) {
    const waiting = readJson<WaitingTimer>(sessionStorage, key);
    if (waiting && isTimer(waiting.timer)) timers.set(key.slice(waitingKey('').length), waiting);
  }
  const timer = readTimer();
  const origin = readOrigin();
  if (timer && origin?.userId) timers.set(String(origin.userId), { timer, origin });

  noted.filter((userId) => !timers.has(userId)).forEach((userId) => writeNote(closedNote(userId), undefined));
  noted = [...timers.keys()];
  for (const [userId, { timer: running, origin: from }] of timers) {
    writeNote(closedNote(userId), JSON.stringify({ timer: stopped(running), origin: from }), isClosing);
  }
}

window.addEventListener('pagehide', () => noteTimers(true));
window.addEventListener(TIMER_EVENT, () => noteTimers());
// A crash costs no more than the time since then.
setInterval(noteTimers, NOTED_EVERY_MS);

export function onTimerChange(listener: () => void): () => void {
  window.addEventListener(TIMER_EVENT, listener);
  return () => window.removeEventListener(TIMER_EVENT, listener);
}

onTimerEnded(announce);

onMessage((message) => {
  const timer = readTimer();
  const origin = readOrigin();
  if (!timer || !origin || claimed) return;
  if (message.kind === 'started') {
    // The same work begun in a second window goes on with the time that is measured here.
    const isSameWork =
      origin.id !== message.id && origin.userId === message.userId && timer.taskId === message.taskId;
    if (!isSameWork) return;
    const running = timer.pauseTime ? resumedAt(timer, steadyNow()) : timer;
    if (running !== timer) changeTimer(running);
    tell({ kind: 'joined', newId: message.id, id: origin.id, timer: running });
  } else if (message.kind === 'joined' && origin.id === message.newId) {
    keep(message.timer, { ...origin, id: message.id });
  } else if (message.kind === 'changed' && origin.id === message.id) {
    keep(message.timer, origin);
  }
});
