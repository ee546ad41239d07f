/*
 * Turns leads and the entries of a day's call list into the rows shown to callers. The constructor
 * indexes the company's users, stages and tags by id once, so that building a row needs just map
 * lookups. `rows` joins given entries with their leads and passes both to `row`, which can also
 * stand alone for a single lead. What a lead's call state is and whether it is due comes from the
 * plan.
 */
import { utcToday } from '@/core/rules/callDays';
import { LeadCallAssignmentType, type LeadCallRow } from '@/core/rules/leadCall';
import { STATES } from '../../shared/fixedLists';
import { fullNameOf } from '../../shared/fullNameOf';
import type { LeadRow } from '../records';
import type { CallPlan } from './CallPlan';
import type { CallEntryRow } from './records';

/**
 * 20270104 becomes '2027-01-04'. A number with fewer than eight digits doesn't match and comes
 * back without dashes.
 */
const dayOfNumber = (date: number) => String(date).replace(/(....)(..)(..)/, '$1-$2-$3');

const stateNames = new Map(STATES.map(({ id, name }) => [id, name]));

/** The call lists as their readers see them. */
export class CallReader {
  private names: Map<number, string>;
  private stages: Map<number, string>;
  private tags;

  constructor(private plan: CallPlan) {
    const { tables, companyId } = plan.call;
    this.names = new Map(tables.users.of(companyId).map((user) => [user.id, fullNameOf(user)]));
    this.stages = new Map(tables.crmStatuses.of(companyId).map(({ id, name }) => [id, name]));
    this.tags = new Map(tables.leadTags.of(companyId).map((tag) => [tag.id, tag]));
  }

  /**
   * Without an entry the plan is asked for today's. If there is none either, the row leaves out
   * the assignment fields and isn't due.
   */
  row(lead: LeadRow, entry = this.plan.entryToday(lead)): LeadCallRow {
    const { callStatus, notPickedCount, cooldownUntil } = this.plan.stateOf(lead);
    // Messages and visits count too.
    const last = this.plan.call.tables.leadActivities.of(lead.id).at(-1);
    const isLent = entry?.type === LeadCallAssignmentType.Temporary;
    // The entry's own day decides what is due, so a list of another day isn't judged by today.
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
      isActionDue: entry !== undefined && this.plan.isDue(lead, day),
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

  /** What was agreed is called first. */
  rows(entries: CallEntryRow[]): LeadCallRow[] {
    // An entry whose lead is gone drops out. The sort is stable: within the due rows and within
    // the rest, the order of the entries stays.
    return entries
      .flatMap((entry) => {
        const lead = this.plan.call.tables.leads.get(entry.leadId);
        return lead ? [this.row(lead, entry)] : [];
      })
      .sort((a, b) => Number(b.isActionDue) - Number(a.isActionDue));
  }
}
