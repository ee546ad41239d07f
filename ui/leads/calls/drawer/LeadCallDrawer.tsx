/*
 * Shows one lead beside the call list and brings together two ways of saving: the details, which
 * the form hook sends by itself, and the note, which is sent on request. Both end in onSaved,
 * which hands the row to the list and has the history read again. Their two states are merged into
 * the one indicator at the top.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import type { LeadActivity } from '@/core/types/lead';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { LeadCallActivityHistory } from '../outcomes/LeadCallActivityHistory';
import { LeadStatusLine } from '../outcomes/LeadStatusLine';
import { SaveIndicator } from '../saving/SaveIndicator';
import { worstStatus } from '../saving/saveStatus';
import { useLeadNote } from '../saving/useLeadNote';
import { useSaveTracker } from '../saving/useSaveTracker';
import { LeadDetailsForm } from './LeadDetailsForm';
import { LeadNotes } from './LeadNotes';
import { useLeadDetails } from './useLeadDetails';
import '../outcomes/LeadSection.css';
import './LeadCallDrawer.css';

interface Props {
  row: LeadCallRow;
  /** Receives the row after each save, also after one that ends when the drawer is closed. */
  onChange: (row: LeadCallRow) => void;
  /** Somebody has deleted the lead meanwhile. */
  onGone: (leadId: number) => void;
  onClose: () => void;
}

/** A lead's details, which save themselves, its notes and its history beside the call list. */
export function LeadCallDrawer({ row, onChange, onGone, onClose }: Props) {
  const { t } = useTranslation();
  // Counts up with each save: the history gets it as its refresh token, so that two saves in a row
  // are two changes.
  const [historyToken, setHistoryToken] = useState(0);
  const rereadHistory = useCallback(() => setHistoryToken((token) => token + 1), []);
  const { status, track } = useSaveTracker();
  // Kept the same between renders as long as onChange is, and used by both the details and the
  // note.
  const onSaved = useCallback(
    (saved: LeadCallRow) => {
      onChange(saved);
      rereadHistory();
    },
    [onChange, rereadHistory],
  );
  const form = useLeadDetails(row, onSaved, onGone);
  const note = useLeadNote(row.leadId);
  // The indicator shows the worse of the two states. A missing name or an unsent note turns
  // "saved" into "idle", since not all that was typed is stored; the other states are shown as
  // they are.
  const saves = worstStatus(status, form.status);
  /** Nobody has sent these. */
  const isUnfinished = form.isNameMissing || note.isChanged;

  /** While the note travels, details may be saved. */
  const newestRow = useRef(row);
  // Runs after each render, so the ref holds the latest row. A note on its way calls the handler
  // of an earlier render, whose own row could bring back details that have been replaced since.
  useEffect(() => {
    newestRow.current = row;
  });
  const onNoteSent = (activity: LeadActivity | undefined) => {
    // Without an activity it is unknown what was stored, so the row stays as it is and only the
    // history is asked.
    if (!activity) return rereadHistory();
    // The answer to a note is an activity, not a row, so the row for the list is put together here
    // from the newest one and the three fields that the note changes.
    onSaved({
      ...newestRow.current,
      lastAction: activity.action,
      lastNote: activity.note,
      lastNoteDate: activity.activityDate,
    });
  };

  return (
    <SideModal title={row.companyName} onClose={onClose}>
      <div className="lead-sections">
        <LeadStatusLine row={row} strikesLabel={t('leadCalls.columns.notPicked')}>
          <SaveIndicator status={isUnfinished && saves === 'saved' ? 'idle' : saves} />
        </LeadStatusLine>
        <section>
          <h3>{t('leadCalls.drawer.details')}</h3>
          <LeadDetailsForm form={form} />
        </section>
        <section>
          <h3>{t('leadCalls.notes.title')}</h3>
          <LeadNotes leadId={row.leadId} draft={note} track={track} onSent={onNoteSent} />
          <LeadCallActivityHistory leadId={row.leadId} refreshToken={historyToken} />
        </section>
      </div>
    </SideModal>
  );
}
