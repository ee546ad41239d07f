/**
 * For a field that loses the focus: whoever only turns to another window, as to look up the rest of an amount, goes on
 * with the entry on coming back.
 */
export const isWindowLeft = ({ target }: { target: EventTarget }): boolean =>
  document.activeElement === target && !document.hasFocus();
