/** Where a layer of this width opens below its anchor without leaving the window. */
export const placeBelow = ({ bottom, left }: Pick<DOMRect, 'bottom' | 'left'>, width: number, gap = 6) => ({
  top: bottom + gap,
  left: Math.max(8, Math.min(left, window.innerWidth - width - 12)),
});
