import { useCallback, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

/**
 * Runs one action at a time: a second press while the first still runs does nothing. In a list each row may have its
 * own under way: `row` names it.
 */
export function useOneAtATime() {
  const running = useRef(new Set<unknown>());
  const [count, setCount] = useState(0);
  const run = useCallback(async <T>(action: () => Promise<T>, row?: unknown): Promise<T | undefined> => {
    if (running.current.has(row)) return undefined;
    running.current.add(row);
    setCount(running.current.size);
    try {
      return await action();
    } finally {
      // What the action led to is drawn first: a press on what stood there before would do it again.
      flushSync(() => setCount(running.current.size - 1));
      running.current.delete(row);
    }
  }, []);
  return { busy: count > 0, run };
}
