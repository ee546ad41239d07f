import { readJson } from '../state/readJson';
import type { TaskTimerState } from '../types/taskTimerState';

/** What windows of one browser tell each other, so that the same work is measured and logged once. */
export type TimerMessage =
  | { kind: 'started'; id: string; userId?: number; taskId: number }
  | { kind: 'joined'; newId: string; id: string; timer: TaskTimerState }
  | { kind: 'changed'; id: string; timer: TaskTimerState };

const ENDED_KEY = 'kestrova.timer.ended';
const ENDED_KEPT = 50;

const channel = typeof BroadcastChannel === 'undefined' ? undefined : new BroadcastChannel('kestrova.timer');

export const tell = (message: TimerMessage): void => channel?.postMessage(message);

export function onMessage(listener: (message: TimerMessage) => void): void {
  channel?.addEventListener('message', (event) => listener((event as MessageEvent<TimerMessage>).data));
}

function readEnded(): string[] {
  const ids = readJson(localStorage, ENDED_KEY);
  return Array.isArray(ids) ? ids : [];
}

/** Stored, since a window that sleeps or is reloaded misses messages. */
export function markEnded(id: string): void {
  try {
    localStorage.setItem(ENDED_KEY, JSON.stringify([...readEnded(), id].slice(-ENDED_KEPT)));
  } catch {
    // Without storage only this window knows.
  }
}

export const isEnded = (id: string): boolean => readEnded().includes(id);

export function onTimerEnded(listener: () => void): void {
  window.addEventListener('storage', (event) => {
    if (event.key === ENDED_KEY) listener();
  });
}
