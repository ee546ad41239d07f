import type { LeadCallAssignmentType, LeadCallStatus } from '@/core/rules/leadCall';
import type { Owned } from '../../store/owned';

/** What came of the calls to a lead; it has the lead's id, and none for leads that nobody called. */
export interface CallStateRow extends Owned {
  callStatus: LeadCallStatus;
  notPickedCount: number;
  /** After calls in vain, or until the day that was agreed or chosen for it since. */
  cooldownUntil: string | null;
  /** When the last outcome was recorded. */
  calledDate: string | null;
}

/** One lead on the list of one person and day. */
export interface CallEntryRow extends Owned {
  leadId: number;
  userId: number;
  /** The day in UTC as a number, such as 20261224: entries are found by it. */
  date: number;
  type: LeadCallAssignmentType;
}
