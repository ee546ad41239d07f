import type { KeyboardEvent } from 'react';

/** Enter saves and Escape gives up in every cell of a typed row, unless the cell's widget needed the key. */
export const rowKeys =
  (save: () => void, giveUp: () => void) =>
  (event: KeyboardEvent): void => {
    if (event.key === 'Escape') giveUp();
    // An input method confirms its text with Enter.
    if (event.key !== 'Enter' || event.defaultPrevented || event.nativeEvent.isComposing) return;
    event.preventDefault();
    save();
  };
