import { useCallback, useEffect, useState } from 'react';
import { userStorage } from './userStorage';

const drafts = userStorage<string>('notes');
/** Told of each change: a note may be sent from a drawer that is closed by the time the answer comes. */
const shown = new Set<(leadId: number, note: string) => void>();

/** The note that was typed for a lead and not sent yet; it stands there again wherever the lead is opened next. */
export const noteDraftOf = (leadId: number): string => drafts.read()[leadId] ?? '';

export function keepNoteDraft(leadId: number, note: string): void {
  drafts.write(leadId, note.trim() ? note : undefined);
  shown.forEach((show) => show(leadId, note));
}

/** What was written since a note was sent is the next one. */
export function dropSentNote(leadId: number, sent: string): void {
  if ([sent, ''].includes(noteDraftOf(leadId))) keepNoteDraft(leadId, '');
}

export function useNoteDraft(leadId: number) {
  const [draft, setDraft] = useState(() => ({ leadId, note: noteDraftOf(leadId) }));
  useEffect(() => {
    const show = (changedId: number, note: string) => {
      if (changedId === leadId) setDraft({ leadId, note });
    };
    shown.add(show);
    return () => void shown.delete(show);
  }, [leadId]);
  const write = useCallback((note: string) => keepNoteDraft(leadId, note), [leadId]);
  // Another lead has its own note, at once.
  const note = draft.leadId === leadId ? draft.note : noteDraftOf(leadId);
  return [note, write] as const;
}
