/*
 * Holds back saving until scheduling pauses: each schedule replaces the pending value and restarts
 * the timer, and flush hands over the last one.
 */
import { useCallback, useEffect, useRef } from 'react';

export const AUTO_SAVE_DEBOUNCE_MS = 800;

/** Saves the last scheduled value after a pause, at a flush, and when the owner goes away. */
export function useDebouncedSave<T>(save: (value: T) => unknown, delay = AUTO_SAVE_DEBOUNCE_MS) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const pending = useRef<{ value: T }>(undefined);
  const newestSave = useRef(save);
  useEffect(() => {
    newestSave.current = save;
  });

  const flush = useCallback(() => {
    clearTimeout(timer.current);
    const scheduled = pending.current;
    // Emptied before saving, so a second flush, such as the one at unmount, finds nothing to save
    // again.
    pending.current = undefined;
    if (scheduled) void newestSave.current(scheduled.value);
  }, []);
  const schedule = useCallback(
    (value: T) => {
      pending.current = { value };
      clearTimeout(timer.current);
      timer.current = setTimeout(flush, delay);
    },
    [flush, delay],
  );
  // Flush never changes identity, so this cleanup runs at unmount and not between renders.
  useEffect(() => flush, [flush]);
  return { schedule, flush };
}
