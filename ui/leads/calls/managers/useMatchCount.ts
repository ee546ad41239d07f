import { useEffect, useState } from 'react';
import { logFailure } from '@/core/log/logFailure';
import type { AssignLeadsRequest } from '@/core/rules/leadCall';
import { previewAssignLeads } from '../leadCallService';
import { isRangeInvalid } from './assignFilters';

const PREVIEW_DELAY_MS = 400;

/** How many leads match, asked after a pause; only the answer to the latest question counts. */
export function useMatchCount(request: AssignLeadsRequest) {
  const [available, setAvailable] = useState<number>();
  const isInvalid = isRangeInvalid(request);
  // How many are wanted changes nothing in how many there are.
  const question = JSON.stringify({ ...request, count: 0 });
  useEffect(() => {
    if (isInvalid) {
      setAvailable(undefined);
      return undefined;
    }
    let isLatest = true;
    const timer = setTimeout(async () => {
      let found: number | undefined;
      try {
        found = await previewAssignLeads(request);
      } catch (failure) {
        logFailure('Matching leads were not counted:', failure);
      }
      if (isLatest) setAvailable(found);
    }, PREVIEW_DELAY_MS);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [question, isInvalid]);
  return [available, setAvailable] as const;
}
