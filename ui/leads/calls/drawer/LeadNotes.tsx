/*
 * Lets the user write a note and send it by button or keyboard. The text belongs to the draft that
 * the parent hands in, which also supplies the request id, so this component keeps only whether a
 * note is on its way. Whatever comes of an attempt, the parent hears of it through onSent.
 */
import type { KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { replySucceeded } from '@/core/api/replyBodies';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { LeadActivity } from '@/core/types/lead';
import { useLeadCallErrors } from '../leadCallErrors';
import { addLeadCallNote } from '../leadCallService';
import type { LeadNote } from '../saving/useLeadNote';

interface Props {
  leadId: number;
  draft: LeadNote;
  track: <T>(save: () => Promise<T>) => Promise<T>;
  /** Without an answer the note may be there, too. */
  onSent: (activity: LeadActivity | undefined) => void;
}

export function LeadNotes({ leadId, draft, track, onSent }: Props) {
  const { t } = useTranslation();
  const showError = useLeadCallErrors();
  const { busy, run } = useOneAtATime();
  const { note } = draft.value;

  const add = () =>
    run(async () => {
      // The keyboard gets here with an empty box too, where the button is disabled. Nothing is
      // sent then, and onSent is not called.
      if (!note.trim()) return;
      let added: LeadActivity | undefined;
      try {
        // The draft decides what is sent and under which id; track wraps the request itself, so
        // that the drawer's indicator shows it.
        const reply = await draft.save(
          { add: (typed, requestId) => track(() => addLeadCallNote(leadId, typed.note, requestId)) },
          replySucceeded,
        );
        // A refusal arrives as a reply and is not thrown, so it is reported here and not in the
        // catch.
        if (!replySucceeded(reply))
          showErrorMessages(reply?.data.errorMessage, t('leadCalls.errors.Generic'));
        added = reply?.data.model;
      } catch (failure) {
        showError(failure);
      }
      // After a thrown failure this passes undefined, upon which the drawer reads the history
      // again.
      onSent(added);
    });
  const addByKey = (event: KeyboardEvent) => {
    // Enter alone makes a new line; with Ctrl or the Meta key it sends.
    if (event.key !== 'Enter' || !(event.ctrlKey || event.metaKey)) return;
    event.preventDefault();
    void add();
  };

  return (
    <div className="lead-notes">
      <textarea
        className="form-control"
        name="note"
        // The drawer is opened for a note, and what is typed into its other fields saves itself.
        autoFocus
        rows={3}
        placeholder={t('leadCalls.notes.placeholder')}
        aria-label={t('leadCalls.notes.placeholder')}
        value={note}
        // What is typed while it travels would go with the box.
        readOnly={busy}
        onChange={draft.change}
        onKeyDown={addByKey}
      />
      <Button
        type="primary"
        label={t('leadCalls.notes.addButton')}
        disabled={busy || !note.trim()}
        onClick={() => void add()}
      />
    </div>
  );
}
