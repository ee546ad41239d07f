import { newestDialog } from './openDialogs';

const CONTROL = 'button, a, input, select, textarea, label, [role="option"], [role^="menuitem"]';

const controlAt = (event: Event) => (event.target as Element | null)?.closest?.(CONTROL) ?? null;
const STATES = ['aria-expanded', 'aria-pressed', 'aria-checked'];

/** Its name and its state. */
function signOf(control: Element | null): string | undefined {
  if (!control) return undefined;
  const name = control.getAttribute('aria-label') ?? control.textContent;
  const field = control instanceof HTMLLabelElement ? control.control : control;
  // The list under a field may open while a double click marks a word in it.
  if (field instanceof HTMLInputElement) return `${name} ${field.checked}`;
  return [name, ...STATES.map((state) => control.getAttribute(state))].join();
}
/** A question stands above all dialogs. */
const frontLayer = () => document.querySelector('.swal2-container') ?? newestDialog();

/**
 * Many people double-click everything. What the first press has closed, opened, removed or changed is something else by
 * the second: that one must not act on what stands there now, such as the next person's remove button, a "Yes", the
 * "Resume" that was a "Pause", or a menu that has just opened. Nor may Enter when it is held a moment too long.
 */
export function dropStrayPress(): void {
  let pressed: Element | null = null;
  let sign: string | undefined;
  let layer: Element | undefined;
  let isStray = false;

  const drop = (event: Event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  const press = (event: MouseEvent) => {
    const control = controlAt(event);
    const isOther = pressed !== null && signOf(control) !== sign;
    isStray = event.detail > 1 && (isOther || frontLayer() !== layer);
    if (isStray) drop(event);
    pressed = control;
    sign = signOf(control);
    layer = frontLayer();
  };
  const follow = (event: MouseEvent) => {
    if (isStray && event.detail > 1) drop(event);
  };
  const hold = (event: KeyboardEvent) => {
    const isWriting = (event.target as Element | null)?.matches?.('textarea, [contenteditable="true"]');
    if (event.key === 'Enter' && event.repeat && !isWriting) drop(event);
  };
  document.addEventListener('keydown', hold, true);
  document.addEventListener('mousedown', press, true);
  for (const type of ['mouseup', 'click', 'dblclick'] as const) document.addEventListener(type, follow, true);
}
