import { useEffect, useState } from 'react';

interface Read {
  loading: boolean;
  failed: boolean;
}

/** The moment at which the newest round of reads ended; one in which nothing arrived leaves it as it was. */
export function useLastFetched(reads: readonly Read[]) {
  const isRefreshing = reads.some(({ loading }) => loading);
  const hasNews = reads.some(({ loading, failed }) => !loading && !failed);
  const [lastFetched, setLastFetched] = useState<Date>();
  useEffect(() => {
    if (!isRefreshing && hasNews) setLastFetched(new Date());
  }, [isRefreshing, hasNews]);
  return { isRefreshing, lastFetched };
}
