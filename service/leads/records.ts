/*
 * Describes how leads, their tags and their activities are stored, as opposed to how the screens
 * exchange them, and makes the tables for them.
 */
import type { Lead, LeadActivity, LeadTag } from '@/core/types/lead';
import type { Of, Owned } from '../store/owned';
import type { MakeTable } from '../store/Table';
import type { CallEntryRow, CallStateRow } from './calls/records';

/**
 * Worked out anew by listLeads for each reply, so a stored copy could only grow stale.
 */
type ReadOnly = 'ownerUserName' | 'country' | 'state' | 'actionDay';
type FromScreens = 'statusName' | 'statusColor' | 'ownerId' | 'ownerName' | 'tags' | 'updatedBy';

export interface LeadRow extends Omit<Of<Lead>, ReadOnly | FromScreens> {
  tagIds: number[];
  lastUpdatedDate: string;
}

export type LeadTagRow = Of<LeadTag>;

export interface LeadActivityRow extends Owned, Omit<LeadActivity, 'id' | 'createdDate'> {
  /** Who recorded it. */
  userId: number;
  createdDate: string;
  /** The lead's stage from then on, also when the activity named none. */
  stageId?: number | null;
}

/**
 * The name given to make is the field by which of() finds rows: leads.of takes a company id,
 * leadActivities.of a lead id.
 */
export const leadsTables = (make: MakeTable) => ({
  leads: make<LeadRow>('companyId'),
  leadTags: make<LeadTagRow>('companyId'),
  leadActivities: make<LeadActivityRow>('leadId'),
  callStates: make<CallStateRow>('companyId'),
  callEntries: make<CallEntryRow>('date'),
});

/**
 * Merges these tables into the Database type, so call.tables.leads is typed without an import
 * here.
 */
declare module '../store/Database' {
  interface WholeTables extends ReturnType<typeof leadsTables> {}
}
