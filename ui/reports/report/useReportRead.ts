import { useCallback, useRef } from 'react';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { HttpReply } from '@/core/http/httpHelper';

/**
 * A report as it was last read. It is read on opening with the first query, later when `load` is called with
 * another one; a failed read leaves what is shown.
 */
export function useReportRead<Q extends unknown[], T>(read: (...query: Q) => HttpReply<T>, first: Q) {
  const query = useRef(first);
  const { data, loading, failed, reload } = useLatestRead(
    'report',
    async () => (await read(...query.current))?.data,
  );
  const load = useCallback(
    (...next: Q) => {
      query.current = next;
      return reload();
    },
    [reload],
  );
  return { data, loading, failed, load, retry: reload };
}
