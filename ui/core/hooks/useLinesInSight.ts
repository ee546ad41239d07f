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
import { lineAt } from './lineAt';

/** Lines come and go by the block: while the table is scrolled most frames then change nothing in it. */
const BLOCK = 4;
const SCROLLING_ENDS_AFTER_MS = 80;
/** Drawn at once, they would hold up the frame that shows a search's result. */
const SPARE_LINES_AFTER_MS = 100;

interface Span {
  first: number;
  end: number;
}

/** The part of the list that was last looked at, in pixels. */
interface View {
  top: number;
  height: number;
}

interface Layout {
  /** What else stands in the window beside the lines; only guessed, until the table has been drawn. */
  around: number;
  /** Height of the headings that stay at the top of the scrolling box. */
  headings: number;
  /** Lines drawn beyond those in sight, on either side. */
  spare: number;
  /** Another choice keeps the place to which the table was scrolled; otherwise it is read from its beginning. */
  keepsPlace?: boolean;
}

/** Of a list that has become shorter its end, until the scroll bar has followed. */
function linesIn(tops: readonly number[], view: View): Span {
  const top = Math.max(0, Math.min(view.top, (tops.at(-1) ?? 0) - view.height));
  return {
    first: Math.floor(lineAt(tops, top) / BLOCK) * BLOCK,
    end: Math.ceil((lineAt(tops, top + view.height) + 1) / BLOCK) * BLOCK,
  };
}

/**
 * Which lines to draw: first those in sight, and their neighbours once those stand. `tops` holds where
 * each line begins and at its end the height of all. Another `choice` brings other lines.
 */
export function useLinesInSight(
  scroller: RefObject<HTMLElement | null>,
  tops: readonly number[],
  choice: object,
  { around, headings, spare, keepsPlace = false }: Layout,
): Span {
  const [view, setView] = useState<View>(() => ({ top: 0, height: window.innerHeight - around }));
  const [shown, setShown] = useState(choice);
  const [settled, setSettled] = useState<object>();
  const asked = useRef(view);
  /** Kept up while scrolling: to ask or to set the box would lay out the new lines once more. */
  const isScrolled = useRef(true);
  if (shown !== choice) {
    setShown(choice);
    if (!keepsPlace) setView({ ...view, top: 0 });
  }
  useEffect(() => {
    const settle = setTimeout(() => startTransition(() => setSettled(choice)), SPARE_LINES_AFTER_MS);
    return () => clearTimeout(settle);
  }, [choice]);
  useLayoutEffect(() => {
    if (keepsPlace) return;
    asked.current = { ...asked.current, top: 0 };
    if (scroller.current && isScrolled.current) scroller.current.scrollTop = 0;
    isScrolled.current = false;
  }, [scroller, choice, keepsPlace]);

  /** Draws what is in sight now, unless the same lines are drawn already. */
  const look = useCallback(
    (draw: (next: View, isJump: boolean) => void) => {
      const box = scroller.current;
      if (!box) return;
      const next = { top: box.scrollTop, height: box.clientHeight - headings };
      const old = linesIn(tops, asked.current);
      const { first, end } = linesIn(tops, next);
      if (first === old.first && end === old.end) return;
      asked.current = next;
      draw(next, Math.abs(first - old.first) > spare);
    },
    [scroller, tops, headings, spare],
  );

  useEffect(() => {
    const box = scroller.current;
    if (!box) return undefined;
    let end: ReturnType<typeof setTimeout>;
    const onScroll = () => {
      isScrolled.current = box.scrollTop > 0;
      look((next, isJump) => {
        // After a jump the next frame would be empty; otherwise the spare lines bridge the moment.
        if (isJump) flushSync(() => setView(next));
        else startTransition(() => setView(next));
      });
      // Rows that pass under the pointer would each change their look.
      box.classList.add('is-scrolling');
      clearTimeout(end);
      end = setTimeout(() => box.classList.remove('is-scrolling'), SCROLLING_ENDS_AFTER_MS);
    };
    box.addEventListener('scroll', onScroll, { passive: true });
    // It also looks once when it begins.
    const observer = window.ResizeObserver && new ResizeObserver(() => look(setView));
    observer?.observe(box);
    return () => {
      clearTimeout(end);
      box.classList.remove('is-scrolling');
      box.removeEventListener('scroll', onScroll);
      observer?.disconnect();
    };
  }, [scroller, look]);

  const more = settled === choice ? spare : 0;
  const { first, end } = linesIn(tops, view);
  return { first: Math.max(0, first - more), end: Math.min(tops.length - 1, end + more) };
}
