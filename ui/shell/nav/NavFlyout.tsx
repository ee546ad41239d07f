import type { ReactNode } from 'react';

export interface FlyoutPlace {
  groupKey: string;
  left: number;
  top: number;
}

const BESIDE_RAIL = 6;
const EDGE = 8;
/** Kept free below a flyout's top, so that one opened near the bottom still shows its entries. */
const LEAST_HEIGHT = 260;
const BOTTOM_EDGE = 12;

/** Beside the rail at the toggle's height; scrolling does not move it afterwards. */
export function placeFlyout(toggle: Element, groupKey: string): FlyoutPlace {
  const rail = toggle.closest('aside') ?? toggle;
  return {
    groupKey,
    left: rail.getBoundingClientRect().right + BESIDE_RAIL,
    top: Math.max(EDGE, Math.min(toggle.getBoundingClientRect().top, window.innerHeight - LEAST_HEIGHT)),
  };
}

interface Props {
  id: string;
  title: string;
  place: FlyoutPlace;
  children: ReactNode;
}

export function NavFlyout({ id, title, place: { left, top }, children }: Props) {
  return (
    <div
      id={id}
      className="nav-flyout"
      style={{ left, top, maxHeight: `calc(100vh - ${top + BOTTOM_EDGE}px)` }}
    >
      <p className="nav-flyout-title">{title}</p>
      <ul className="sidebar-nav-entries">{children}</ul>
    </div>
  );
}
