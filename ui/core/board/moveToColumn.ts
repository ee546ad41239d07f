import type { KeyboardCoordinateGetter } from '@dnd-kit/core';

/** How far the next column lies in the direction of each arrow key, given the way to its centre. */
const distances: Record<string, (dx: number, dy: number) => number> = {
  ArrowRight: (dx, dy) => (dx > 0 ? dx + Math.abs(dy) * 3 : Infinity),
  ArrowLeft: (dx, dy) => (dx < 0 ? -dx + Math.abs(dy) * 3 : Infinity),
  ArrowDown: (dx, dy) => (dy > 0 ? dy + Math.abs(dx) * 3 : Infinity),
  ArrowUp: (dx, dy) => (dy < 0 ? -dy + Math.abs(dx) * 3 : Infinity),
};
/** Columns of one row differ by less in height. */
const SLACK = 8;

/** The column's title stays in sight above the card. */
const HEADER = 38;

/** Carries a card by arrow keys from column to column. */
export const moveToColumn: KeyboardCoordinateGetter = (event, { context, currentCoordinates }) => {
  const distance = distances[event.code];
  const { droppableContainers, droppableRects, over, collisionRect } = context;
  if (!distance) return undefined;
  event.preventDefault();
  const from = (over && droppableRects.get(over.id)) || collisionRect;
  if (!from) return undefined;

  let nearest: { element: HTMLElement | null; id: string | number; far: number } | undefined;
  for (const { id, node, disabled } of droppableContainers.getEnabled()) {
    const rect = droppableRects.get(id);
    if (!rect || disabled || id === over?.id) continue;
    const [dx, dy] = [rect.left - from.left, rect.top - from.top].map((way) =>
      Math.abs(way) < SLACK ? 0 : way,
    );
    const far = distance(dx ?? 0, dy ?? 0);
    if (far < (nearest?.far ?? Infinity)) nearest = { id, element: node.current, far };
  }
  if (!nearest) return currentCoordinates;
  nearest.element?.scrollIntoView({ block: 'nearest' });
  const rect = nearest.element?.getBoundingClientRect();
  return rect && { x: rect.left + SLACK, y: rect.top + HEADER };
};
