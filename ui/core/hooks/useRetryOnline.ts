import { useEffect, useEffectEvent } from 'react';

/** Repeats a failed read once the network is back: a computer that wakes with a new day reads before it is there. */
export function useRetryOnline(failed: boolean, retry: () => unknown): void {
  const onOnline = useEffectEvent(() => void retry());
  useEffect(() => {
    if (!failed) return;
    const listener = () => onOnline();
    window.addEventListener('online', listener);
    return () => window.removeEventListener('online', listener);
  }, [failed]);
}
