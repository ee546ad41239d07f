import { useEffect } from 'react';
import { usePeriodFromToday } from '@/core/hooks/usePeriodFromToday';

const monthOn = (today: Date) => today;

/** The present month, though the page stays open, until another one is stepped to; its year is the one to be read. */
export function useShownMonth(onYearChange: (year: number) => void, first?: Date) {
  const [month, setMonth] = usePeriodFromToday(monthOn, { first });
  const year = month.getFullYear();
  useEffect(() => onYearChange(year), [onYearChange, year]);
  return [month, setMonth] as const;
}
