import { useCallback, useState } from 'react';
import { userStorage } from './userStorage';

const drafts = userStorage<string>('notes');

/** The note that was typed for a lead and not sent yet; it stands there again wherever the lead is opened next. */
export const noteDraftOf = (leadId: number): string => drafts.read()[leadId] ?? '';

export const keepNoteDraft = (leadId: number, note: string): void =>
  drafts.write(leadId, note.trim() ? note : undefined);

export function useNoteDraft(leadId: number) {
  const [draft, setDraft] = useState(() => ({ leadId, note: noteDraftOf(leadId) }));
  const write = useCallback(
    (note: string) => {
      setDraft({ leadId, note });
      keepNoteDraft(leadId, note);
    },
    [leadId],
  );
  // Another lead has its own note, at once.
  const note = draft.leadId === leadId ? draft.note : noteDraftOf(leadId);
  return [note, write] as const;
}
