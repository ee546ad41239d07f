import { LeadCallStatus } from '@/core/rules/leadCall';

/** Of leads that are not interested for a reason worth knowing. */
export type OutcomeVariant = 'usingAnotherProduct';

const { NotPicked, Busy, NotInterested, Interested, CallBack } = LeadCallStatus;

/** What can be recorded of a call; its place is also its key. */
export const outcomes = [NotPicked, Busy, NotInterested, Interested, CallBack] as const;

/** The outcome that a digit stands for. */
export function outcomeOfKey(digit: string): [LeadCallStatus, OutcomeVariant?] | undefined {
  const status = outcomes[Number(digit) - 1];
  if (status !== undefined) return [status];
  return Number(digit) === outcomes.length + 1 ? [NotInterested, 'usingAnotherProduct'] : undefined;
}
