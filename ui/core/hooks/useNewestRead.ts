import { useCallback, useRef } from 'react';

/** Reads anew and gives what the newest read found: a later change cuts this one short, and its own answers for both. */
export function useNewestRead<T>(refetch: () => Promise<T>): () => Promise<T> {
  const newest = useRef<Promise<T>>(undefined);
  return useCallback(async () => {
    let read = refetch();
    newest.current = read;
    let found = await read;
    while (newest.current !== read) {
      read = newest.current;
      found = await read;
    }
    return found;
  }, [refetch]);
}
