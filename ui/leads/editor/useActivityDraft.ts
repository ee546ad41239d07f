import { useState } from 'react';
import { formatToDateString } from '@/core/format/dates';
import { isSameRecord } from '@/core/records/isSameRecord';
import { mayDiscard } from '@/core/records/mayDiscard';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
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

/** An activity while it is filled in; whoever leaves it with entries is asked. */
export function useActivityDraft(start: () => LeadActivity, lead?: Pick<Lead, 'statusId'>) {
  const [first] = useState(() => asEntered(start(), lead));
  const [activity, setActivity] = useState(first);
  const isChanged = !isSameRecord(activity, first);
  useAskBeforeBack(isChanged);
  return { activity, setActivity, first, mayClose: () => mayDiscard(isChanged) };
}
