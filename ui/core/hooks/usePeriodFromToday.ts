import { useMemo, useState } from 'react';
import { toLocalDate } from '../format/dates';
import { useToday } from './useToday';

/** The period of a list: until one is chosen it moves on with the day, month or year, though the list stays open. */
export function usePeriodFromToday<Period>(periodOn: (today: Date) => Period) {
  const today = useToday();
  const [chosen, setChosen] = useState<Period>();
  const period = useMemo(() => chosen ?? periodOn(toLocalDate(today)!), [chosen, periodOn, today]);
  return [period, setChosen] as const;
}
