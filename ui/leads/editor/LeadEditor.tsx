import { useEffect, type ComponentProps } from 'react';
import { preloadable } from '@/core/controls/display/preloadable';
import type { LeadContainer } from './LeadContainer';

const Loaded = preloadable(async () => (await import('./LeadContainer')).LeadContainer);

/** The lead's dialog for screens on which the leads themselves come first. */
export const LeadEditor = (props: ComponentProps<typeof LeadContainer>) => <Loaded {...props} />;

/** Fetches the dialog while the user looks at the leads. */
export function usePreloadedEditor(isReady: boolean): void {
  useEffect(() => {
    if (isReady) void Loaded.preload();
  }, [isReady]);
}
