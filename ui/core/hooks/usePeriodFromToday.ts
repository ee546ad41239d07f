import { useMemo, useState } from 'react';
import { toLocalDate } from '../format/dates';
import { useToday } from './useToday';

interface Options<Period> {
  /** Chosen before the list opened. */
  first?: Period;
  /** While it is true the period stays: what is being typed in its rows must not leave the screen. */
  isInUse?: boolean;
}

/** The period of a list: until one is chosen it moves on with the day, month or year, though the list stays open. */
export function usePeriodFromToday<Period>(
  periodOn: (today: Date) => Period,
  { first, isInUse = false }: Options<Period> = {},
) {
  const today = useToday();
  const [day, setDay] = useState(today);
  if (day !== today && !isInUse) setDay(today);
  const [chosen, setChosen] = useState(first);
  const period = useMemo(() => chosen ?? periodOn(toLocalDate(day)!), [chosen, periodOn, day]);
  return [period, setChosen] as const;
}
