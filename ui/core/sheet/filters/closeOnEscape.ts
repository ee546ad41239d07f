import type { KeyboardEvent } from 'react';

/** For the frame of an open pill: Escape closes its list and gives the keyboard back to its button. */
export const closeOnEscape = (isOpen: boolean, close: () => void) => (event: KeyboardEvent<HTMLElement>) => {
  if (event.key !== 'Escape' || !isOpen) return;
  event.stopPropagation();
  close();
  event.currentTarget.querySelector('button')?.focus();
};
