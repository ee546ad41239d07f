import { lazy, Suspense, type ComponentType, type LazyExoticComponent } from 'react';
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
  const fetchPage = async (): Promise<{ default: ComponentType }> => ({ default: (await load())[name] });
  const Page = lazy(fetchPage);
  const LatePage = () => (
    <Suspense fallback={<LoadingSpinner variant={variant} />}>
      <Page />
    </Suspense>
  );
  return lazy(() =>
    Promise.race([
      fetchPage(),
      new Promise<{ default: ComponentType }>((resolve) =>
        setTimeout(() => resolve({ default: LatePage }), PATIENCE_MS),
      ),
    ]),
  );
}
