/*
 * Gives components the stored timer and its elapsed seconds, drawn anew when the timer changes and
 * each second while it runs.
 */
import { steadyNow } from './steadyNow';
import { useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';
import type { TaskTimerState } from '../types/taskTimerState';
import { onTimerChange, readTimer } from './taskTimerStore';
import { elapsedSeconds } from './timerMath';

/** Text, so that an unchanged timer draws nothing anew. */
const snapshot = () => JSON.stringify(readTimer() ?? null);

/** The window's timer, wherever it is changed. */
export function useStoredTimer(): TaskTimerState | undefined {
  const text = useSyncExternalStore(onTimerChange, snapshot);
  // The same text gives the same object, so a redraw does not restart the interval that depends on
  // it.
  return useMemo(() => JSON.parse(text) ?? undefined, [text]);
}

export function useElapsedSeconds(timer: TaskTimerState | undefined): number {
  const [now, setNow] = useState(Date.now);
  useLayoutEffect(() => {
    // Sets the time before the paint, since `now` stood still during a pause.
    setNow(steadyNow());
    if (!timer || timer.pauseTime) return;
    const tick = setInterval(() => setNow(steadyNow()), 1000);
    return () => clearInterval(tick);
  }, [timer]);
  return timer ? elapsedSeconds(timer, now) : 0;
}
