/*
 * Counts the saves in progress and turns them into one status, passing each result or failure on
 * to the caller.
 */
import { useCallback, useRef, useState } from 'react';
import type { SaveStatus } from './saveStatus';

/** The state of a screen's saves; those that overlap are told of as one. */
export function useSaveTracker() {
  const [status, setStatus] = useState<SaveStatus>('idle');
  const running = useRef(0);
  // Remembers a failure until the last overlapping save ends, so a later success can't report
  // "saved" over it.
  const hasFailed = useRef(false);
  const track = useCallback(async <T>(save: () => Promise<T>): Promise<T> => {
    running.current += 1;
    setStatus('saving');
    try {
      return await save();
    } catch (failure) {
      hasFailed.current = true;
      throw failure;
    } finally {
      running.current -= 1;
      if (running.current === 0) {
        setStatus(hasFailed.current ? 'error' : 'saved');
        hasFailed.current = false;
      }
    }
  }, []);
  return { status, track };
}
