import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';

const notes = draftsOf<{ note: string }>('callNotes');

/** What is written during a call and not sent yet; it stands there again wherever the lead is opened next. */
export function useLeadNote(leadId: number) {
  const draft = useStartedDraft(notes, `lead ${leadId}`, () => ({ note: '' }));
  const save: typeof draft.save = async (store, isStored) => {
    const reply = await draft.save(store, isStored);
    // The next note begins with an empty box.
    if (isStored(reply)) draft.discard();
    return reply;
  };
  return { ...draft, save };
}

export type LeadNote = ReturnType<typeof useLeadNote>;
