import { addDays } from '@/core/format/calendarUnits';
import { utcToday } from '@/core/rules/callDays';
import {
  LeadCallAssignmentType,
  LeadCallStatus,
  needsFollowUpDate,
  type LeadCallRow,
} from '@/core/rules/leadCall';
import type { Call } from '../../http/call';
import { STATES } from '../../shared/fixedLists';
import { fullNameOf } from '../../shared/fullNameOf';
import type { LeadActivityRow, LeadRow } from '../records';
import type { CallEntryRow, CallStateRow } from './records';

const { New, NotInterested } = LeadCallStatus;
const { ActionDue, Allocated, Temporary } = LeadCallAssignmentType;

export const dateNumber = (day: string) => Number(day.replaceAll('-', ''));
const dayOfNumber = (date: number) => String(date).replace(/(....)(..)(..)/, '$1-$2-$3');

const stateNames = new Map(STATES.map(({ id, name }) => [id, name]));

/** The latest action that was recorded; messages and visits count too. */
const newestOf = (activities: LeadActivityRow[]) =>
  activities.reduce<LeadActivityRow | undefined>(
    (newest, one) => (newest && newest.createdDate > one.createdDate ? newest : one),
    undefined,
  );

/** After calls in vain it is left alone for a while. */
const isResting = ({ cooldownUntil }: CallStateRow) => (cooldownUntil ?? '') > new Date().toISOString();

/** The call lists as their readers see them. */
export class CallReader {
  private names: Map<number, string>;
  private stages: Map<number, string>;
  private tags;

  constructor(private call: Call) {
    const { tables, companyId } = call;
    this.names = new Map(tables.users.of(companyId).map((user) => [user.id, fullNameOf(user)]));
    this.stages = new Map(tables.crmStatuses.of(companyId).map(({ id, name }) => [id, name]));
    this.tags = new Map(tables.leadTags.of(companyId).map((tag) => [tag.id, tag]));
  }

  stateOf({ id, companyId }: LeadRow): CallStateRow {
    const known = this.call.tables.callStates.get(id);
    return (
      known ?? { id, companyId, callStatus: New, notPickedCount: 0, cooldownUntil: null, calledDate: null }
    );
  }

  /** Agreed with the lead for this day or an earlier one. */
  isDue(lead: LeadRow, day: string): boolean {
    const { callStatus, notPickedCount } = this.stateOf(lead);
    const wasAgreed = !lead.clientId && (needsFollowUpDate(callStatus) || notPickedCount > 0);
    return wasAgreed && callStatus !== NotInterested && (lead.nextActionDate ?? '9').slice(0, 10) <= day;
  }

  entriesOf(day: string): CallEntryRow[] {
    const { companyId, tables } = this.call;
    return tables.callEntries.of(dateNumber(day)).filter((entry) => entry.companyId === companyId);
  }

  /** A person's list; a lead that is lent stands on the other one's, one that became a client uncalled on none. */
  listOf(userId: number, day: string): CallEntryRow[] {
    const entries = this.entriesOf(day);
    const lent = new Set(entries.filter(({ type }) => type === Temporary).map(({ leadId }) => leadId));
    const isClient = (lead?: LeadRow) => lead?.clientId && (this.stateOf(lead).calledDate ?? '') < day;
    return entries.filter(
      ({ userId: callerId, leadId, type }) =>
        callerId === userId &&
        (type === Temporary || !lent.has(leadId)) &&
        !isClient(this.call.tables.leads.get(leadId)),
    );
  }

  row(lead: LeadRow, entry?: CallEntryRow): LeadCallRow {
    const { callStatus, notPickedCount, cooldownUntil } = this.stateOf(lead);
    const last = newestOf(this.call.tables.leadActivities.of(lead.id));
    const isLent = entry?.type === Temporary;
    const day = entry ? dayOfNumber(entry.date) : utcToday();
    return {
      leadId: lead.id,
      companyName: lead.name,
      contactPerson: lead.contactPerson,
      mobile: lead.mobile,
      email: lead.email,
      countryId: lead.countryId,
      stateId: lead.stateId,
      state: stateNames.get(lead.stateId ?? 0),
      language: lead.language,
      tags: lead.tagIds.flatMap((id) => this.tags.get(id) ?? []),
      callStatus,
      statusId: lead.statusId || undefined,
      statusName: this.stages.get(lead.statusId ?? 0),
      notPickedCount,
      cooldownUntil: cooldownUntil ?? undefined,
      nextAction: lead.nextAction,
      nextActionDate: lead.nextActionDate,
      lastAction: last?.action,
      lastNote: last?.note,
      lastNoteDate: last?.createdDate,
      isActionDue:
        entry !== undefined && entry.type !== LeadCallAssignmentType.Allocated && this.isDue(lead, day),
      ownerUserId: lead.ownerUserId,
      ownerUserName: this.names.get(lead.ownerUserId ?? 0),
      ...(entry && {
        assignmentId: entry.id,
        assignmentType: entry.type,
        assignedDate: day,
      }),
      ...(isLent && {
        originalOwnerUserId: lead.ownerUserId,
        originalOwnerUserName: this.names.get(lead.ownerUserId ?? 0),
        assignedToUserId: entry.userId,
        assignedToUserName: this.names.get(entry.userId),
      }),
    };
  }

  rows(entries: CallEntryRow[]): LeadCallRow[] {
    return entries.flatMap((entry) => {
      const lead = this.call.tables.leads.get(entry.leadId);
      return lead ? [this.row(lead, entry)] : [];
    });
  }

  /** Puts what is due today on the lists of the leads' owners. */
  drawUpToday() {
    const { call } = this;
    const today = utcToday();
    const listed = new Set(this.entriesOf(today).map(({ leadId }) => leadId));
    for (const state of call.tables.callStates.of(call.companyId)) {
      const lead = call.tables.leads.get(state.id);
      if (!lead?.ownerUserId || listed.has(lead.id)) continue;
      if (isResting(state) || !this.isDue(lead, today)) continue;
      this.addEntry(lead, lead.ownerUserId, today, ActionDue);
    }
  }

  addEntry({ id, companyId }: LeadRow, userId: number, day: string, type: LeadCallAssignmentType) {
    return this.call.tables.callEntries.add({ companyId, leadId: id, userId, date: dateNumber(day), type });
  }

  /** Puts the lead on the list of the one who calls it from now on. */
  handOver(lead: LeadRow, userId: number, day: string) {
    const type = needsFollowUpDate(this.stateOf(lead).callStatus) ? ActionDue : Allocated;
    this.call.tables.leads.update(lead.id, { ownerUserId: userId });
    this.addEntry(lead, userId, day, type);
  }

  /** May be called, and is on nobody's list of that day. What was agreed with somebody who has left is due to anybody. */
  openLeads(day: string): LeadRow[] {
    const { call } = this;
    const listed = new Set(this.entriesOf(day).map(({ leadId }) => leadId));
    const excludedSince = addDays(day, -365);
    return call.tables.leads.of(call.companyId).filter((lead) => {
      if (lead.clientId || listed.has(lead.id)) return false;
      const state = this.stateOf(lead);
      const { callStatus, calledDate } = state;
      if (isResting(state)) return false;
      if (needsFollowUpDate(callStatus)) return !lead.ownerUserId && this.isDue(lead, day);
      return callStatus !== NotInterested || (calledDate ?? '') < excludedSince;
    });
  }
}
