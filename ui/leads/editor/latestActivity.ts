import { toLocalDate } from '@/core/format/dates';
import type { LeadActivity } from '@/core/types/lead';

/** By date, whatever the order; of one day the first in the list. An activity without a date is never later. */
export function latestActivity(activities: readonly LeadActivity[]): LeadActivity | undefined {
  const timeOf = ({ activityDate }: LeadActivity) => toLocalDate(activityDate)?.getTime() ?? NaN;
  return activities.reduce<LeadActivity | undefined>(
    (latest, activity) => (latest && !(timeOf(activity) > timeOf(latest)) ? latest : activity),
    undefined,
  );
}
