/*
 * Holds the draft of an activity, sends it through the caller's save and reports the outcome. The
 * callers decide which request is made and for which leads; this dialog owns the typed text, the
 * busy state and the order of closing.
 */
import { useState } from 'react';
import { replySucceeded } from '@/core/api/replyBodies';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadActivity } from '@/core/types/lead';
import { ActivityForm } from '../editor/ActivityForm';
import { emptyActivity } from '../editor/emptyActivity';
import { useActivityDraft } from '../editor/useActivityDraft';

interface Props {
  /** Whose it is. */
  leadIds: readonly number[];
  title: string;
  statusList: readonly CrmStatus[];
  save: (activity: LeadActivity, requestId: string) => HttpReply<ApiEnvelope>;
  savedText: string;
  onSaved: () => void;
  onClose: () => void;
}

/** An activity from the board, for one lead or many; what was typed stays until it is saved. */
export function ActivityDialog({ leadIds, title, statusList, save, savedText, onSaved, onClose }: Props) {
  // Kept in state so that the draft has one and the same starting activity through all renders.
  const [start] = useState(emptyActivity);
  const draft = useActivityDraft(leadIds, start);
  const { busy, run } = useOneAtATime();
  const send = () =>
    void run(async () => {
      const reply = await draft.save({ add: save }, replySucceeded);
      // A failed save returns here, before the dialog closes, so the user can correct the text and
      // send it again.
      if (!replySucceeded(reply))
        return showErrorMessages(reply?.data.errorMessage, 'Failed to save activity. Please try again.');
      showSuccessToast(savedText);
      // Closes directly, as the text is saved by now; dismissing the dialog goes through
      // draft.closeWith instead. The caller reads the leads again only afterwards.
      onClose();
      onSaved();
    });
  return (
    <SideModal title={title} isLoading={busy} onOkClick={send} onClose={draft.closeWith(onClose)}>
      <ActivityForm
        activityData={draft.value}
        setActivity={(next) => draft.type(() => next)}
        leadStatuses={statusList}
      />
    </SideModal>
  );
}
