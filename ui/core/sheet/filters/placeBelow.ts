type Box = Pick<DOMRect, 'top' | 'bottom' | 'left'>;

/** Where a layer of this width opens below its anchor without leaving the window. */
export const placeBelow = ({ bottom, left }: Omit<Box, 'top'>, width: number, gap = 6) => ({
  top: bottom + gap,
  left: Math.max(8, Math.min(left, window.innerWidth - width - 12)),
});

/** The top of a layer of this height: below its anchor, or above it in the last rows of a table. */
export const topBeside = ({ top, bottom }: Omit<Box, 'left'>, height: number, gap = 6): number =>
  bottom + gap + height > window.innerHeight && top - gap - height > 0 ? top - gap - height : bottom + gap;
