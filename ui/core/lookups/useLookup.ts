import { useCallback, useEffect } from 'react';
import { useQuery } from '@tanstack/react-query';
import { wasReasonShown } from '../http/showErrorMessages';
import type { Lookup } from './lookups';
import { queryClient } from './queryClient';

const FRESH_MS = 60_000;
/** However often it is asked for, the lists in use are read anew once in this time. */
const SEARCHED_MS = 5_000;
const none: never[] = [];

const keyOf = ({ key }: { key: string }) => ['lookup', key];

/** The server has said why it gives no list: asking again would only bring the same message. */
class RefusedList extends Error {}

async function readList<T>({ read }: Lookup<T>): Promise<T[]> {
  const list = (await read())?.data;
  if (!list && wasReasonShown()) throw new RefusedList('The list was refused.');
  if (!Array.isArray(list)) throw new Error('The list could not be read.');
  return list;
}

interface Options {
  /** Reads on opening even when the list was read a moment ago. */
  always?: boolean;
}

/**
 * A shared list as it was last known, at once, while a newer one is read. Without a lookup nothing is
 * read. `isKnown` tells an empty list from one that was never read.
 */
export function useLookup<T>(lookup: Lookup<T> | undefined, { always = false }: Options = {}) {
  const { data, error, isError, isFetching, refetch } = useQuery(
    {
      queryKey: lookup ? keyOf(lookup) : ['lookup', 'none'],
      queryFn: () => readList(lookup as Lookup<T>),
      enabled: lookup !== undefined,
      staleTime: FRESH_MS,
      gcTime: Infinity,
      refetchOnMount: always ? 'always' : true,
      refetchOnWindowFocus: false,
      retry: false,
    },
    queryClient,
  );
  const reload = useCallback(() => void refetch(), [refetch]);
  const isMissing = isError && !(error instanceof RefusedList);
  // Without the list a select stays empty: whoever turns to any field, or back to this window, asks for it again.
  useEffect(() => {
    if (!isMissing) return undefined;
    window.addEventListener('focusin', reload, true);
    return () => window.removeEventListener('focusin', reload, true);
  }, [isMissing, reload]);
  return {
    list: (lookup && data) || (none as T[]),
    isKnown: data !== undefined,
    isReading: isFetching,
    failed: isError,
    /** Failed, and worth another try that nobody asked for. */
    isMissing,
    reload,
  };
}

/** The list for a step that can't go on without it: as last known, or as soon as it is read. */
export const awaitLookup = <T>(lookup: Lookup<T>): Promise<T[] | undefined> =>
  queryClient
    .ensureQueryData({ queryKey: keyOf(lookup), queryFn: () => readList(lookup), retry: false })
    .catch(() => undefined);

/** For whoever has changed a record of the list: every open screen reads it again, the others when they open. */
export const refreshLookup = (lookup: { key: string }): Promise<void> =>
  queryClient.invalidateQueries({ queryKey: keyOf(lookup), exact: true });

/**
 * For a search that finds nothing and a save that is refused: a colleague may have added or deleted a record since the
 * lists in use were read.
 */
export const readListsAnew = (): Promise<void> =>
  queryClient.refetchQueries(
    {
      queryKey: ['lookup'],
      type: 'active',
      predicate: ({ state }) =>
        Date.now() - Math.max(state.dataUpdatedAt, state.errorUpdatedAt) > SEARCHED_MS,
    },
    { cancelRefetch: false },
  );

/** Puts a change into the known list at once, before or instead of reading it again. */
export function changeLookup<T>(lookup: Lookup<T>, change: (list: T[]) => T[]): void {
  queryClient.setQueryData<T[]>(keyOf(lookup), (list) => change(list ?? []));
}
