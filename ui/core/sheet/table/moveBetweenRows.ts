import type { KeyboardEvent } from 'react';

const controlsIn = (cell: Element | null | undefined) => [
  ...(cell?.querySelectorAll<HTMLElement>('a, button, input, [tabindex="0"]') ?? []),
];

/** The arrows up and down lead to the same control of the next row; by Tab alone thousands of rows are far away. */
export function moveBetweenRows(event: KeyboardEvent): void {
  const isDown = event.key === 'ArrowDown';
  const control = event.target as HTMLElement;
  const cell = control.closest('td');
  const row = cell?.closest('tr');
  // Date fields and open lists need the keys themselves; in a number field only the browser's own step was stopped.
  const isTaken = event.defaultPrevented && !control.matches('[type="number"]');
  if ((!isDown && event.key !== 'ArrowUp') || isTaken || !cell || !row) return;
  if (control.matches('[type="date"], [role="combobox"]')) return;

  const next = (isDown ? row.nextElementSibling : row.previousElementSibling) as HTMLTableRowElement | null;
  const same = controlsIn(next?.cells[cell.cellIndex])[controlsIn(cell).indexOf(control)];
  const target = same ?? controlsIn(next)[0];
  if (!target) return;
  event.preventDefault();
  target.focus();
}
