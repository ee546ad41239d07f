import { useEffect, useState } from 'react';
import { confirmDiscard } from './confirmDiscard';

/** The open forms with entries that nobody has saved. */
const unsaved = new Set<object>();
/** Where in the window's history they stand; the router numbers its entries. */
let place: number | undefined;
let isAsking = false;
let isLeaving = false;

const placeIn = (state: unknown) => (state as { idx?: number } | null)?.idx;

async function ask(event: PopStateEvent): Promise<void> {
  const next = placeIn(event.state);
  // The form's own place once more, or an address that was set, as at the end of a session.
  const isBack = next !== undefined && place !== undefined && next !== place;
  if (!isBack || isLeaving || unsaved.size === 0) {
    isLeaving = false;
    return;
  }
  const by = next - place!;
  event.stopImmediatePropagation();
  window.history.go(-by);
  if (isAsking) return;
  isAsking = true;
  isLeaving = await confirmDiscard();
  isAsking = false;
  if (isLeaving) window.history.go(by);
}

/** The browser's Back would drop what was typed without a word. */
export function useAskBeforeBack(isUnsaved: boolean): void {
  const [form] = useState(() => ({}));
  useEffect(() => {
    place = placeIn(window.history.state);
  });
  useEffect(() => {
    if (!isUnsaved) return undefined;
    // Ahead of the router.
    if (unsaved.size === 0) window.addEventListener('popstate', ask, true);
    unsaved.add(form);
    return () => {
      unsaved.delete(form);
      if (unsaved.size === 0) window.removeEventListener('popstate', ask, true);
    };
  }, [form, isUnsaved]);
}
