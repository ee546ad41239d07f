import { useEffect, useState, type ComponentType } from 'react';

/** A tab's content, fetched ahead of its first use by `preload`; once it is there it is drawn at once. */
export function lazyTab<P extends object>(load: () => Promise<ComponentType<P>>) {
  let Content: ComponentType<P> | undefined;
  const preload = async () => {
    Content ??= await load();
  };
  function LazyTab(props: P) {
    const [, redraw] = useState(0);
    useEffect(() => {
      let open = true;
      if (!Content) {
        preload().then(
          () => open && redraw(1),
          // Thrown while drawing, so that the page's error screen shows it.
          (error: unknown) =>
            open &&
            redraw(() => {
              throw error;
            }),
        );
      }
      return () => {
        open = false;
      };
    }, []);
    return Content ? <Content {...props} /> : null;
  }
  return Object.assign(LazyTab, { preload });
}
