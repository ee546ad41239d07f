import type { KeyboardEvent } from 'react';

/** Where the last figure was typed. */
let typedAt = -1;
/** The figures typed since the last sign between them, and whether they began the field. */
let figures = '';
let isFirst = false;
/** All that was typed in one go. */
let written = '';

export const writtenPeriod = (): string => written;
export const forgetWritten = (): void => {
  written = '';
  figures = '';
};

const pressAgain = (input: HTMLInputElement, key: string) =>
  input.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));

/** A day before its month, or slashes: the field knows neither. */
const isOtherwise = (sign: string) =>
  (/[/.]/.test(sign) && figures !== '') || (isFirst && /^\d{1,2}$/.test(figures));

/**
 * Lets a period be typed as it is written, from its first figure over its dashes to its last. The field goes on
 * to the next part by itself when one is full, and takes every other letter for a figure that is none. What is
 * written in another way than the field's own goes to `onText`, as far as it was typed.
 */
export function typePeriod(event: KeyboardEvent, onText: (text: string) => void): void {
  const { key, target: input } = event;
  if (!(input instanceof HTMLInputElement)) return;
  if (key.length !== 1 || event.ctrlKey || event.metaKey || event.altKey) {
    // The step to the next part is our own and ends nothing.
    if (key !== 'Shift' && event.isTrusted) forgetWritten();
    return;
  }
  const isFigure = /\d/.test(key);
  const isAllSelected =
    input.value && input.selectionStart === 0 && input.selectionEnd === input.value.length;
  if (isFigure && !isAllSelected) {
    if (!figures) isFirst = input.selectionStart === 0;
    figures += key;
    written += key;
    typedAt = input.selectionStart ?? -1;
    return;
  }
  event.preventDefault();
  event.stopPropagation();
  if (isFigure) {
    forgetWritten();
    // Whatever part was chosen before: what replaces all begins at the beginning.
    input.setSelectionRange(0, 0);
    input.click();
    queueMicrotask(() => pressAgain(input, key));
    return;
  }
  written += key;
  const typed = figures;
  const isText = isOtherwise(key);
  figures = '';
  if (isText) onText(typed + key);
  else if (typedAt === input.selectionStart) {
    typedAt = -1;
    pressAgain(input, 'ArrowRight');
  }
}
