/*
 * Turns the activities into cards in the order they are given, or into a line of text when there
 * are none.
 */
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadActivity } from '@/core/types/lead';
import { ActivityCard } from './ActivityCard';

interface Props {
  activities: readonly LeadActivity[];
  statuses: readonly CrmStatus[];
  /** Absent for whoever may only read them. */
  onEdit?: (activity: LeadActivity) => void;
}

export function ActivityHistory({ activities, statuses, onEdit }: Props) {
  if (activities.length === 0)
    return <p className="empty-state">No activity records found. Add one to get started.</p>;
  // `isLast` goes to the card at the top: of three activities, index 0 gets true, 1 and 2 get
  // false.
  return activities.map((activity, place) => (
    <ActivityCard
      key={activity.id}
      activity={activity}
      statuses={statuses}
      isLast={place === 0}
      onEdit={onEdit}
    />
  ));
}
