import { useEffect, useEffectEvent, type RefObject } from 'react';

/** Closes a layer that stands still once what opened it moves: the page is scrolled or the window changes its size. */
export function useCloseWhenMoved(anchor: RefObject<Element | null>, close: () => void): void {
  const onMoved = useEffectEvent(close);
  useEffect(() => {
    const placeOf = () => {
      const box = anchor.current?.getBoundingClientRect();
      return `${box?.left} ${box?.top}`;
    };
    const opened = placeOf();
    // A scroll that ended just before the press is told of after it.
    const look = () => {
      if (placeOf() !== opened) onMoved();
    };
    window.addEventListener('scroll', look, true);
    window.addEventListener('resize', look);
    return () => {
      window.removeEventListener('scroll', look, true);
      window.removeEventListener('resize', look);
    };
  }, [anchor]);
}
