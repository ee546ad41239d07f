import { useQuery } from '@tanstack/react-query';
import { queryClient } from '@/core/lookups/queryClient';

interface Refusal {
  response?: { status?: number; data?: { code?: string } | null };
}

/** The firm doesn't record activity; any other refusal is a failure. */
export function isActivityDisabled(failure: unknown): boolean {
  const { response } = (failure ?? {}) as Refusal;
  return response?.status === 403 && response.data?.code === 'activity_tracking_disabled';
}

/** A read that all panels with the same key share. */
export function useActivityQuery<T>(
  key: readonly unknown[],
  fetcher: () => Promise<T>,
  enabled = true,
  refetchMs?: number,
) {
  const query = useQuery(
    {
      queryKey: key,
      queryFn: fetcher,
      enabled,
      retry: false,
      refetchOnWindowFocus: false,
      refetchInterval: refetchMs,
    },
    queryClient,
  );
  return { ...query, disabled: query.isError && isActivityDisabled(query.error) };
}
