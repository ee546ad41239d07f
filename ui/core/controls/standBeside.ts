interface Place {
  /** Which edges are in line. */
  align?: 'start' | 'middle' | 'end';
  gap?: number;
  /** What stays free at the right edge of the window. */
  edge?: number;
  /** Longer content scrolls. */
  tallest?: number;
  /** The room below with which the layer makes do; as a rule its own height. */
  least?: number;
}

const EDGE = 8;
const LEAST_HEIGHT = 120;

/** Stands a layer below what opened it, or above where there is more room, and keeps it in the window. */
export function standBeside(
  layer: HTMLElement | null,
  anchor: Element | null,
  { align = 'start', gap = 4, edge = EDGE, tallest = Infinity, least }: Place = {},
): void {
  if (!layer || !anchor) return;
  const { innerWidth, innerHeight } = window;
  const { top, bottom, left, right } = anchor.getBoundingClientRect();
  const { offsetWidth: width, scrollHeight } = layer;
  const [below, above] = [innerHeight - bottom - gap, top - gap];
  const isAbove = below < (least ?? Math.min(tallest, scrollHeight)) && above > below;
  const inLine = { start: left, middle: (left + right - width) / 2, end: right - width }[align];
  Object.assign(layer.style, {
    left: `${Math.max(EDGE, Math.min(inLine, innerWidth - width - edge))}px`,
    top: isAbove ? 'auto' : `${bottom + gap}px`,
    bottom: isAbove ? `${innerHeight - top + gap}px` : 'auto',
    maxHeight: `${Math.max(LEAST_HEIGHT, Math.min(tallest, isAbove ? above : below))}px`,
  });
}
