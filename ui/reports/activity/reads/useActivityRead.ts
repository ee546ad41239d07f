import { useLatestRead } from '@/core/hooks/useLatestRead';

interface Refusal {
  response?: { status?: number; data?: { code?: string } | null };
}

/** The firm doesn't record activity; any other refusal is a failure. */
export function isActivityDisabled(failure: unknown): boolean {
  const { response } = (failure ?? {}) as Refusal;
  return response?.status === 403 && response.data?.code === 'activity_tracking_disabled';
}

/** A read that all panels with the same key share. */
export function useActivityRead<T>(key: string, read: () => Promise<T>, everyMs?: number) {
  const answer = useLatestRead<{ data?: T }>(
    `activity ${key}`,
    async () => {
      try {
        return { data: await read() };
      } catch (failure) {
        if (isActivityDisabled(failure)) return {};
        throw failure;
      }
    },
    { isKept: true, everyMs },
  );
  return {
    data: answer.data?.data,
    loading: answer.loading && !answer.data,
    disabled: answer.data !== undefined && !('data' in answer.data),
    // Who was online before must not flash up at each new try.
    failed: answer.isOutdated,
    reload: answer.reload,
  };
}
