import { useEffect } from 'react';
import { showErrorToast } from '@/core/feedback/toasts';

/** Says that a list could not be read; a failure from before this opening counts only if the new try fails too. */
export function useFailureToast(list: { failed: boolean; isReading: boolean }, text: string): void {
  const hasFailed = list.failed && !list.isReading;
  useEffect(() => {
    if (hasFailed) showErrorToast(text);
  }, [hasFailed, text]);
}
