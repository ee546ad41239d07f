import { formatToDateString } from '@/core/format/dates';
import { changesOf } from '@/core/records/changesOf';
import type { Lead, LeadActivity } from '@/core/types/lead';

/** The next step and its day belong together. */
export const NEXT_STEP = ['nextAction', 'nextActionDate'] as const;

type Plan = Partial<Pick<LeadActivity, 'nextAction' | 'nextActionDate' | 'leadStatusId'>>;
type Planned = Pick<Lead, 'nextAction' | 'nextActionDate' | 'statusId'>;

const planOf = ({ nextAction, nextActionDate, statusId }: Planned): Plan => ({
  nextAction: nextAction ?? '',
  nextActionDate: formatToDateString(nextActionDate),
  leadStatusId: statusId || undefined,
});

/**
 * A new activity takes the lead's plan along. What its form only `proposed` gives way to what colleagues have changed of
 * the lead since it was `known`.
 */
export const withNewestPlan = <A extends Plan>(
  activity: A,
  proposed: Plan,
  known: Planned,
  newest: Planned,
): A => ({
  ...activity,
  ...changesOf(planOf(newest), planOf(known), [NEXT_STEP]),
  ...changesOf<Plan>(activity, proposed, [NEXT_STEP]),
});
