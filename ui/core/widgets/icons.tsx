/*
 * Draws small inline icons that take the colour of the surrounding text through currentColor. The
 * stroked ones share Outline; the filled ones bring their own svg, and the handset borrows its
 * path from legendIcons so that both places show the same shape. All are hidden from screen
 * readers, so a button that holds nothing but an icon needs a label of its own.
 */
import type { ReactNode } from 'react';
import { legendIcons } from './legendIcons';

/** An outline in the colour of the text around it. */
function Outline({ size, children }: { size: number; children: ReactNode }) {
  // The view box equals the size in pixels, so one path unit is one pixel and the stroke stays 1.5
  // wide. The children must be drawn for that size: changing 20 to 16 on an icon would crop its
  // drawing to 16 units, not shrink it.
  return (
    <svg
      width={size}
      height={size}
      viewBox={`0 0 ${size} ${size}`}
      fill="none"
      stroke="currentColor"
      strokeWidth="1.5"
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden
    >
      {children}
    </svg>
  );
}

/** A banknote. */
export const CostIcon = () => (
  <Outline size={20}>
    <rect x="2" y="4.5" width="16" height="11" rx="2" />
    <circle cx="10" cy="10" r="2.25" />
    <path d="M5 9v2M15 9v2" />
  </Outline>
);

/** A stopwatch. */
export const ClockIcon = () => (
  <Outline size={20}>
    <circle cx="10" cy="11.5" r="6.75" />
    <path d="M10 8v3.500M8 2h4" />
  </Outline>
);

/** A nut. */
export const SettingsIcon = () => (
  <Outline size={16}>
    <path d="M5 2h6a1 1 0 0 1 .87.5l2.8 5a1 1 0 0 1 0 1l-2.8 5a1 1 0 0 1-.87.5H5a1 1 0 0 1-.87-.5l-2.8-5a1 1 0 0 1 0-1l2.8-5A1 1 0 0 1 5 2z" />
    <circle cx="8" cy="8" r="2.25" />
  </Outline>
);

/** Two people, one behind the other. */
export const TeamVIewIcon = () => (
  <Outline size={16}>
    <circle cx="6" cy="5" r="2.5" />
    <path d="M1.25 13.500a4.75 4.75 0 0 1 9.5 0M10.5 2.700a2.5 2.5 0 0 1 0 4.600M12.5 9.600a4.75 4.75 0 0 1 2.25 3.9" />
  </Outline>
);

/** Clock hands in an arrow that turns back. */
export const RequestIcon = () => (
  <svg width="14" height="12" viewBox="0 0 14 12" fill="currentColor" aria-hidden>
    <path d="M8 0a6 6 0 0 0-6 6H0l2.75 3L5.5 6h-2A4.5 4.5 0 1 1 5 9.350L3.95 10.420A6 6 0 1 0 8 0zM7.3 3v3.420l2.9 1.74.650-1.070L8.55 5.700V3z" />
  </svg>
);

/** A speech bubble with a dot. */
export const CommentIcon = () => (
  <svg width="16" height="12" viewBox="0 0 24 24" fill="currentColor" aria-hidden>
    <path d="M12.5 3H4a3 3 0 0 0-3 3v17l5-4.5h14a3 3 0 0 0 3-3v-4.1A6.5 6.5 0 0 1 12.5 3z" />
    <circle cx="19" cy="5" r="4" />
  </svg>
);

/** A telephone handset. */
export const CallIcon = () => (
  <svg width="16" height="12" viewBox="0 0 24 24" fill="currentColor" aria-hidden>
    <path d={legendIcons.call.path} />
  </svg>
);
