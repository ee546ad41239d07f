import { useCallback, useEffect, useRef, useState } from 'react';

const STEP = 100;

/** For a list without a scroll bar: whether there is more above and below, and the steps to it. */
export function useScrollSteps() {
  const list = useRef<HTMLUListElement>(null);
  const [more, setMore] = useState({ above: false, below: false });

  const measure = useCallback(() => {
    if (!list.current) return;
    const { scrollTop, scrollHeight, clientHeight } = list.current;
    const above = scrollTop > 0;
    // Scaled screens scroll by parts of a pixel and never quite reach the end.
    const below = scrollTop < scrollHeight - clientHeight - 1;
    setMore((old) => (old.above === above && old.below === below ? old : { above, below }));
  }, []);

  // After every drawing, because entries come and go with the user's permissions.
  useEffect(measure);
  useEffect(() => {
    const scrolled = list.current;
    scrolled?.addEventListener('scroll', measure, { passive: true });
    window.addEventListener('resize', measure);
    return () => {
      scrolled?.removeEventListener('scroll', measure);
      window.removeEventListener('resize', measure);
    };
  }, [measure]);

  const scrollBy = (top: number) => list.current?.scrollBy({ top, behavior: 'smooth' });
  return {
    list,
    canScrollUp: more.above,
    canScrollDown: more.below,
    scrollUp: () => scrollBy(-STEP),
    scrollDown: () => scrollBy(STEP),
  };
}
