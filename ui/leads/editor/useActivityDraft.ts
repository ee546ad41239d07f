import { formatToDateString } from '@/core/format/dates';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import type { Lead, LeadActivity } from '@/core/types/lead';
import { NEXT_STEP } from '../withNewestPlan';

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
const begun = draftsOf<LeadActivity>('activities', { together: [['note', 'activityDate'], NEXT_STEP] });
const changed = draftsOf<LeadActivity>('changedActivities', { together: [NEXT_STEP] });

/** An activity of one lead or several while it is filled in; whoever leaves it with entries is asked. */
export const useActivityDraft = (
  leadIds: readonly number[],
  start: LeadActivity,
  lead?: Pick<Lead, 'statusId'>,
) =>
  useStartedDraft(start.id ? changed : begun, start.id || `leads ${leadIds.join()}`, () =>
    asEntered(start, lead),
  );
