import type { KeyboardEvent } from 'react';

/** Where the last figure was typed. */
let typedAt = -1;

const pressAgain = (input: HTMLInputElement, key: string) =>
  input.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));

/**
 * Lets a period be typed as it is written, from its first figure over its dashes to its last. The field goes on
 * to the next part by itself when one is full, and takes every other letter for a figure that is none.
 */
export function typePeriod(event: KeyboardEvent): void {
  const { key, target: input } = event;
  if (!(input instanceof HTMLInputElement) || key.length !== 1) return;
  if (event.ctrlKey || event.metaKey || event.altKey) return;
  const isFigure = /\d/.test(key);
  const isAllSelected =
    input.value && input.selectionStart === 0 && input.selectionEnd === input.value.length;
  if (isFigure && !isAllSelected) {
    typedAt = input.selectionStart ?? -1;
    return;
  }
  event.preventDefault();
  event.stopPropagation();
  if (isFigure) {
    // Whatever part was chosen before: what replaces all begins at the beginning.
    input.setSelectionRange(0, 0);
    input.click();
    queueMicrotask(() => pressAgain(input, key));
  } else if (typedAt === input.selectionStart) {
    typedAt = -1;
    pressAgain(input, 'ArrowRight');
  }
}
