import { useSyncExternalStore } from 'react';
import { formatToDateString } from '../format/dates';

// A computer that slept over midnight has missed any timer set for it.
const EVERY_MS = 30_000;

function watchClock(onTick: () => void): () => void {
  const timer = setInterval(onTick, EVERY_MS);
  return () => clearInterval(timer);
}

const localToday = () => formatToDateString(new Date());

/** Today as "YYYY-MM-DD", here or by another count; draws again when a new day begins. */
export const useToday = (today = localToday): string => useSyncExternalStore(watchClock, today);
