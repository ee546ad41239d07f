import { useCallback, useMemo, useState } from 'react';
import { lineAt } from './lineAt';

/** So much is drawn beyond both ends; the list is drawn anew each time it was scrolled by half of it. */
const MARGIN = 240;
const STEP = MARGIN / 2;

const stepOf = (scrollTop: number) => Math.floor(scrollTop / STEP) * STEP;

interface Settings {
  /** Height of the box in which the list scrolls, if it is known; it is never taller than this. */
  tallest?: number;
  /** Where the list is opened. */
  start?: number;
}

/**
 * The part of a long list in a small scrolling box that is worth drawing, and the space to leave above and
 * below it. Heights are estimates: what is drawn lies in the normal flow and may be a line taller. Nothing is
 * measured, since asking many lists for their places would lay the page out many times over. The table that
 * fills a page is drawn by `SheetRows`.
 */
export function useItemsInSight<T>(
  items: readonly T[],
  height: number | ((item: T) => number),
  { tallest = 640, start = 0 }: Settings = {},
) {
  const [scrolled, setScrolled] = useState(() => stepOf(start));
  const tops = useMemo(() => {
    let top = 0;
    const starts = items.map((item) => {
      const own = top;
      top += typeof height === 'number' ? height : height(item);
      return own;
    });
    return [...starts, top];
  }, [items, height]);
  const look = useCallback((box: Pick<Element, 'scrollTop'>) => setScrolled(stepOf(box.scrollTop)), []);
  const onScroll = useCallback((event: { currentTarget: Element }) => look(event.currentTarget), [look]);

  const total = tops.at(-1) ?? 0;
  const from = Math.min(scrolled, Math.max(0, total - tallest)) - MARGIN;
  const to = from + MARGIN + tallest + (scrolled > 0 ? MARGIN : 0);
  const first = lineAt(tops, from);
  const end = Math.min(items.length, lineAt(tops, to) + 1);
  return {
    first,
    visible: items.slice(first, end),
    above: tops[first] ?? 0,
    below: total - (tops[end] ?? total),
    total,
    onScroll,
    look,
  };
}
