import { useLayoutEffect, useState, type ComponentType } from 'react';

/**
 * A component whose code is fetched with its first use, or ahead of it by `preload`. It is drawn as soon as it is
 * there: React's own way holds back for 300 ms what follows a spinner. `Waiting` stands in its place until then.
 */
export function lateComponent<P extends object>(
  load: () => Promise<ComponentType<P>>,
  Waiting?: ComponentType<P>,
) {
  let Loaded: ComponentType<P> | undefined;
  let loading: Promise<void> | undefined;
  const fetchOnce = () =>
    (loading ??= load().then(
      (component) => void (Loaded = component),
      (error: unknown) => {
        loading = undefined;
        throw error;
      },
    ));
  /** What can't be fetched ahead is fetched again, and its failure shown, when it is used. */
  const preload = () => fetchOnce().catch(() => undefined);
  function LateComponent(props: P) {
    const [, setDrawn] = useState(Loaded !== undefined);
    useLayoutEffect(() => {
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
    if (Loaded) return <Loaded {...props} />;
    return Waiting ? <Waiting {...props} /> : null;
  }
  return Object.assign(LateComponent, { preload });
}
