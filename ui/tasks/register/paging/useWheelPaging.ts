import { useCallback, useEffect, useLayoutEffect, useRef, type RefObject, type WheelEvent } from 'react';

const OVERSCROLL_THRESHOLD_PX = 120;
const WHEEL_SETTLE_MS = 400;

interface Paging {
  page: number;
  pages: number;
  setPage: (page: number) => void;
  isFetching: boolean;
  /** The reply on the screen. */
  reply: unknown;
}

/** Turns the page when the wheel goes on past the table's end, or back past its top. */
export function useWheelPaging(area: RefObject<HTMLElement | null>, paging: Paging) {
  const { isFetching, reply } = paging;
  const overscroll = useRef(0);
  /** The page turn under way: the edge to show, and its timer once the page has come. */
  const turn = useRef<{ edge: 'top' | 'bottom'; settling?: ReturnType<typeof setTimeout> }>(undefined);
  const newest = useRef(paging);
  useLayoutEffect(() => {
    newest.current = paging;
  });

  const onWheel = useCallback(
    ({ deltaX, deltaY, target }: WheelEvent) => {
      const { page, pages, setPage, isFetching } = newest.current;
      const box = area.current;
      // The wheel over an open filter list reaches the table too.
      if (!box?.contains(target as Node) || turn.current || isFetching) return;
      if (Math.abs(deltaX) > Math.abs(deltaY)) return;
      const isAtBottom = box.scrollTop + box.clientHeight >= box.scrollHeight - 1;
      const isForward = deltaY > 0 && isAtBottom && page < pages;
      const isBack = deltaY < 0 && box.scrollTop <= 0 && page > 1;
      overscroll.current = isForward || isBack ? overscroll.current + Math.abs(deltaY) : 0;
      if (overscroll.current < OVERSCROLL_THRESHOLD_PX) return;
      overscroll.current = 0;
      turn.current = { edge: isForward ? 'top' : 'bottom' };
      setPage(isForward ? page + 1 : page - 1);
    },
    [area],
  );

  useLayoutEffect(() => {
    const current = turn.current;
    const box = area.current;
    if (!current || !box || isFetching) return;
    box.scrollTop = current.edge === 'top' ? 0 : box.scrollHeight;
    overscroll.current = 0;
    // What is left of the wheel's own swing must not turn the next page too.
    current.settling ??= setTimeout(() => (turn.current = undefined), WHEEL_SETTLE_MS);
  }, [area, isFetching, reply]);

  useEffect(
    () => () => {
      clearTimeout(turn.current?.settling);
      turn.current = undefined;
    },
    [],
  );
  return onWheel;
}
