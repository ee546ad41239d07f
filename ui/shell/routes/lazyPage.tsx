import { lazy, type ComponentType, type LazyExoticComponent } from 'react';
import { lateComponent } from '@/core/controls/display/lateComponent';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';

/** So long the former page may stay, which is calmer than a spinner that flashes up. */
const PATIENCE_MS = 200;

type Variant = 'page' | 'overlay';

/** A page that is fetched the first time it is drawn. While that takes long, its spinner shows and no longer the page before. */
export function lazyPage<N extends string>(
  load: () => Promise<Record<N, ComponentType>>,
  name: N,
  variant: Variant = 'page',
): LazyExoticComponent<ComponentType> {
  const Page = lateComponent(
    async () => (await load())[name],
    () => <LoadingSpinner variant={variant} />,
  );
  return lazy(async () => {
    await Promise.race([Page.preload(), new Promise((resolve) => setTimeout(resolve, PATIENCE_MS))]);
    return { default: Page };
  });
}
