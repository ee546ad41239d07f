/*
 * Keeps the marked ids as a set in state and one running timer per id in a ref; `highlight` starts
 * both, and the timer takes both away.
 */
import { useCallback, useEffect, useRef, useState } from 'react';

const HIGHLIGHT_DURATION_MS = 6000;
const none: ReadonlySet<number> = new Set();

/** The rows just created or changed, marked for a few seconds. */
export function useHighlights() {
  const [highlighted, setHighlighted] = useState(none);
  const timers = useRef(new Map<number, ReturnType<typeof setTimeout>>());

  useEffect(() => {
    const { current } = timers;
    return () => current.forEach(clearTimeout);
  }, []);

  const highlight = useCallback((id: number) => {
    // A repeated call while the id is marked doesn't prolong it; the first timer still ends it.
    if (timers.current.has(id)) return;
    setHighlighted((ids) => new Set(ids).add(id));
    const end = () => {
      timers.current.delete(id);
      setHighlighted((ids) => new Set([...ids].filter((other) => other !== id)));
    };
    timers.current.set(id, setTimeout(end, HIGHLIGHT_DURATION_MS));
  }, []);
  return { highlighted, highlight };
}
