/** Blank between two tags. */
export const CHIP_GAP = 3;
/** Room for the button that stands for the tags left out. */
const MORE_WIDTH = 52;

/** How many tags, at least one, stand in the available width. */
export function countThatFit(widths: readonly number[], available: number): number {
  const needed = widths.reduce((sum, width) => sum + width, 0) + CHIP_GAP * (widths.length - 1);
  if (available <= 0 || needed <= available) return widths.length;
  let room = available - MORE_WIDTH - CHIP_GAP;
  const firstOut = widths.findIndex((width, i) => {
    room -= width + (i > 0 ? CHIP_GAP : 0);
    return room < 0;
  });
  return Math.max(1, firstOut);
}
