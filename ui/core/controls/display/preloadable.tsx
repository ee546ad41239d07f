import { memo, useEffect, useState, type ComponentType } from 'react';

/** A component fetched ahead of its first use by `preload`; once it is there it is drawn at once. */
export function preloadable<P extends object>(load: () => Promise<ComponentType<P>>) {
  let Loaded: ComponentType<P> | undefined;
  let loading: Promise<void> | undefined;
  const fetchOnce = () =>
    (loading ??= load().then(
      (component) => {
        // Memoised: what stands beside a form would otherwise be drawn at each key typed there.
        Loaded = memo(component) as unknown as ComponentType<P>;
      },
      (error: unknown) => {
        loading = undefined;
        throw error;
      },
    ));
  /** What can't be fetched ahead is fetched again, and its failure shown, when it is used. */
  const preload = () => fetchOnce().catch(() => undefined);
  function Preloadable(props: P) {
    const [, setDrawn] = useState(Loaded !== undefined);
    useEffect(() => {
      let open = true;
      fetchOnce().then(
        () => open && setDrawn(true),
        (error: unknown) => {
          if (!open) return;
          // Thrown while drawing, so that the page's error screen shows it.
          setDrawn(() => {
            throw error;
          });
        },
      );
      return () => {
        open = false;
      };
    }, []);
    return Loaded ? <Loaded {...props} /> : null;
  }
  return Object.assign(Preloadable, { preload });
}
