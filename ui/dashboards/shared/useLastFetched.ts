import { useEffect, useState } from 'react';

interface Read {
  loading: boolean;
  failed: boolean;
}

/**
 * The moment at which the newest round of reads ended; one in which nothing arrived leaves it as it was, and
 * with `complete` also one in which anything failed.
 */
export function useLastFetched(reads: readonly Read[], complete = false) {
  const isRefreshing = reads.some(({ loading }) => loading);
  const isNew = ({ loading, failed }: Read) => !loading && !failed;
  const hasNews = complete ? reads.every(isNew) : reads.some(isNew);
  const [lastFetched, setLastFetched] = useState<Date>();
  useEffect(() => {
    if (!isRefreshing && hasNews) setLastFetched(new Date());
  }, [isRefreshing, hasNews]);
  return { isRefreshing, lastFetched };
}
