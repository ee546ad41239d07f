import type { SuppressKeyboardEventParams } from 'ag-grid-community';

const STOPS = 'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), [tabindex="0"]';

/**
 * Buttons and links in a cell by keyboard: Enter on the cell goes to the first, Tab on to the next,
 * and past the last one the grid moves on to the next cell. True keeps the key from the grid.
 */
export function moveInsideCell({ event }: SuppressKeyboardEventParams): boolean {
  const { key, shiftKey, target } = event;
  const cell = (target as Element).closest('.ag-cell');
  const stops = [...(cell?.querySelectorAll<HTMLElement>(STOPS) ?? [])];
  if (stops.length === 0) return false;
  const place = stops.indexOf(target as HTMLElement);
  if (place < 0) {
    if (key !== 'Enter' || target !== cell) return false;
    event.preventDefault();
    stops[0]?.focus();
    return true;
  }
  if (key === 'Enter' || key === ' ') return true;
  return key === 'Tab' && !!stops[place + (shiftKey ? -1 : 1)];
}
