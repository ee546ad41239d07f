import { useEffect, useEffectEvent, useRef } from 'react';
import { toLocalDate } from '../format/dates';
import { useToday } from './useToday';

/** By then a server has done its night's work, such as the tasks of recurring work. */
const NIGHT_MS = 10 * 60_000;
/** What people do first when they come back; a press would find the rows elsewhere by the time it ends. */
const RETURNS = ['pointermove', 'keydown'];

/**
 * For lists that the server words by the day, as "due today": left open overnight they would speak of yesterday. They
 * are read when the new day begins, and once more for whoever comes to work on it.
 */
export function useOnNewDay(act: () => unknown): void {
  const today = useToday();
  const known = useRef(today);
  const onNewDay = useEffectEvent(() => void act());
  useEffect(() => {
    if (known.current === today) return;
    known.current = today;
    onNewDay();
    const nightEnd = toLocalDate(today)!.getTime() + NIGHT_MS;
    // A computer that slept through it has read the whole night's work just now.
    if (Date.now() >= nightEnd) return;
    const onReturn = () => {
      if (Date.now() < nightEnd) return;
      stop();
      onNewDay();
    };
    const stop = () => RETURNS.forEach((name) => window.removeEventListener(name, onReturn));
    RETURNS.forEach((name) => window.addEventListener(name, onReturn, { passive: true }));
    return stop;
  }, [today]);
}
