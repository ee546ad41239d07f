import type { TFunction } from 'i18next';
import { LeadCallStatus, type AssignLeadsRequest } from '@/core/rules/leadCall';

export type AssignLeadsFilters = Omit<AssignLeadsRequest, 'assigneeUserId' | 'count' | 'date'>;

export const MAX_COUNT = 100;
export const DEFAULT_COUNT = 20;

export const emptyFilters: AssignLeadsFilters = {
  stateIds: [],
  leadStatusIds: [],
  tagIds: [],
  callStatuses: [],
};

export const ASSIGNABLE_CALL_STATUSES = [
  LeadCallStatus.New,
  LeadCallStatus.NotPicked,
  LeadCallStatus.Busy,
  LeadCallStatus.NotInterested,
];

export const isRangeInvalid = ({ minStrikes, maxStrikes }: AssignLeadsFilters): boolean =>
  minStrikes !== undefined && maxStrikes !== undefined && minStrikes > maxStrikes;

/** A bound as it is typed: whole, never below 0, and none for an empty box. */
export const parseStrikes = (text: string): number | undefined =>
  text.trim() === '' ? undefined : Math.max(0, Math.floor(Number(text)) || 0);

interface Match {
  text: string;
  isWarning: boolean;
}

/** What is said of the leads that the filters leave; `available` is unknown while they are counted. */
export function matchMessage(
  filters: AssignLeadsFilters,
  available: number | undefined,
  count: number,
  t: TFunction,
): Match {
  const warning = (text: string) => ({ text, isWarning: true });
  if (isRangeInvalid(filters)) return warning(t('leadCalls.assign.invalidStrikeRange'));
  if (available === undefined) return { text: t('leadCalls.assign.counting'), isWarning: false };
  if (available === 0) return warning(t('leadCalls.assign.noMatches'));
  if (available < count) return warning(t('leadCalls.assign.fewerMatches', { available }));
  return { text: t('leadCalls.assign.matches', { available }), isWarning: false };
}
