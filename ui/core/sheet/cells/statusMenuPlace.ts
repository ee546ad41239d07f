/*
 * Turns a pill's edges and the window's size into inline styles for a menu of fixed width, without
 * reading or changing the page itself.
 */
import type { CSSProperties } from 'react';

export const MENU_WIDTH = 176;
export const MENU_GAP = 4;
export const MENU_MAX_HEIGHT = 260;
export const MENU_MIN_HEIGHT = 120;
const EDGE = 8;

type Box = Pick<DOMRect, 'top' | 'bottom' | 'left'>;

/** Stands the status menu below its pill or, where there is too little room, above it. */
export function statusMenuPlace(pill: Box, windowWidth: number, windowHeight: number): CSSProperties {
  const below = windowHeight - pill.bottom - MENU_GAP;
  const above = pill.top - MENU_GAP;
  // In a window 800 high, a pill from 700 to 724 leaves 72 below and 696 above, so the menu opens
  // upwards.
  const upwards = below < MENU_MIN_HEIGHT && above > below;
  const room = upwards ? above : below;
  return {
    left: Math.max(EDGE, Math.min(pill.left, windowWidth - MENU_WIDTH - EDGE)),
    width: MENU_WIDTH,
    maxHeight: Math.max(MENU_MIN_HEIGHT, Math.min(MENU_MAX_HEIGHT, room)),
    ...(upwards ? { bottom: windowHeight - pill.top + MENU_GAP } : { top: pill.bottom + MENU_GAP }),
  };
}
