import { addDays } from '@/core/format/calendarUnits';
import { utcToday } from '@/core/rules/callDays';
import {
  isOpenStatus,
  LeadCallAssignmentType,
  LeadCallStatus,
  needsFollowUpDate,
} from '@/core/rules/leadCall';
import { digitsOf } from '@/core/text/phoneDigits';
import { everybody, isAdmitted, sees } from '../../access/access';
import { deleteRecord } from '../../deletions/deleteRecord';
import type { Call } from '../../http/call';
import type { LeadRow } from '../records';
import type { CallEntryRow, CallStateRow } from './records';

const { New, NotInterested } = LeadCallStatus;
const { ActionDue, Allocated, Temporary } = LeadCallAssignmentType;

export const dateNumber = (day: string) => Number(day.replaceAll('-', ''));

/** Firms name their sales stages themselves: "Closed won" is one, "Lost contact, try again" is none. */
const CLOSED_STAGE = /\b(won|lost)\s*$/i;

/** Who calls which lead on which day. */
export class CallPlan {
  private closedStages: Set<number>;
  /** Those who can sign in and see leads. */
  private callers: Set<number>;

  constructor(readonly call: Call) {
    const users = call.tables.users.of(call.companyId);
    const seesLeads = sees(['Leads', 'LeadCalls'], everybody);
    const callers = users.filter((user) => isAdmitted(call, seesLeads, user));
    this.callers = new Set(callers.map(({ id }) => id));
    const stages = call.tables.crmStatuses.of(call.companyId);
    this.closedStages = new Set(stages.filter(({ name }) => CLOSED_STAGE.test(name)).map(({ id }) => id));
  }

  stateOf({ id, companyId }: LeadRow): CallStateRow {
    const known = this.call.tables.callStates.get(id);
    if (known) return { isAgreed: needsFollowUpDate(known.callStatus), ...known };
    const never = { notPickedCount: 0, cooldownUntil: null, calledDate: null, isAgreed: false };
    return { id, companyId, callStatus: New, ...never };
  }

  keep(lead: LeadRow, change: Partial<CallStateRow>) {
    const { callStates } = this.call.tables;
    if (!callStates.update(lead.id, change)) callStates.add({ ...this.stateOf(lead), ...change });
  }

  /** The person, unless the leads of somebody who has left or got other work are free for the next one. */
  private caller(userId: number | null | undefined): number | undefined {
    return this.callers.has(userId ?? 0) ? userId! : undefined;
  }

  /** The day that was agreed with the lead. */
  private agreedDay(lead: LeadRow): string | undefined {
    return this.stateOf(lead).isAgreed ? lead.nextActionDate?.slice(0, 10) : undefined;
  }

  /** On the day that was agreed and from then on or, without one, until it is reached; after calls in vain it rests. */
  private isToCall(lead: LeadRow, day: string): boolean {
    const { callStatus, cooldownUntil } = this.stateOf(lead);
    if (this.isClosed(lead) || (cooldownUntil ?? '').slice(0, 10) > day) return false;
    const agreed = this.agreedDay(lead);
    return agreed ? agreed <= day : isOpenStatus(callStatus);
  }

  /** Agreed with the lead for this day or an earlier one. */
  isDue = (lead: LeadRow, day: string): boolean => !!this.agreedDay(lead) && this.isToCall(lead, day);

  private isClosed = ({ clientId, statusId }: LeadRow) => !!clientId || this.closedStages.has(statusId ?? 0);

  /** Called or handed out before; what is handed out for a later day waits for it. */
  private isBegun({ id }: LeadRow, day: string): boolean {
    const { callEntries, callStates } = this.call.tables;
    const days = callEntries
      .naming('leadId', id)
      .flatMap(({ type, date }) => (type === Temporary ? [] : date));
    return days.length ? Math.max(...days) <= dateNumber(day) : callStates.get(id) !== undefined;
  }

  /** Stands on its owner's list of that day without being handed out. */
  private comesByItself(lead: LeadRow, day: string): boolean {
    if (!this.caller(lead.ownerUserId) || !this.isToCall(lead, day)) return false;
    return this.isDue(lead, day) || this.isBegun(lead, day);
  }

  entriesOf(day: string): CallEntryRow[] {
    const { companyId, tables } = this.call;
    return tables.callEntries.of(dateNumber(day)).filter((entry) => entry.companyId === companyId);
  }

  /** A person's list; a lead that is lent stands on the other one's. */
  listOf(userId: number, day: string): CallEntryRow[] {
    const entries = this.entriesOf(day);
    const lent = new Set(entries.filter(({ type }) => type === Temporary).map(({ leadId }) => leadId));
    return entries.filter(
      ({ userId: callerId, leadId, type }) =>
        callerId === userId && (type === Temporary || !lent.has(leadId)),
    );
  }

  /** Puts what is due and what was not reached yet on the lists of the leads' owners, and follows what has changed. */
  drawUpToday() {
    const { call } = this;
    const { leads, callEntries } = call.tables;
    const today = utcToday();
    const listed = new Set<number>();
    for (const { id, leadId, userId, type } of this.entriesOf(today)) {
      const lead = leads.get(leadId);
      if (!lead) continue;
      const isToCall = this.isToCall(lead, today);
      const callerId = this.caller(type === Temporary ? userId : lead.ownerUserId);
      if (isToCall ? !callerId : (this.stateOf(lead).calledDate ?? '') < today) {
        deleteRecord(call, 'callEntries', id);
        continue;
      }
      listed.add(leadId);
      if (isToCall && callerId !== userId) callEntries.update(id, { userId: callerId });
    }
    for (const lead of leads.of(call.companyId))
      if (!listed.has(lead.id) && this.comesByItself(lead, today))
        this.addEntry(lead, lead.ownerUserId!, today);
  }

  addEntry(
    lead: LeadRow,
    userId: number,
    day: string,
    type: LeadCallAssignmentType = this.isDue(lead, day) ? ActionDue : Allocated,
  ) {
    const { id: leadId, companyId } = lead;
    return this.call.tables.callEntries.add({ companyId, leadId, userId, date: dateNumber(day), type });
  }

  /** Puts the lead on the list of the one who calls it from now on. */
  handOver(lead: LeadRow, userId: number, day: string) {
    // Whoever declined a year ago is asked anew.
    const isDeclined = this.stateOf(lead).callStatus === NotInterested;
    this.keep(lead, isDeclined ? { callStatus: New, notPickedCount: 0 } : {});
    this.call.tables.leads.update(lead.id, { ownerUserId: userId });
    this.addEntry(lead, userId, day);
  }

  /**
   * May be handed to that person for the day: first what was agreed with somebody who has left, then the person's own,
   * which nobody else calls.
   */
  openLeads(day: string, userId: number): LeadRow[] {
    const { call } = this;
    const urgency = (lead: LeadRow) =>
      this.isDue(lead, day) ? 2 : Number(Boolean(this.caller(lead.ownerUserId)));
    const listed = new Set(this.entriesOf(day).map(({ leadId }) => leadId));
    const excludedSince = addDays(day, -365);
    return call.tables.leads
      .of(call.companyId)
      .filter((lead) => {
        if ((this.caller(lead.ownerUserId) ?? userId) !== userId) return false;
        if (listed.has(lead.id) || this.isClosed(lead) || !digitsOf(lead.mobile)) return false;
        const { callStatus, calledDate } = this.stateOf(lead);
        if (callStatus === NotInterested) return (calledDate ?? '') < excludedSince;
        return this.isToCall(lead, day) && !this.comesByItself(lead, day);
      })
      .sort((a, b) => urgency(b) - urgency(a));
  }
}
