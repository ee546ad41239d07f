import type { KeyboardEvent } from 'react';

/** Enter saves and Escape gives up in every cell of a typed row, unless the cell's widget needed the key. */
export const rowKeys =
  (save: () => void, giveUp: () => void) =>
  (event: KeyboardEvent): void => {
    // An input method confirms its text with Enter, and drops it with Escape.
    if (event.nativeEvent.isComposing) return;
    if (event.key === 'Escape') giveUp();
    if (event.key !== 'Enter' || event.defaultPrevented) return;
    event.preventDefault();
    save();
  };
