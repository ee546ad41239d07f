import { useCallback, useEffect, useRef } from 'react';

/**
 * Does the step only while the component is on the screen. What closes a dialog after a long request must not close
 * the one that was opened since.
 */
export function useWhileShown(step: () => void): () => void {
  const newest = useRef<() => void>(undefined);
  useEffect(() => {
    newest.current = step;
    return () => {
      newest.current = undefined;
    };
  }, [step]);
  return useCallback(() => newest.current?.(), []);
}
