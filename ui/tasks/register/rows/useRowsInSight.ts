import { startTransition, useEffect, useState, type RefObject } from 'react';
import { flushSync } from 'react-dom';

/** Height of a row, the same in the styles. */
export const ROW_HEIGHT = 38;
/** Height of the table's two header rows. */
const HEAD_HEIGHT = 71;
/** What stands above and below the table, about; the table itself is measured once it is drawn. */
const SURROUNDINGS = 200;
/** Rows come and go by the block: most frames of a scroll then change nothing. */
const BLOCK = 4;
/** Rows drawn beyond those in sight, on either side. */
const SPARE = 4;

interface Span {
  first: number;
  end: number;
}

const inSight = (scrolled: number, height: number): Span => ({
  first: Math.floor(scrolled / ROW_HEIGHT / BLOCK) * BLOCK,
  end: Math.ceil((scrolled + height - HEAD_HEIGHT) / ROW_HEIGHT / BLOCK) * BLOCK,
});

/** Which rows of a page to draw: those in sight first, and their neighbours once those stand. */
export function useRowsInSight(scroller: RefObject<HTMLElement | null>, rows: readonly unknown[]): Span {
  const [span, setSpan] = useState(() => inSight(0, window.innerHeight - SURROUNDINGS));
  const [settled, setSettled] = useState<unknown>();
  useEffect(() => startTransition(() => setSettled(rows)), [rows]);

  useEffect(() => {
    const box = scroller.current;
    if (!box) return undefined;
    let drawn: Span | undefined;
    const look = () => {
      const next = inSight(box.scrollTop, box.clientHeight);
      if (drawn && next.first === drawn.first && next.end === drawn.end) return;
      // After a jump nothing that is drawn is in sight, and the next frame would be empty.
      const isJump = drawn && Math.abs(next.first - drawn.first) > SPARE;
      drawn = next;
      if (isJump) flushSync(() => setSpan(next));
      else setSpan(next);
    };
    look();
    box.addEventListener('scroll', look, { passive: true });
    const observer = window.ResizeObserver && new ResizeObserver(look);
    observer?.observe(box);
    return () => {
      box.removeEventListener('scroll', look);
      observer?.disconnect();
    };
  }, [scroller]);

  const spare = settled === rows ? SPARE : 0;
  const count = rows.length;
  // A shorter page is drawn from its end until the scroll bar has followed.
  const first = Math.min(span.first, Math.max(0, count - (span.end - span.first)));
  return { first: Math.max(0, first - spare), end: Math.min(count, first + (span.end - span.first) + spare) };
}
