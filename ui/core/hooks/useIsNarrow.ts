import { useSyncExternalStore } from 'react';
import { NARROW_BELOW } from '../format/isMobileOrTabletWidth';

/** For `useSyncExternalStore`: tells when the window has another size. */
export function watchWindowSize(onChange: () => void): () => void {
  window.addEventListener('resize', onChange);
  return () => window.removeEventListener('resize', onChange);
}

/** Whether the window is narrower than that, by default than the wide layout needs; draws again only when it changes. */
export const useIsNarrow = (below = NARROW_BELOW): boolean =>
  useSyncExternalStore(watchWindowSize, () => window.innerWidth < below);
