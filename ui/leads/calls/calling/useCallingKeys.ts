import { useEffect, useEffectEvent } from 'react';
import type { LeadCallStatus } from '@/core/rules/leadCall';
import { outcomeOfKey, type OutcomeVariant } from './outcomes';

interface Actions {
  pick: (status: LeadCallStatus, variant?: OutcomeVariant) => void;
  move: (by: 1 | -1) => void;
  writeNote: () => void;
  leaveNote: () => void;
}

/**
 * The whole page by keyboard: digits record outcomes (with Alt also while a note is written), the arrows change
 * the lead, N leads to the note, as any other letter with which it begins, and Escape back from it.
 */
export function useCallingKeys(isActive: boolean, { pick, move, writeNote, leaveNote }: Actions) {
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const { key, code, altKey, target } = event;
    // A key held down would go through the whole list.
    if (event.repeat || event.isComposing || event.ctrlKey || event.metaKey) return;
    const isWriting = target instanceof Element && target.matches('input, textarea, select');
    if (isWriting && key === 'Escape') leaveNote();
    if (isWriting && !altKey) return;
    // With Alt some keyboards write other characters.
    const outcome = outcomeOfKey(/^(?:Digit|Numpad)(\d)$/.exec(code)?.[1] ?? key);
    if (outcome) pick(...outcome);
    else if (altKey) return;
    else if (key === 'ArrowLeft') move(-1);
    else if (key === 'ArrowRight') move(1);
    else if (key.toLowerCase() === 'n') writeNote();
    // Whoever types at once writes the note: a digit further on in it would record an outcome.
    else if (/^\p{L}$/u.test(key)) return writeNote();
    else return;
    event.preventDefault();
  });
  useEffect(() => {
    if (!isActive) return undefined;
    const listen = (event: KeyboardEvent) => onKeyDown(event);
    document.addEventListener('keydown', listen);
    return () => document.removeEventListener('keydown', listen);
  }, [isActive]);
}
