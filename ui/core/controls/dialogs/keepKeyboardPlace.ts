import { focusableIn, isReachable, newestDialog } from './openDialogs';

/** An element on the way from the one with the focus up to the page. */
interface Step {
  element: Element;
  /** Its place among its neighbours. */
  at: number;
  /** Finds the same record's element when the list was drawn anew. */
  record?: string;
}

interface Place {
  page: string;
  steps: Step[];
}

const LOOK_EVERY_MS = 80;
/** A save may take its time until the pressed control goes. */
const LOOK_FOR_MS = 15_000;
/** Menus and dialogs come between a control and what it does. */
const MOST_PLACES = 5;

const pageNow = () => window.location.hash.split('?')[0] ?? '';

function recordOf(element: Element): string | undefined {
  const mark = [...element.attributes].find(
    ({ name, value }) => (name.startsWith('data-') || name === 'row-id') && /^\d+$/.test(value),
  );
  return mark && `[${mark.name}="${mark.value}"]`;
}

function placeOf(focused: Element): Place {
  const steps: Step[] = [];
  for (let element: Element | null = focused; element?.parentElement; element = element.parentElement) {
    const at = Array.prototype.indexOf.call(element.parentElement.children, element);
    steps.push({ element, at, record: recordOf(element) });
  }
  return { page: pageNow(), steps };
}

/** What stands where the steps led; else what can be reached next to it, first behind it and then before. */
function successorIn(base: Element, steps: readonly Step[]): HTMLElement | undefined {
  const neighbours = [...base.children];
  const at = steps.at(-1)?.at ?? 0;
  const same = steps.reduceRight<Element | undefined>((parent, step) => parent?.children[step.at], base);
  if (same && isReachable(same)) return same;
  for (const neighbour of [...neighbours.slice(at), ...neighbours.slice(0, at).reverse()]) {
    const found = isReachable(neighbour) ? neighbour : focusableIn(neighbour)[0];
    if (found) return found;
  }
  return undefined;
}

function successorOf({ page, steps }: Place): HTMLElement | undefined {
  if (page !== pageNow()) return undefined;
  for (const [i, { element, record }] of steps.entries()) {
    const base = element.isConnected ? element : record && document.querySelector(record);
    if (!base) continue;
    // So far up, anything might come next.
    if (base.matches('body, body > *, main')) return undefined;
    const found = i === 0 && isReachable(base) ? base : successorIn(base, steps.slice(0, i));
    if (found) return found;
  }
  return undefined;
}

/**
 * A pressed control may go with what it did: a tag, a row, a button that becomes another. By keyboard the user goes on
 * from what takes its place, and not from the top of the page. After a press with the mouse the next key must not act on
 * a neighbour: the dialog or the page has the focus. An open dialog never loses it.
 */
export function keepKeyboardPlace(): void {
  let places: Place[] = [];
  let timer: ReturnType<typeof setInterval> | undefined;
  let until = 0;
  let isByKey = false;
  let wasLost = false;
  let wasOff = false;

  const stop = () => {
    clearInterval(timer);
    timer = undefined;
    wasLost = false;
    wasOff = false;
  };
  const look = () => {
    if (Date.now() > until) return stop();
    const dialog = newestDialog();
    const control = places[0]?.steps[0]?.element;
    if ((!control && !dialog) || document.activeElement !== document.body) {
      wasLost = false;
      return;
    }
    // Disabled for the time of a save, it comes back; not when the save has closed its dialog.
    const isOff =
      (dialog ?? document).contains(control ?? null) && control?.closest(':disabled, [inert]') != null;
    const isBack = wasOff && !isOff;
    wasOff = isOff;
    if (isOff || (control?.isConnected && !isBack && !dialog)) return;
    // Whoever knows better where to go on has been there by the second look.
    if (!wasLost) {
      wasLost = true;
      wasOff = isBack;
      return;
    }
    wasLost = false;
    const next =
      isByKey || isBack
        ? places.reduce<HTMLElement | undefined>((found, place) => found ?? successorOf(place), undefined)
        : undefined;
    const place = next && (!dialog || dialog.contains(next)) ? next : dialog;
    (place ?? document.querySelector<HTMLElement>('main'))?.focus({ preventScroll: true });
  };
  const watch = ({ type }: Event) => {
    // A key that meets no control, as Space to scroll, doesn't take over from the mouse.
    isByKey = type === 'keydown' && (isByKey || document.activeElement !== document.body);
    if (type !== 'keydown') stop();
    until = Date.now() + LOOK_FOR_MS;
    timer ??= setInterval(look, LOOK_EVERY_MS);
  };

  document.addEventListener('focusin', ({ target }) => {
    if (!(target instanceof Element) || places[0]?.steps[0]?.element === target) return;
    places = [placeOf(target), ...places].slice(0, MOST_PLACES);
  });
  document.addEventListener('pointerdown', watch, true);
  document.addEventListener('keydown', watch, true);
}
