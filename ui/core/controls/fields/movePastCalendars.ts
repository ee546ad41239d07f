import type { KeyboardEvent } from 'react';

const STOPS = '.rs-picker-toolbar button:not(:disabled)';

/**
 * Tab goes from the field of an open period panel to its shortcuts and its "OK", and past them on from
 * the field: the panel itself stands at the end of the document.
 */
export function movePastCalendars(event: KeyboardEvent, close: () => void): void {
  const panel = document.querySelector('.date-period-panel');
  if (!panel || (event.key !== 'Tab' && event.key !== 'Escape')) return;
  const target = event.target as HTMLElement;
  const isInside = panel.contains(target);
  const stops = [...panel.querySelectorAll<HTMLElement>(STOPS)];
  const next = event.key === 'Tab' ? stops[stops.indexOf(target) + (event.shiftKey ? -1 : 1)] : undefined;
  if (next) {
    event.preventDefault();
    event.stopPropagation();
    next.focus();
  } else if (isInside) {
    event.currentTarget.querySelector('input')?.focus();
    if (event.key === 'Escape' || event.shiftKey) event.preventDefault();
    event.stopPropagation();
    if (!event.shiftKey) close();
  }
}
