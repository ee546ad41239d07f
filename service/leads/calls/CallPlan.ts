import { addDays } from '@/core/format/calendarUnits';
import { dateToUtcIso, utcToday } from '@/core/rules/callDays';
import { isClosedStage, isOpenStatus, LeadCallAssignmentType, LeadCallStatus } from '@/core/rules/leadCall';
import { digitsOf } from '@/core/text/phoneDigits';
import { everybody, isAdmitted, sees } from '../../access/access';
import { deleteRecord } from '../../deletions/deleteRecord';
import type { Call } from '../../http/call';
import type { LeadActivityRow, LeadRow } from '../records';
import { agreedDay } from './agreedDay';
import type { CallEntryRow, CallStateRow } from './records';

const { New, NotInterested } = LeadCallStatus;
const { ActionDue, Allocated, Temporary } = LeadCallAssignmentType;

export const dateNumber = (day: string) => Number(day.replaceAll('-', ''));

/** Something was done with the lead, not only with the lists. */
export const isWork = ({ action }: LeadActivityRow) =>
  !/^Call: (Allocated|Assigned|Temporar.*)$/.test(action);

/** How a lead begins that somebody is to call. */
export const NEVER_CALLED = { callStatus: New, notPickedCount: 0, cooldownUntil: null, calledDate: null };

/** Who calls which lead on which day. */
export class CallPlan {
  /** Those who can sign in and see leads. */
  private callers: Set<number>;

  constructor(readonly call: Call) {
    const seesLeads = sees(['Leads', 'LeadCalls'], everybody);
    const users = call.tables.users.of(call.companyId).filter((user) => isAdmitted(call, seesLeads, user));
    this.callers = new Set(users.map(({ id }) => id));
  }

  /** Nobody calls a lead before the day of its next action, also when that was typed in the register. */
  stateOf = ({ id, companyId, nextActionDate: cooldownUntil = null }: LeadRow): CallStateRow =>
    this.call.tables.callStates.get(id) ?? { id, companyId, ...NEVER_CALLED, cooldownUntil };

  keep(lead: LeadRow, change: Partial<CallStateRow>) {
    const { callStates } = this.call.tables;
    if (!callStates.update(lead.id, change)) callStates.add({ ...this.stateOf(lead), ...change });
  }

  /** The person, unless the leads of somebody who has left or got other work are free for the next one. */
  private caller(userId: number | null | undefined): number | undefined {
    return this.callers.has(userId ?? 0) ? userId! : undefined;
  }

  private isClosed = ({ clientId, statusId }: LeadRow) =>
    !!clientId || isClosedStage(this.call.tables.crmStatuses.get(statusId ?? 0)?.name);

  agreedDay = (lead: LeadRow) =>
    lead.clientId
      ? undefined
      : agreedDay(lead, this.call.tables.leadActivities.of(lead.id), this.isClosed(lead));

  private isResting = (lead: LeadRow, day: string) =>
    (this.stateOf(lead).cooldownUntil ?? '').slice(0, 10) > day;

  /** Agreed with the lead for this day or an earlier one. */
  isDue(lead: LeadRow, day: string): boolean {
    const agreed = this.agreedDay(lead);
    return !!agreed && agreed <= day && !this.isResting(lead, day);
  }

  /** Called or handed out before. */
  private isBegun = ({ id }: LeadRow) => !!this.call.tables.callStates.get(id);

  /** As agreed or, once begun, until it is reached. */
  private isToCall(lead: LeadRow, day: string): boolean {
    if (this.isDue(lead, day)) return true;
    const isOpen = isOpenStatus(this.stateOf(lead).callStatus) && !this.isClosed(lead);
    return isOpen && !this.isResting(lead, day) && (!this.agreedDay(lead) || this.isBegun(lead));
  }

  /** Comes onto its owner's lists by itself, today or later. */
  private isKept = (lead: LeadRow) =>
    !!this.caller(lead.ownerUserId) && (!!this.agreedDay(lead) || this.isBegun(lead));

  entriesOf(day: string): CallEntryRow[] {
    const { companyId, tables } = this.call;
    return tables.callEntries.of(dateNumber(day)).filter((entry) => entry.companyId === companyId);
  }

