import { useEffect, useState, type RefObject } from 'react';

interface Place {
  isNear: boolean;
  /** The height when it was last seen, for what stands in its place. */
  height?: number;
}

const tellers = new WeakMap<Element, (place: Place) => void>();
let observer: IntersectionObserver | undefined;

/** Whether an element is in the window or about a screen away from it. One observer serves all. */
export function useIsNear(element: RefObject<Element | null>, atFirst: boolean): Place {
  const [place, setPlace] = useState<Place>({ isNear: atFirst });
  useEffect(() => {
    const watched = element.current;
    if (!watched || typeof IntersectionObserver === 'undefined') {
      setPlace({ isNear: true });
      return undefined;
    }
    observer ??= new IntersectionObserver(
      (entries) =>
        entries.forEach(({ target, isIntersecting, boundingClientRect }) =>
          tellers.get(target)?.({ isNear: isIntersecting, height: boundingClientRect.height }),
        ),
      { rootMargin: '400px 0px' },
    );
    tellers.set(watched, (now) => setPlace((old) => (old.isNear === now.isNear ? old : now)));
    observer.observe(watched);
    return () => observer?.unobserve(watched);
  }, [element]);
  return place;
}
