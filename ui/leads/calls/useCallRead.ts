import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useLeadCallErrors } from './leadCallErrors';

/** What the server has for the key; a failure is told, and what was read stays. */
export function useCallRead<T>(key: string | number, read: () => Promise<T>) {
  const showError = useLeadCallErrors();
  return useLatestRead(key, async () => {
    try {
      return await read();
    } catch (failure) {
      showError(failure);
      return undefined;
    }
  });
}
