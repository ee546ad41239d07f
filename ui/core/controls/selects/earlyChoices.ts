import i18next from 'i18next';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { showWaiting } from '@/core/feedback/toasts';

/** A list that has not come by then may never come, such as one that was refused: nothing waits for it any longer. */
const LONGEST_MS = 8_000;

type Held = 'choice' | 'act';

const held: Record<Held, number> = { choice: 0, act: 0 };
const watchers = new Set<() => void>();

const change = (what: Held, by: number) => {
  held[what] += by;
  watchers.forEach((watch) => watch());
};

/** Holds until the returned function is called. */
function hold(what: Held): () => void {
  change(what, 1);
  let isOver = false;
  return () => {
    if (!isOver) change(what, -1);
    isOver = true;
  };
}

/** Something was typed into a select whose list is still read: what it means is known with the list. */
export function holdForChoice(): () => void {
  const release = hold('choice');
  const timer = setTimeout(release, LONGEST_MS);
  return () => {
    clearTimeout(timer);
    release();
  };
}

function useHeld(isHeldNow: () => boolean): boolean {
  const [isHeld, setHeld] = useState(isHeldNow);
  useEffect(() => {
    const watch = () => setHeld(isHeldNow());
    watchers.add(watch);
    watch();
    return () => void watchers.delete(watch);
  }, [isHeldNow]);
  return isHeld;
}

const isChoiceHeld = () => held.choice > 0;
const isAnythingHeld = () => held.choice + held.act > 0;

/** Whether a choice is still to come, or what was asked for with it. */
export const useIsChoosing = () => useHeld(isAnythingHeld);

/** Does what is asked for only when all that was typed into selects is chosen, and then with these choices. */
export function useWhenChosen(act: () => unknown): () => void {
  const isHeld = useHeld(isChoiceHeld);
  const release = useRef<() => void>(undefined);
  const actHeld = useEffectEvent(() => {
    if (!release.current) return;
    act();
    release.current();
    release.current = undefined;
  });
  useEffect(() => {
    if (!isHeld) actHeld();
  }, [isHeld]);
  useEffect(() => () => release.current?.(), []);
  const wait = useCallback(() => {
    if (release.current) return;
    const end = hold('act');
    const endNotice = showWaiting(i18next.t('common.loading'));
    release.current = () => {
      endNotice();
      end();
    };
  }, []);
  return isHeld ? wait : () => void act();
}