  /** Through which the lead is called today: a loan comes after the owner's entry, or in its place. */
  entryToday({ id }: LeadRow): CallEntryRow | undefined {
    const today = dateNumber(utcToday());
    return this.call.tables.callEntries.naming('leadId', id).findLast(({ date }) => date === today);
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

  /** What was done with it stays this day's work, whatever became of the lead. */
  private isWorkedOn = ({ id }: LeadRow, day: string) =>
    this.call.tables.leadActivities.of(id).some((one) => one.createdDate.startsWith(day) && isWork(one));

  /** Has a day's lists follow what became of the leads and their callers; gives the leads that are left on them. */
  private follow(day: string): Set<number> {
    const { leads, callEntries } = this.call.tables;
    const listed = new Set<number>();
    for (const { id, leadId, userId, type } of this.entriesOf(day)) {
      const lead = leads.get(leadId);
      if (!lead) continue;
      const isToCall = this.isToCall(lead, day);
      const callerId = this.caller(type === Temporary ? userId : lead.ownerUserId);
      if (isToCall ? !callerId : !this.isWorkedOn(lead, day)) {
        deleteRecord(this.call, 'callEntries', id);
        continue;
      }
      listed.add(leadId);
      if (isToCall && callerId !== userId) callEntries.update(id, { userId: callerId });
    }
    return listed;
  }

  /** Puts what is due and what was not reached yet on the lists of the leads' owners. */
  drawUpToday() {
    const today = utcToday();
    const listed = this.follow(today);
    for (const lead of this.call.tables.leads.of(this.call.companyId))
      if (!listed.has(lead.id) && this.isKept(lead) && this.isToCall(lead, today))
        this.addEntry(lead, lead.ownerUserId!, today);
  }

  addEntry(
    lead: LeadRow,
    userId: number,
    day: string,
    type: LeadCallAssignmentType = this.isDue(lead, day) ? ActionDue : Allocated,
  ) {
    const { id: leadId, companyId } = lead;
    // Whoever declined a year ago, or has agreed on a day since, is asked anew.
    if (this.stateOf(lead).callStatus === NotInterested) this.keep(lead, { callStatus: New });
    return this.call.tables.callEntries.add({ companyId, leadId, userId, date: dateNumber(day), type });
  }

  /** What is agreed with a lead that nobody calls is for whoever agreed on it to keep, if they have a call list. */
  keepAgreed({ id, ownerUserId }: LeadRow) {
    const { call } = this;
    const hasList = call.isOn('LeadCalls') && isAdmitted(call, sees('LeadCalls', everybody));
    if (hasList && !this.caller(ownerUserId)) call.tables.leads.update(id, { ownerUserId: call.user.id });
  }

  /** Puts the lead on the list of the one who calls it from that day on. */
  handOver(lead: LeadRow, userId: number, day: string) {
    this.keep(lead, { cooldownUntil: dateToUtcIso(day) });
    this.call.tables.leads.update(lead.id, { ownerUserId: userId });
    this.addEntry(lead, userId, day);
  }

  /**
   * May be handed to that person for the day: first what was agreed with somebody who has left, then the person's own,
   * which nobody else calls.
   */
  openLeads(day: string, userId: number): LeadRow[] {
    const urgency = (lead: LeadRow) =>
      this.isDue(lead, day) ? 2 : Number(Boolean(this.caller(lead.ownerUserId)));
    const listed = this.follow(day);
    const excludedSince = addDays(day, -365);
    return this.call.tables.leads
      .of(this.call.companyId)
      .filter((lead) => {
        if ((this.caller(lead.ownerUserId) ?? userId) !== userId) return false;
        if (listed.has(lead.id) || !digitsOf(lead.mobile)) return false;
        const { callStatus, calledDate } = this.stateOf(lead);
        if (callStatus === NotInterested && !this.agreedDay(lead))
          return !this.isClosed(lead) && (calledDate ?? '') < excludedSince;
        return this.isToCall(lead, day) && !this.isKept(lead);
      })
      .sort((a, b) => urgency(b) - urgency(a));
  }
}
