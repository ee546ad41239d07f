import { useCallback, useRef, useState } from 'react';

/**
 * Runs one action at a time: a second press while the first still runs does nothing. In a list each row may have its
 * own under way: `row` names it.
 */
export function useOneAtATime() {
  const running = useRef(new Set<unknown>());
  const [busy, setBusy] = useState(false);
  const run = useCallback(async <T>(action: () => Promise<T>, row?: unknown): Promise<T | undefined> => {
    if (running.current.has(row)) return undefined;
    running.current.add(row);
    setBusy(true);
    try {
      return await action();
    } finally {
      running.current.delete(row);
      setBusy(running.current.size > 0);
    }
  }, []);
  return { busy, run };
}
