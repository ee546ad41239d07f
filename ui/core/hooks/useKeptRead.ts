import { useQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import { queryClient } from '../lookups/queryClient';

/**
 * A read for screens that are left and opened again: what was last read shows at once while it is read anew.
 * `read` resolves to nothing when it failed.
 */
export function useKeptRead<T>(key: string, read: () => Promise<T | undefined>) {
  const { data, isFetching, isError, refetch } = useQuery(
    {
      queryKey: ['kept', key],
      queryFn: async () => {
        const found = await read();
        if (found === undefined) throw new Error(`"${key}" could not be read.`);
        return found;
      },
      staleTime: 0,
      refetchOnMount: 'always',
      refetchOnWindowFocus: false,
      retry: false,
    },
    queryClient,
  );
  const reload = useCallback(async () => (await refetch()).data, [refetch]);
  return { data, loading: isFetching, failed: isError, reload };
}
