import { useSyncExternalStore } from 'react';

const COMPACT_BELOW = 768;

function watchWidth(onChange: () => void): () => void {
  window.addEventListener('resize', onChange);
  return () => window.removeEventListener('resize', onChange);
}

/** Whether the window is too narrow for titles in the days of a calendar. */
export const useIsCompact = (): boolean =>
  useSyncExternalStore(watchWidth, () => window.innerWidth < COMPACT_BELOW);
