import { useEffect, useEffectEvent, useState } from 'react';
import { changesAnswered, isChanging } from '../http/changesUnderWay';
import { findWrongDay } from '../controls/dialogs/goToWrongDay';
import { confirmDiscard } from './confirmDiscard';

/** The open forms with entries that nobody has saved, and how each of them drops these. */
const unsaved = new Map<object, () => void>();
/** Where in the window's history they stand. The router's own numbers miss the addresses that are set. */
let place: number | undefined;
/** An address that is set, as at the end of a session, is followed without a question. */
let isStep = false;
let isAsking = false;
let isLeaving = false;

const placeNow = () => window.navigation?.currentEntry?.index;

async function ask(event: PopStateEvent): Promise<void> {
  const by = (placeNow() ?? 0) - (place ?? 0);
  // `go(-by)` below ends in another event, at the form's own place: nothing to ask.
  if (!isStep || by === 0 || isLeaving || unsaved.size === 0) {
    isLeaving = false;
    return;
  }
  event.stopImmediatePropagation();
  window.history.go(-by);
  if (isAsking) return;
  isAsking = true;
  isLeaving = await mayLeave();
  isAsking = false;
  if (isLeaving) window.history.go(by);
}

/**
 * Whether the page, or some forms in it, may be left: what is on its way is waited for, and the user is asked before the
 * rest is dropped.
 */
export async function mayLeave(...forms: readonly object[]): Promise<boolean> {
  const isLeft = (form: object) => forms.length === 0 || forms.includes(form);
  const isUnsaved = () => [...unsaved.keys()].some(isLeft) || (forms.length > 0 && findWrongDay() !== null);
  if (isChanging()) {
    await changesAnswered();
    // A form counts as unsaved until it is drawn with its answer.
    await new Promise((resolve) => setTimeout(resolve));
  }
  if (!isUnsaved()) return true;
  if (!(await confirmDiscard())) return false;
  for (const [form, discard] of unsaved) if (isLeft(form)) discard();
  return true;
}

let isFollowing = false;

/** A form that is part of a page leaves the menu and the header in reach: their links would drop it. */
async function askBeforeLink(event: MouseEvent): Promise<void> {
  const link = event.target instanceof Element && event.target.closest<HTMLAnchorElement>('a[href^="#/"]');
  const opensElsewhere = event.ctrlKey || event.metaKey || event.shiftKey;
  if (!link || link.target || opensElsewhere || link.hash === window.location.hash) return;
  if (unsaved.size === 0 || isFollowing) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  if (isAsking) return;
  isAsking = true;
  const isAgreed = await mayLeave();
  isAsking = false;
  if (!isAgreed) return;
  // The link may have gone with its menu, which closes while the question is open: a click on it does nothing.
  if (!link.isConnected) {
    window.location.hash = link.hash;
    return;
  }
  isFollowing = true;
  link.click();
  isFollowing = false;
}

async function askBeforeClose(event: Event): Promise<void> {
  if (unsaved.size === 0 && !isChanging()) return;
  event.preventDefault();
  if (isAsking) return;
  isAsking = true;
  const isAgreed = await mayLeave();
  isAsking = false;
  if (isAgreed) window.close();
}

/** To be called before the router starts: who listens first hears of it first. */
export function watchLeaving(): void {
  window.navigation?.addEventListener('navigate', ({ navigationType }) => {
    isStep = navigationType === 'traverse';
  });
  window.addEventListener('popstate', (event) => void ask(event));
  window.addEventListener('click', (event) => void askBeforeLink(event), true);
  // The desktop host tells of a close in this event; a browser asks in its own words.
  window.addEventListener('page-close', (event) => void askBeforeClose(event));
  window.addEventListener('beforeunload', (event) => unsaved.size > 0 && event.preventDefault());
}

/** Asks before a form is closed: once for all that are closed `beside` it, each named by its own question. */
export type MayClose = (...beside: readonly MayClose[]) => Promise<boolean>;

/**
 * The browser's Back, or a link beside the form, would drop what was typed without a word. Gives the question for the
 * form's own way out.
 */
export function useAskBeforeBack(isUnsaved: boolean, discard?: () => void): MayClose {
  const [mayClose] = useState(() => {
    const ask: MayClose = (...beside) => mayLeave(ask, ...beside);
    return ask;
  });
  useEffect(() => {
    // Drawn anew while the question brings the window back, the form would take the page before for its own place.
    if (!isAsking) place = placeNow();
  });
  const drop = useEffectEvent(() => discard?.());
  useEffect(() => {
    if (isUnsaved) unsaved.set(mayClose, () => drop());
    return () => void unsaved.delete(mayClose);
  }, [mayClose, isUnsaved]);
  return mayClose;
}
