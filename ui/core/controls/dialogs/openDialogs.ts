/** The dialogs on the screen, the newest last: only the newest holds the keyboard. */
interface OpenDialog {
  box: HTMLElement;
  level: number;
}

const open: OpenDialog[] = [];

const FOCUSABLE =
  'a[href], button, input, select, textarea, iframe, audio[controls], [contenteditable="true"], [tabindex]';

const isHidden = (element: Element) => element.closest('[hidden], [inert]') !== null || isUndrawn(element);
const isUndrawn = (element: Element) => {
  const { display, visibility } = getComputedStyle(element);
  return display === 'none' || visibility === 'hidden';
};

export const isReachable = (element: Element): element is HTMLElement =>
  element.matches(FOCUSABLE) &&
  (element as HTMLElement).tabIndex >= 0 &&
  !element.matches(':disabled') &&
  !isHidden(element);

export const focusableIn = (box: Element): HTMLElement[] =>
  [...box.querySelectorAll(FOCUSABLE)].filter(isReachable);

export const newestDialog = (): HTMLElement | undefined => open.at(-1)?.box;

/** The level above every open dialog. */
export const nextDialogLevel = (): number => Math.max(-1, ...open.map(({ level }) => level)) + 1;

/** Makes a drawn dialog the newest; `opened` had the focus before it. Gives the function that closes it. */
export function registerDialog(box: HTMLElement, level: number, opened: Element | null): () => void {
  // The dialog that this one replaces has just given the focus back.
  const cameFrom = opened?.isConnected ? opened : document.activeElement;
  const dialog = { box, level };
  open.push(dialog);
  if (open.length === 1) document.addEventListener('keydown', keepTabInside, true);
  if (!box.hasAttribute('aria-labelledby')) {
    box.setAttribute('aria-label', box.querySelector('h1, h2, h3, h4')?.textContent ?? '');
  }
  if (!box.contains(document.activeElement)) {
    const field = focusableIn(box).find((element) =>
      element.matches('.dialog-body :is(input, select, textarea)'),
    );
    (field ?? box).focus({ preventScroll: true });
    // As Tab does.
    if (field instanceof HTMLInputElement) field.select();
  }
  return () => {
    const below = open.slice(0, open.indexOf(dialog)).reverse();
    open.splice(open.indexOf(dialog), 1);
    if (open.length === 0) document.removeEventListener('keydown', keepTabInside, true);
    const focused = document.activeElement;
    if (focused && focused !== document.body && !box.contains(focused)) return;
    // What opened the dialog may be gone with another that this one replaced.
    const back = [cameFrom, ...below.map((other) => other.box)].find((element) => element?.isConnected);
    // Pieces of a drawn chart open dialogs too.
    if (back instanceof HTMLElement || back instanceof SVGElement) back.focus({ preventScroll: true });
  };
}

function keepTabInside(event: KeyboardEvent): void {
  const box = open.at(-1)?.box;
  if (event.key !== 'Tab' || !box) return;
  const focused = document.activeElement;
  const inside = box.contains(focused);
  // Calendars, menus and alerts draw their own layer beside the dialog and look after their keys.
  const behind = !focused || focused === document.body || focused.closest('#root, .dialog-box') !== null;
  if (!inside && !behind) return;
  const stops = focusableIn(box);
  const edge = event.shiftKey ? stops[0] : stops.at(-1);
  if (inside && focused !== edge && !(focused === box && event.shiftKey) && stops.length > 0) return;
  event.preventDefault();
  ((event.shiftKey ? stops.at(-1) : stops[0]) ?? box).focus();
}
