/**
 * Whoever only turns to another window, as to look up the rest of an amount, goes on with the entry on coming back: no
 * field hears that the keyboard was away, and none saves, closes its menu or selects its text.
 */
export function keepFieldWhileAway(): void {
  let kept: EventTarget | null = null;
  const leave = (event: FocusEvent) => {
    kept = document.activeElement === event.target && !document.hasFocus() ? event.target : null;
    if (kept) event.stopPropagation();
  };
  const comeBack = (event: FocusEvent) => {
    if (event.target === kept) event.stopPropagation();
    kept = null;
  };
  window.addEventListener('focusout', leave, true);
  window.addEventListener('focusin', comeBack, true);
}
