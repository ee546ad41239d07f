const isNumber = (target: EventTarget | null): target is HTMLInputElement =>
  target instanceof HTMLInputElement && target.type === 'number';

/**
 * The wheel scrolls past a number field, and the arrows up and down go past it; in the one that has the focus the
 * browser would also change the number.
 */
export function keepTypedNumbers(): void {
  const leave = ({ target }: Event) => {
    if (isNumber(target) && target === document.activeElement) target.blur();
  };
  const keep = (event: KeyboardEvent) => {
    if (isNumber(event.target) && (event.key === 'ArrowUp' || event.key === 'ArrowDown'))
      event.preventDefault();
  };
  document.addEventListener('wheel', leave, { capture: true, passive: true });
  document.addEventListener('keydown', keep, true);
}
