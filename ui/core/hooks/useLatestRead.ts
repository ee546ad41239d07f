import { useCallback, useEffect, useRef, useState } from 'react';
import { logFailure } from '../log/logFailure';
import { useRetryOnline } from './useRetryOnline';

interface ReadState<T> {
  key: unknown;
  data?: T;
  loading: boolean;
  failed: boolean;
}

/**
 * Reads what belongs to `key` and drops every reply that is no longer wanted: of a former key, or
 * of a read that a newer one has overtaken. What was read stays while the same key is read again.
 * `read` resolves to nothing when it failed; a key of null or undefined reads nothing.
 */
export function useLatestRead<T>(
  key: string | number | null | undefined,
  read: () => Promise<T | undefined>,
) {
  const [state, setState] = useState<ReadState<T>>({ key, loading: key != null, failed: false });
  const newest = useRef(0);
  const readRef = useRef(read);
  const wantedKey = useRef(key);
  useEffect(() => {
    readRef.current = read;
    wantedKey.current = key;
  });

  const reload = useCallback(async (): Promise<T | undefined> => {
    // A save that was begun under a former key asks for that key's data when it ends.
    if (wantedKey.current !== key) return undefined;
    const turn = ++newest.current;
    if (key == null) {
      setState({ key, loading: false, failed: false });
      return undefined;
    }
    setState((old) => ({ key, data: old.key === key ? old.data : undefined, loading: true, failed: false }));
    let data: T | undefined;
    try {
      data = await readRef.current();
    } catch (error) {
      logFailure('Read failed:', error);
    }
    if (turn !== newest.current) return undefined;
    const failed = data === undefined;
    setState((old) => ({ key, data: failed ? old.data : data, loading: false, failed }));
    return data;
  }, [key]);

  useEffect(() => {
    void reload();
    return () => {
      newest.current += 1;
    };
  }, [reload]);

  useRetryOnline(state.failed, reload);

  const setData = useCallback((next: T | ((old: T | undefined) => T | undefined)) => {
    setState((old) => ({
      ...old,
      data: typeof next === 'function' ? (next as (o: T | undefined) => T | undefined)(old.data) : next,
    }));
  }, []);

  // On the drawing in which the key changes, the former key's data must not show.
  const current = state.key === key;
  return {
    data: current ? state.data : undefined,
    loading: current ? state.loading : key != null,
    failed: current && state.failed,
    reload,
    setData,
  };
}
