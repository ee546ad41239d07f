/**
 * Moves the focus among the stops of a menu for Down, Up, Home and End; the ends meet. Tells whether the
 * key was one of them and came from a stop.
 */
export function moveFocus(menu: Element, selector: string, key: string, from: EventTarget): boolean {
  const stops = [...menu.querySelectorAll<HTMLElement>(selector)].filter((stop) => !stop.closest('[hidden]'));
  const index = stops.findIndex((stop) => stop === from);
  if (index < 0) return false;
  const next = { ArrowDown: index + 1, ArrowUp: index - 1, Home: 0, End: -1 }[key];
  if (next === undefined) return false;
  stops.at(next % stops.length)?.focus();
  return true;
}
