import { useEffect } from 'react';
import type { LeadCallRow } from '@/core/rules/leadCall';

const listeners = new Set<(row: LeadCallRow) => void>();

/** Tells every open list of a row as the server has it now, wherever it was changed. */
export const announceRow = (row: LeadCallRow): void => listeners.forEach((listener) => listener(row));

/** For lists: a save may end on another screen than the one on which it began. `onSaved` must be stable. */
export function useSavedRows(onSaved: (row: LeadCallRow) => void): void {
  useEffect(() => {
    listeners.add(onSaved);
    return () => void listeners.delete(onSaved);
  }, [onSaved]);
}
