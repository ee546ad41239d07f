/*
 * Moves the focus through the table from the day cell where a key was pressed, stepping over cells
 * without a button and staying put when the table ends first.
 */
import type { KeyboardEvent } from 'react';

const STEPS: Record<string, [days: number, people: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

/** The arrow keys go to the next day or person that has something to press. */
export function moveAlongDays(event: KeyboardEvent<HTMLTableElement>): void {
  const step = STEPS[event.key];
  const cell = (event.target as Element).closest('td');
  const table = event.currentTarget;
  if (!step || !cell) return;
  // Only now, so that other keys keep their effect; the arrows would otherwise scroll the box.
  event.preventDefault();
  let [column, row] = [cell.cellIndex, (cell.parentElement as HTMLTableRowElement).rowIndex];
  for (;;) {
    column += step[0];
    row += step[1];
    const next = table.rows[row]?.cells[column];
    if (!next) return;
    const button = next.querySelector('button');
    if (button) return button.focus();
  }
}
