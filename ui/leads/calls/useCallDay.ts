import { useState } from 'react';
import { useToday } from '@/core/hooks/useToday';
import { utcToday } from '@/core/rules/callDays';

/** The day of a list of calls: the given one or today, though the list stays open, until another one is chosen. */
export function useCallDay(given?: string) {
  const today = useToday(utcToday);
  const [chosen, setChosen] = useState<string>();
  const usual = given ?? today;
  return [chosen ?? usual, (day: string) => setChosen(day === usual ? undefined : day)] as const;
}
