import { formatToDateString } from '@/core/format/dates';
import { mayDiscard } from '@/core/records/mayDiscard';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import { begunForms, useBegunValues } from '@/core/records/useBegunForm';
import type { Lead, LeadActivity } from '@/core/types/lead';

/** Days as date inputs take them, and the stage that the lead has now. */
export const asEntered = (
  activity: LeadActivity,
  lead: Pick<Lead, 'statusId'> | undefined,
): LeadActivity => ({
  ...activity,
  activityDate: formatToDateString(activity.activityDate || new Date()),
  nextActionDate: activity.nextActionDate
    ? formatToDateString(activity.nextActionDate)
    : activity.nextActionDate,
  leadStatusId: activity.leadStatusId || lead?.statusId || undefined,
});

/** The note on yesterday's call is none on a call of today. */
const CONVERSATION = [['note', 'activityDate']] as const;
const begunActivities = begunForms<LeadActivity>('activities');

/** An activity of one lead or several while it is filled in; whoever leaves it with entries is asked. */
export function useActivityDraft(
  leadIds: readonly number[],
  start: LeadActivity,
  lead?: Pick<Lead, 'statusId'>,
) {
  const begun = {
    forms: begunActivities,
    id: start.id,
    of: `leads ${leadIds.join()}`,
    figures: start.id ? undefined : CONVERSATION,
  };
  const draft = useBegunValues(begun, () => asEntered(start, lead));
  const { values: activity, setValues: setActivity, opened: first, isChanged, send } = draft;
  useAskBeforeBack(isChanged);
  return { activity, setActivity, first, send, mayClose: () => mayDiscard(isChanged) };
}
