import {
  startTransition,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  type RefObject,
} from 'react';
import { flushSync } from 'react-dom';

/** Lines come and go by the block: while the table is scrolled most frames then change nothing in it. */
const BLOCK = 4;
/** Lines drawn beyond those in sight, on either side. */
const SPARE = 8;
/** What stands above the rows of a page; only guessed until the table has been drawn. */
const ABOVE = 280;
const HEADINGS = 40;
const SCROLLING_ENDS_AFTER_MS = 80;

interface Span {
  first: number;
  end: number;
}

/** The last line that begins at this height or above it. */
export function lineAt(tops: readonly number[], height: number): number {
  let low = 0;
  let high = tops.length - 1;
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if ((tops[middle] ?? 0) <= height) low = middle;
    else high = middle - 1;
  }
  return low;
}

const linesBetween = (tops: readonly number[], top: number, bottom: number): Span => ({
  first: Math.floor(lineAt(tops, top) / BLOCK) * BLOCK,
  end: Math.ceil((lineAt(tops, bottom) + 1) / BLOCK) * BLOCK,
});

/**
 * Which lines to draw: first those in sight, and their neighbours once those stand. `tops` holds where
 * each line begins and at its end the height of all. Another `choice` is read from its beginning.
 */
export function useLinesInSight(
  scroller: RefObject<HTMLElement | null>,
  tops: readonly number[],
  choice: object,
): Span {
  const [span, setSpan] = useState(() => linesBetween(tops, 0, window.innerHeight - ABOVE));
  const [shown, setShown] = useState(choice);
  const [settled, setSettled] = useState<object>();
  const asked = useRef(span);
  const count = tops.length - 1;
  const length = span.end - span.first;
  if (shown !== choice) {
    setShown(choice);
    setSpan({ first: 0, end: length });
  }
  useEffect(() => startTransition(() => setSettled(choice)), [choice]);
  useLayoutEffect(() => {
    if (scroller.current) scroller.current.scrollTop = 0;
  }, [scroller, choice]);

  /** Draws what is in sight now; true when nothing of it was drawn yet. */
  const look = useCallback(
    (draw: (next: Span, isJump: boolean) => void) => {
      const box = scroller.current;
      if (!box) return;
      const next = linesBetween(tops, box.scrollTop, box.scrollTop + box.clientHeight - HEADINGS);
      const { first, end } = asked.current;
      if (next.first === first && next.end === end) return;
      asked.current = next;
      draw(next, Math.abs(next.first - first) > SPARE);
    },
    [scroller, tops],
  );

  useEffect(() => {
    const box = scroller.current;
    if (!box) return undefined;
    let end: ReturnType<typeof setTimeout>;
    const onScroll = () => {
      look((next, isJump) => {
        // After a jump the next frame would be empty; otherwise the spare lines bridge the moment.
        if (isJump) flushSync(() => setSpan(next));
        else startTransition(() => setSpan(next));
      });
      // Rows that pass under the pointer would each change their look.
      box.classList.add('is-scrolling');
      clearTimeout(end);
      end = setTimeout(() => box.classList.remove('is-scrolling'), SCROLLING_ENDS_AFTER_MS);
    };
    box.addEventListener('scroll', onScroll, { passive: true });
    // It also looks once when it begins.
    const observer = window.ResizeObserver && new ResizeObserver(() => look(setSpan));
    observer?.observe(box);
    return () => {
      clearTimeout(end);
      box.classList.remove('is-scrolling');
      box.removeEventListener('scroll', onScroll);
      observer?.disconnect();
    };
  }, [scroller, look]);

  const spare = settled === choice ? SPARE : 0;
  // A shorter list is drawn from its end until the scroll bar has followed.
  const first = Math.min(span.first, Math.max(0, count - length));
  return { first: Math.max(0, first - spare), end: Math.min(count, first + length + spare) };
}
