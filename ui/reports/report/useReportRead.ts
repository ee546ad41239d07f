import { useCallback, useEffect, useRef, useState } from 'react';
import { useRetryOnline } from '@/core/hooks/useRetryOnline';
import type { HttpReply } from '@/core/http/httpHelper';

interface State<T> {
  data?: T;
  loading: boolean;
  failed: boolean;
}

/**
 * A report as it was last read. It is read on opening with the first query, later when `load` is called with
 * another one; a failed read leaves what is shown, and a reply that a newer read has overtaken is dropped.
 */
export function useReportRead<Q extends unknown[], T>(read: (...query: Q) => HttpReply<T>, first: Q) {
  const [state, setState] = useState<State<T>>({ loading: true, failed: false });
  const newest = useRef(0);
  const lastQuery = useRef(first);
  const readRef = useRef(read);

  const load = useCallback(async (...query: Q): Promise<T | undefined> => {
    const turn = ++newest.current;
    lastQuery.current = query;
    setState((old) => ({ data: old.data, loading: true, failed: false }));
    const data = (await readRef.current(...query).catch(() => undefined))?.data;
    if (turn !== newest.current) return undefined;
    setState((old) => ({ data: data ?? old.data, loading: false, failed: data === undefined }));
    return data;
  }, []);
  const retry = useCallback(() => load(...lastQuery.current), [load]);
  useRetryOnline(state.failed, retry);

  useEffect(() => {
    void retry();
    return () => {
      newest.current += 1;
    };
  }, [retry]);
  return { ...state, load, retry };
}
