/** The wheel scrolls past a number field; in one that has the focus the browser would also change the number. */
export function keepNumberOnWheel(): void {
  const leave = ({ target }: Event) => {
    if (target === document.activeElement && target instanceof HTMLInputElement && target.type === 'number')
      target.blur();
  };
  document.addEventListener('wheel', leave, { capture: true, passive: true });
}
