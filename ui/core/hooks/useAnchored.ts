import { useEffect, useLayoutEffect, useRef } from 'react';

/** Puts a layer where it belongs: at each drawing, and whenever anything scrolls or the window's size changes. */
export function useAnchored(place: () => void): void {
  const newest = useRef(place);
  useLayoutEffect(() => {
    newest.current = place;
    place();
  });
  useEffect(() => {
    const follow = () => newest.current();
    window.addEventListener('scroll', follow, true);
    window.addEventListener('resize', follow);
    return () => {
      window.removeEventListener('scroll', follow, true);
      window.removeEventListener('resize', follow);
    };
  }, []);
}
