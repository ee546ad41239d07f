import type { GridApi } from 'ag-grid-community';
import { useCallback, useEffect, useRef, useState, type RefObject } from 'react';

/** What the page keeps free under its last part. */
const PAGE_END = 16;
/** For less than a row the page scrolls, not the grid in it. */
const NEARLY = 24;

/** How high the rows of the shown page are, all together. */
function rowsHeight(api: GridApi): number {
  const size = api.paginationGetPageSize();
  const first = api.paginationGetCurrentPage() * size;
  const last = Math.min(first + size, api.getDisplayedRowCount()) - 1;
  const [top, bottom] = [api.getDisplayedRowAtIndex(first), api.getDisplayedRowAtIndex(last)];
  return top && bottom ? (bottom.rowTop ?? 0) + (bottom.rowHeight ?? 0) - (top.rowTop ?? 0) : 0;
}

/** From the grid's top to the end of the window, less the legend that may follow. */
function roomOf(box: HTMLElement): number {
  const legend = box.closest('section')?.querySelector<HTMLElement>('.action-legend');
  const below = PAGE_END + (legend ? legend.offsetHeight + 12 : 0);
  return window.innerHeight - box.getBoundingClientRect().top - window.scrollY - below;
}

/**
 * A grid as high as the rows of its page, down to the end of the window; `least` when that is nearer and there are
 * rows to fill it. `fit` is told of the grid once it is there.
 */
export function useFittedHeight(box: RefObject<HTMLElement | null>, least: number) {
  const [height, setHeight] = useState(least);
  const api = useRef<GridApi>(undefined);
  /** They take more lines when a menu opens beside the grid. */
  const headings = useRef<ResizeObserver>(undefined);
  const measure = useCallback(() => {
    const heightOf = (part: string) => box.current?.querySelector<HTMLElement>(part)?.offsetHeight ?? 0;
    const table = heightOf('.ag-grid-viewport');
    if (!box.current || !table || !api.current || api.current.isDestroyed()) return;
    if (!api.current.getGridOption('rowData')) return;
    const around = box.current.offsetHeight - table + heightOf('.ag-header');
    const needed = around + rowsHeight(api.current);
    const room = box.current.closest('[role="dialog"]') ? least : Math.max(least, roomOf(box.current));
    const fitting = Math.round(needed <= room + NEARLY ? needed : room);
    // While a filter is typed the pages' buttons stay where they are.
    const isNarrowed = api.current.isAnyFilterPresent();
    setHeight((old) => (isNarrowed ? Math.max(old, fitting) : fitting));
  }, [box, least]);
  const fit = useCallback(
    (grid: GridApi) => {
      api.current = grid;
      // The rows have their places only once they are drawn.
      const measureDrawn = () => requestAnimationFrame(measure);
      grid.addEventListener('paginationChanged', measureDrawn);
      grid.addEventListener('modelUpdated', measureDrawn);
      measureDrawn();
      headings.current?.disconnect();
      const header = box.current?.querySelector('.ag-header');
      if (!header || !window.ResizeObserver) return;
      headings.current = new ResizeObserver(measure);
      headings.current.observe(header);
    },
    [box, measure],
  );
  useEffect(() => {
    window.addEventListener('resize', measure);
    return () => {
      window.removeEventListener('resize', measure);
      headings.current?.disconnect();
    };
  }, [measure]);
  return { height, fit };
}
