import { lazy, type ComponentType, type LazyExoticComponent } from 'react';

/** A page that is fetched the first time it is drawn. */
export const lazyPage = <N extends string>(
  load: () => Promise<Record<N, ComponentType>>,
  name: N,
): LazyExoticComponent<ComponentType> => lazy(async () => ({ default: (await load())[name] }));
