import type { KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import type { LeadActivity } from '@/core/types/lead';
import { useLeadCallErrors } from '../leadCallErrors';
import { addLeadCallNote } from '../leadCallService';
import { dropSentNote } from '../saving/noteDrafts';

interface Props {
  leadId: number;
  note: string;
  setNote: (note: string) => void;
  track: <T>(save: () => Promise<T>) => Promise<T>;
  onAdded: (activity: LeadActivity | undefined) => void;
}

export function LeadNotes({ leadId, note, setNote, track, onAdded }: Props) {
  const { t } = useTranslation();
  const showError = useLeadCallErrors();
  const { busy, run } = useOneAtATime();

  const add = () =>
    run(async () => {
      if (!note.trim()) return;
      try {
        const activity = await track(() => addLeadCallNote(leadId, note, crypto.randomUUID()));
        dropSentNote(leadId, note);
        onAdded(activity);
      } catch (failure) {
        showError(failure);
      }
    });
  const addByKey = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || !(event.ctrlKey || event.metaKey)) return;
    event.preventDefault();
    void add();
  };

  return (
    <div className="lead-notes">
      <textarea
        className="form-control"
        rows={3}
        placeholder={t('leadCalls.notes.placeholder')}
        aria-label={t('leadCalls.notes.placeholder')}
        value={note}
        // What is typed while it travels would go with the box.
        readOnly={busy}
        onChange={(event) => setNote(event.target.value)}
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
