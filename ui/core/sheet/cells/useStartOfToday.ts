import { useMemo } from 'react';
import { startOfToday } from './dueDates';
import { useToday } from '@/core/hooks/useToday';

/** Today at 00:00, the same object until a new day begins: whoever stays on a screen over midnight sees it counted anew. */
export function useStartOfToday(): Date {
  const today = useToday();
  return useMemo(startOfToday, [today]);
}
