import { useSyncExternalStore } from 'react';
import { isMobileOrTabletWidth } from '../format/isMobileOrTabletWidth';

function watchWidth(onChange: () => void): () => void {
  window.addEventListener('resize', onChange);
  return () => window.removeEventListener('resize', onChange);
}

/** Whether the window has the narrow layout; draws again only when that changes. */
export const useIsNarrow = (): boolean => useSyncExternalStore(watchWidth, isMobileOrTabletWidth);
