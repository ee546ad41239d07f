import { memo, type ComponentType } from 'react';
import { lateComponent } from './lateComponent';

/** For what stands beside a form: it is not drawn anew at each key typed there. */
export const preloadable = <P extends object>(load: () => Promise<ComponentType<P>>) =>
  lateComponent(async () => memo(await load()) as unknown as ComponentType<P>);
