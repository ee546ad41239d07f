import { useCallback, useEffect, useRef } from 'react';

/**
 * The card that had the focus is gone with its old column; the keyboard goes on from the new one. Gives the
 * function that names the card being moved; `items` are those of the board, new after each read.
 */
export function useFocusOnMoved(noun: string, items: unknown): (id: number) => void {
  const lastMoved = useRef<number>(undefined);
  useEffect(() => {
    if (lastMoved.current !== undefined && document.activeElement === document.body)
      document.querySelector<HTMLElement>(`[data-${noun}-id="${lastMoved.current}"]`)?.focus();
    lastMoved.current = undefined;
  }, [items, noun]);
  return useCallback((id) => {
    lastMoved.current = id;
  }, []);
}
