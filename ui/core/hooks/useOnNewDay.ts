import { useEffect, useEffectEvent, useRef } from 'react';
import { useToday } from './useToday';

/** For lists that the server words by the day, as "due today": left open overnight they would speak of yesterday. */
export function useOnNewDay(act: () => unknown): void {
  const today = useToday();
  const known = useRef(today);
  const onNewDay = useEffectEvent(() => void act());
  useEffect(() => {
    if (known.current === today) return;
    known.current = today;
    onNewDay();
  }, [today]);
}
