import { useCallback, useMemo, useState, type UIEvent } from 'react';

/** No scrolling list of the board is taller. */
const TALLEST = 640;
/** So much is drawn beyond both ends; the list is drawn anew each time it was scrolled by half of it. */
const MARGIN = 240;

/**
 * The part of a long scrolling list that is worth drawing, and the space to leave above and below it.
 * Heights are estimates: what is drawn lies in the normal flow and may be a line taller. Nothing is
 * measured, since asking each column for its place would lay the page out many times over.
 */
export function useItemsInSight<T>(items: readonly T[], heightOf: (item: T) => number) {
  const [scrolled, setScrolled] = useState(0);
  const tops = useMemo(() => {
    const sums = [0];
    for (const item of items) sums.push((sums.at(-1) ?? 0) + heightOf(item));
    return sums;
  }, [items, heightOf]);
  const onScroll = useCallback(({ currentTarget }: UIEvent) => {
    const step = MARGIN / 2;
    setScrolled(Math.floor(currentTarget.scrollTop / step) * step);
  }, []);

  const total = tops.at(-1) ?? 0;
  const from = Math.min(scrolled, Math.max(0, total - TALLEST)) - MARGIN;
  const to = from + MARGIN + TALLEST + (scrolled > 0 ? MARGIN : 0);
  const first = Math.max(0, firstAfter(tops, from) - 1);
  const end = Math.min(items.length, firstAfter(tops, to));
  return {
    visible: items.slice(first, end),
    above: tops[first] ?? 0,
    below: total - (tops[end] ?? total),
    total,
    onScroll,
  };
}

/** Index of the first of the rising values that is greater. */
function firstAfter(values: readonly number[], value: number): number {
  let [low, high] = [0, values.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if ((values[middle] ?? 0) > value) high = middle;
    else low = middle + 1;
  }
  return low;
}
