/*
 * Lets the user add an activity to a lead or change one, and tells the caller what that means for
 * the lead. The form types into a draft, and saving checks the required fields, then adds or
 * changes depending on whether the activity has an id. A new one is first matched with a fresh
 * reading of the lead, since its plan may have moved on while the dialog was open. Only after a
 * successful reply does onSaved receive the next step and status.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { changesOf } from '@/core/records/changesOf';
import { changeListed } from '@/core/records/changeListed';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead, LeadActivity } from '@/core/types/lead';
import { createActivity, editLeadActivity, getLead, getLeadActivities, leadUnread } from '../leadService';
import { NEXT_STEP, withNewestPlan } from '../withNewestPlan';
import { ActivityForm } from './ActivityForm';
import { useActivityDraft } from './useActivityDraft';

interface Props {
  /**
   * The activity the form begins with; without an id it is saved as a new one.
   */
  start: LeadActivity;
  lead: Lead;
  /** The lead as it was read. */
  stored: Lead;
  statuses: readonly CrmStatus[];
  /** Receives what the activity has changed of the lead. */
  onSaved: (change: Partial<Lead>) => void;
  onClose: () => void;
}

/** The dialog in which an activity of the open lead is added or changed. */
export function ActivityEditor({ start, lead, stored, statuses, onSaved, onClose }: Props) {
  const { t } = useTranslation();
  const draft = useActivityDraft([start.leadId], start, lead);
  // What is typed is kept apart from the stored starting values, which later show what the user
  // has really changed.
  const { value: activity, stored: first } = draft;
  const { busy, run } = useOneAtATime();

  const save = () => {
    // These checks run before the save begins, so a missing date shows a message without the
    // dialog turning busy.
    if (!activity.activityDate) return showErrorToast(t('leadCalls.quickUpdate.activityDateRequired'));
    if (!activity.nextActionDate) return showErrorToast('Please enter the next action date');
    if (!activity.leadId) return showErrorToast('Invalid lead ID. Cannot save activity.');
    void run(async () => {
      const { id, leadId } = activity;
      let sent = activity;
      // Only a new activity takes this path. An edit isn't merged with the lead's newest plan.
      if (!id) {
        const newest = (await getLead(leadId))?.data;
        // If the lead can't be read, nothing is sent, because the activity could overwrite a newer
        // plan unnoticed.
        if (!newest) return showErrorMessages((await leadUnread(leadId)).data.errorMessage);
        // A stage that is chosen in the editor, and not saved yet, is the user's own.
        const proposed = { ...first, leadStatusId: stored.statusId || undefined };
        // The merge gets four views: what was typed, what the form proposed, the lead as opened
        // and the lead as it is now. Together they tell a user's choice from a value that was
        // merely filled in.
        sent = withNewestPlan(activity, proposed, stored, newest);
      }
      const change = changeListed(() => getLeadActivities(leadId), editLeadActivity);
      // Sends the merged activity, not the draft passed in, which still lacks the newest plan.
      const add = (_: LeadActivity, requestId: string) => createActivity(sent, requestId);
      const reply = await draft.save({ add, change }, replySucceeded);
      const body = reply?.data;
      // A missing body counts as a failure too, and then onSaved isn't called.
      if (!succeeded(body))
        return showErrorMessages(body?.errorMessage, 'Failed to save activity. Please try again.');
      showSuccessToast(activity.id ? 'Activity updated successfully' : 'Activity saved successfully');
      // A mended typo plans nothing.
      const { nextAction, nextActionDate, leadStatusId } = id
        ? changesOf(activity, first, [NEXT_STEP])
        : sent;
      // Undefined fields are left out so that they can't erase the lead's values when the caller
      // merges them. An edit that touches none of the three passes an empty object, and a status
      // id of 0 is left out as well.
      onSaved({
        ...(nextAction !== undefined && { nextAction }),
        ...(nextActionDate !== undefined && { nextActionDate }),
        ...(leadStatusId && { statusId: leadStatusId }),
      });
    });
  };
  return (
    <SideModal
      title={t('leadActivity.addNewActivity')}
      isLoading={busy}
      onOkClick={save}
      onClose={draft.closeWith(onClose)}
    >
      <ActivityForm
        activityData={activity}
        setActivity={(next) => draft.type(() => next)}
        leadData={lead}
        leadStatuses={statuses}
      />
    </SideModal>
  );
}
