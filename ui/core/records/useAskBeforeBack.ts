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

/** For what leaves the page by itself, such as a sign-out. */
export const mayLeave = async (): Promise<boolean> => unsaved.size === 0 || confirmDiscard();

let isFollowing = false;

/** The menu and the header stay in reach beside a form that is part of a page. */
async function askBeforeLink(event: MouseEvent): Promise<void> {
  const link = event.target instanceof Element && event.target.closest<HTMLAnchorElement>('a[href^="#/"]');
  const opensElsewhere = event.ctrlKey || event.metaKey || event.shiftKey;
  if (!link || link.target || opensElsewhere || link.hash === window.location.hash) return;
  if (unsaved.size === 0 || isFollowing) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  if (isAsking) return;
  isAsking = true;
  const isAgreed = await confirmDiscard();
  isAsking = false;
  if (!isAgreed) return;
  // A menu that was closed meanwhile has taken its link along.
  if (!link.isConnected) {
    window.location.hash = link.hash;
    return;
  }
  isFollowing = true;
  link.click();
  isFollowing = false;
}

/** To be called before the router starts: who listens first hears of it first. */
export function watchLeaving(): void {
  window.addEventListener('popstate', (event) => void ask(event));
  window.addEventListener('click', (event) => void askBeforeLink(event), true);
  // A browser asks in its own words when its tab is closed or reloaded.
  window.addEventListener('beforeunload', (event) => unsaved.size > 0 && event.preventDefault());
}

/** The browser's Back, or a link beside the form, would drop what was typed without a word. */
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
