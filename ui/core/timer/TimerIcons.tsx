/**
 * Draws the three signs on a shared grid of 20 by 20. They are hidden from screen readers, so the
 * button around them has to carry the name.
 */
const icon = { width: 20, height: 20, viewBox: '0 0 20 20', 'aria-hidden': true } as const;

/** Filled circles in the current colour with their sign in white. */
export const PlayIcon = () => (
  <svg {...icon}>
    <circle cx="10" cy="10" r="10" fill="currentColor" />
    <path d="M8 6.2v7.6l6-3.8z" fill="#fff" />
  </svg>
);

/**
 * Bars from 7 to 9 and from 11 to 13 leave a gap centred on 10.
 */
export const PauseIcon = () => (
  <svg {...icon}>
    <circle cx="10" cy="10" r="10" fill="currentColor" />
    <path d="M7 6.5h2v7H7zM11 6.5h2v7h-2z" fill="#fff" />
  </svg>
);

export const StopIcon = () => (
  <svg {...icon}>
    <circle cx="10" cy="10" r="10" fill="currentColor" />
    <rect x="6.8" y="6.8" width="6.4" height="6.4" rx="0.8" fill="#fff" />
  </svg>
);
