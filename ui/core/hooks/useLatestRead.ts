import { useQuery } from '@tanstack/react-query';
import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { logFailure } from '../log/logFailure';
import { queryClient } from '../lookups/queryClient';
import { useRetryOnline } from './useRetryOnline';

interface Options {
  /** What was read last shows at once wherever the key is read next, while it is read anew. */
  isKept?: boolean;
  /** How often it is read by itself. */
  everyMs?: number;
}

let components = 0;

/**
 * The one way in which a screen reads: what belongs to `key`, whatever else was chosen meanwhile. What was read stays
 * while the same key is read again; a key of null or undefined reads nothing. `read` resolves to nothing when it failed.
 */
export function useLatestRead<T>(
  key: string | number | null | undefined,
  read: () => Promise<T | undefined>,
  { isKept = false, everyMs }: Options = {},
) {
  const [component] = useState(() => ++components);
  const queryKey = useMemo(() => ['read', isKept || component, key], [isKept, component, key]);
  const { data, isFetching, isError, refetch } = useQuery(
    {
      queryKey,
      queryFn: async () => {
        const found = await read().catch((error: unknown) => logFailure('Read failed:', error));
        if (found === undefined) throw new Error('Nothing could be read.');
        return found as T;
      },
      enabled: key != null,
      ...(isKept ? { refetchOnMount: 'always' } : { gcTime: 0, staleTime: Infinity }),
      refetchInterval: everyMs,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      retry: false,
      // Comparing thousands of rows costs more than drawing them.
      structuralSharing: false,
    },
    queryClient,
  );
  const wantedKey = useRef(key);
  useLayoutEffect(() => void (wantedKey.current = key));
  const reload = useCallback(async (): Promise<T | undefined> => {
    // A save that was begun under a former key asks for that key's data when it ends.
    if (key == null || wantedKey.current !== key) return undefined;
    // A first read that still runs would answer in place of this one, without what has changed since.
    void queryClient.cancelQueries({ queryKey, exact: true }, { revert: false, silent: true });
    const { data: newest, isError: hasFailed } = await refetch();
    return hasFailed ? undefined : newest;
  }, [key, queryKey, refetch]);
  useRetryOnline(isError, reload);
  const setData = useCallback(
    (next: T | ((old: T | undefined) => T | undefined)) =>
      void queryClient.setQueryData<T>(queryKey, next as T),
    [queryKey],
  );
  const failed = isError && !isFetching;
  /** `isOutdated`: the last read failed, also while what was read before is read once more. */
  return { data, loading: isFetching, failed, isOutdated: isError, reload, setData };
}
