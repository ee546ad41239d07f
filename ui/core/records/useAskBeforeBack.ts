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

/** To be called before the router starts: who listens first hears of it first. */
export const watchBack = (): void => window.addEventListener('popstate', (event) => void ask(event));

/** The browser's Back would drop what was typed without a word. */
export function useAskBeforeBack(isUnsaved: boolean): void {
  const [form] = useState(() => ({}));
  useEffect(() => {
    place = placeIn(window.history.state);
  });
  useEffect(() => {
    if (isUnsaved) unsaved.add(form);
    return () => void unsaved.delete(form);
  }, [form, isUnsaved]);
}
