import type { CSSProperties } from 'react';

const POPOVER_WIDTH = 440;
const POPOVER_EST_HEIGHT = 320;
const MARGIN = 8;

export type Place = Pick<CSSProperties, 'left' | 'top' | 'bottom' | 'maxHeight'>;

/** Below the row, or above it when there is room only there. */
export function placeDetails(row: Pick<DOMRect, 'left' | 'top' | 'bottom'>): Place {
  const { innerWidth: width, innerHeight: height } = window;
  const left = Math.max(MARGIN, Math.min(row.left + 16, width - POPOVER_WIDTH - MARGIN));
  const isBelow = row.bottom + POPOVER_EST_HEIGHT < height || row.top < POPOVER_EST_HEIGHT;
  // A run can give many reasons: they are scrolled through in what is left of the window.
  const room = (isBelow ? height - row.bottom : row.top) - 4 - MARGIN;
  const side = isBelow ? { top: row.bottom + 4 } : { bottom: height - row.top + 4 };
  return { left, ...side, maxHeight: room };
}
