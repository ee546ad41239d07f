const CENTRE = 80;
const INNER = 34;
const WHOLE = Math.PI * 2;

export const at = (radius: number, angle: number) =>
  [CENTRE + radius * Math.cos(angle), CENTRE + radius * Math.sin(angle)].map((n) => n.toFixed(3)).join(' ');

/** The outline of a piece of the ring; an arc can't end where it begins, so a full ring is drawn in halves. */
export function ringPath(start: number, sweep: number, outer: number): string {
  if (sweep >= WHOLE - 0.001) {
    const [top, bottom] = [-Math.PI / 2, Math.PI / 2];
    const circle = (radius: number, turn: 0 | 1) =>
      `M${at(radius, top)}A${radius} ${radius} 0 1 ${turn} ${at(radius, bottom)}A${radius} ${radius} 0 1 ${turn} ${at(radius, top)}Z`;
    return circle(outer, 1) + circle(INNER, 0);
  }
  const end = start + sweep;
  const large = sweep > Math.PI ? 1 : 0;
  return `M${at(outer, start)}A${outer} ${outer} 0 ${large} 1 ${at(outer, end)}L${at(INNER, end)}A${INNER} ${INNER} 0 ${large} 0 ${at(INNER, start)}Z`;
}
