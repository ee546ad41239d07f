import type { SuppressKeyboardEventParams } from 'ag-grid-community';
import { focusableIn } from '../controls/dialogs/openDialogs';

const STOPS = 'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), [tabindex="0"]';

/** To what stands before or behind the rows. */
function leaveRows(cell: Element, isBack: boolean): void {
  const rows = cell.closest('.ag-grid-viewport, .ag-body') ?? cell;
  const side = isBack ? Node.DOCUMENT_POSITION_PRECEDING : Node.DOCUMENT_POSITION_FOLLOWING;
  const beside = focusableIn(cell.closest('[role="dialog"]') ?? document.body).filter(
    (stop) => rows.compareDocumentPosition(stop) === side && !stop.matches('.ag-tab-guard'),
  );
  beside.at(isBack ? -1 : 0)?.focus();
}

/**
 * Buttons and links in a cell by keyboard: Enter on the cell goes to the first, Tab on to the next. Past the last one,
 * and from any other cell, Tab leaves the rows, between which the arrow keys move. True keeps the key from the grid.
 */
export function moveInsideCell({ event }: SuppressKeyboardEventParams): boolean {
  const { key, shiftKey, target } = event;
  const cell = (target as Element).closest('.ag-cell');
  if (!cell) return false;
  const stops = [...cell.querySelectorAll<HTMLElement>(STOPS)];
  const place = stops.indexOf(target as HTMLElement);
  if (key === 'Tab') {
    if (place >= 0 && stops[place + (shiftKey ? -1 : 1)]) return true;
    event.preventDefault();
    leaveRows(cell, shiftKey);
    return true;
  }
  if (place >= 0) return key === 'Enter' || key === ' ';
  if (key !== 'Enter' || target !== cell || stops.length === 0) return false;
  event.preventDefault();
  stops[0]?.focus();
  return true;
}
