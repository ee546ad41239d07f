/*
 * Serves managers: they hand out leads by filter, lend a due lead to somebody else for a day, and
 * see what the team did. Preview and assignment share one filter, so both count the same kind of
 * leads. Assigning goes through the plan's `handOver`, while lending adds a temporary entry beside
 * the lead's owner. The two reports start from the activities recorded on a day, and each recorded
 * hand-out, loan or removal adds to these.
 */
import { everybody, isAdmitted, leaders, may, sees } from '../../access/access';
import { utcToday } from '@/core/rules/callDays';
import {
  LeadCallAssignmentType,
  type LeadCallStatus,
  type TeamCallSummary,
  type TouchedLead,
} from '@/core/rules/leadCall';
import { deleteRecord } from '../../deletions/deleteRecord';
import type { Call } from '../../http/call';
import { del, get, post, type Route } from '../../http/router';
import { num, text } from '../../http/values';
import { fullNameOf } from '../../shared/fullNameOf';
import type { LeadActivityRow, LeadRow } from '../records';
import { readCount } from './callLists';
import { recordAction } from './callOutcomes';
import { CallPlan, dateNumber, isWork } from './CallPlan';
import { callLead, refuseCall } from './refuseCall';

const { Allocated, ActionDue, Temporary } = LeadCallAssignmentType;

/**
 * Anything but an array gives an empty set, which `passes` takes as no filter at all.
 */
const numbers = (value: unknown) => new Set(Array.isArray(value) ? value.map(num) : []);
/**
 * A missing value counts as 0, so a filter that contains 0 also finds leads without a state or
 * stage.
 */
const passes = (wanted: Set<number>, value: number | null | undefined) =>
  wanted.size === 0 || wanted.has(value ?? 0);

function readDay(call: Call): string {
  const day = text(call.body.date);
  // The pattern comes first because days are compared as text, which needs fixed widths:
  // '2027-1-4' is refused whatever today is. Today itself is allowed.
  return /^\d{4}-\d\d-\d\d$/.test(day) && day >= utcToday() ? day : refuseCall('DateInPast');
}

/** Leads of somebody who can't open the call lists would be called by nobody. */
function readAssignee(call: Call) {
  const user = call.tables.users.get(num(call.body.assigneeUserId));
  // An unknown id is refused here as well, since undefined differs from the company's id. Users of
  // another company get the same answer as users that don't exist.
  if (user?.companyId !== call.companyId) refuseCall('AssigneeNotFound');
  return isAdmitted(call, sees('LeadCalls', everybody), user) ? user : refuseCall('AssigneeCannotCall');
}

/** The leads that a manager's filters leave; without an assignee those that nobody owns. */
function matching(call: Call, plan: CallPlan, day: string): LeadRow[] {
  const { body } = call;
  const stateIds = numbers(body.stateIds);
  const stages = numbers(body.leadStatusIds);
  const tagIds = numbers(body.tagIds);
  const callStatuses = numbers(body.callStatuses);
  // Both limits are included: 1 and 2 keep the leads with one or two strikes. Without `maxStrikes`
  // there is no upper limit.
  const [min, max] = [num(body.minStrikes), body.maxStrikes === undefined ? Infinity : num(body.maxStrikes)];
  const countryId = num(body.countryId);
  // A lead has to pass all the filters, but within one filter a single match is enough: one of its
  // tags among those wanted will do.
  return plan.openLeads(day, num(body.assigneeUserId)).filter((lead) => {
    const { callStatus, notPickedCount } = plan.stateOf(lead);
    return (
      (!countryId || lead.countryId === countryId) &&
      passes(stateIds, lead.stateId) &&
      passes(stages, lead.statusId) &&
      (tagIds.size === 0 || lead.tagIds.some((id) => tagIds.has(id))) &&
      passes(callStatuses, callStatus) &&
      notPickedCount >= min &&
      notPickedCount <= max
    );
  });
}

function preview(call: Call) {
  const day = text(call.body.date);
  const today = utcToday();
  // A day that isn't later than today counts as today, whereas `assign` refuses one that is past.
  return { available: matching(call, new CallPlan(call), day > today ? day : today).length };
}

function assign(call: Call) {
  // The count, the assignee and the day are checked before the first lead is handed over, so a
  // refusal leaves no assignment half done.
  const count = readCount(call.body.count);
  const assignee = readAssignee(call);
  const day = readDay(call);
  const plan = new CallPlan(call);
  const found = matching(call, plan, day);
  // `found` is complete before anything changes hands, which makes the difference below what is
  // left: with 90 matches and a count of 20, the answer is 20 assigned and 70 available.
  const handedOver = found.slice(0, count);
  for (const lead of handedOver) {
    plan.handOver(lead, assignee.id, day);
    recordAction(call, lead, 'Call: Assigned', { note: fullNameOf(assignee) });
  }
  return { assigned: handedOver.length, available: found.length - handedOver.length };
}

/**
 * Deletes the lead's temporary entries on the days that `isMeant` picks. Entries of other types
 * stay, so the owner's own list isn't touched.
 */
function endLoans(call: Call, leadId: number, isMeant: (date: number) => boolean) {
  for (const { id, type, date } of call.tables.callEntries.naming('leadId', leadId))
    if (type === Temporary && isMeant(date)) deleteRecord(call, 'callEntries', id);
}

function lend(call: Call) {
  const lead = callLead(call, num(call.body.leadId));
  const assignee = readAssignee(call);
  const day = readDay(call);
  const plan = new CallPlan(call);
  // The owner has the lead already, and a loan to the owner would show the same person as lender
  // and borrower.
  if (assignee.id === lead.ownerUserId) refuseCall('AssigneeIsOwner');
  if (!plan.isDue(lead, day)) refuseCall('OnlyActionDueCanBeAssigned');
  // Lent once more, it leaves the former one's list.
  endLoans(call, lead.id, (date) => date === dateNumber(day));
  // This has to follow the removal above, which would otherwise delete the new loan too. Together
  // they leave one loan of a lead for a day; loans on other days stay.
  plan.addEntry(lead, assignee.id, day, Temporary);
  recordAction(call, lead, 'Call: Temporarily Assigned', { note: fullNameOf(assignee) });
  return { success: true };
}

/**
 * Ends the loan named by its entry and the lead's loans on later days. Those of earlier days stay,
 * so past lists still show who had the lead.
 */
function takeBack(call: Call) {
  const entry = call.tables.callEntries.get(call.id());
  if (entry?.companyId !== call.companyId || entry.type !== Temporary) refuseCall('AssignmentNotFound');
  // Nobody sees the lists of the days to come.
  endLoans(call, entry.leadId, (date) => date >= entry.date);
  recordAction(call, callLead(call, entry.leadId), 'Call: Temporary Assignment Removed');
  return { success: true };
}

/** What was recorded on a day in UTC, the newest first. */
function activitiesOn(call: Call, day: string): LeadActivityRow[] {
  // The day is that on which an activity was recorded, not the one it was dated to. At equal times
  // the higher id comes first, which keeps the order fixed.
  const { leads, leadActivities } = call.tables;
  return leads
    .of(call.companyId)
    .flatMap(({ id }) => leadActivities.of(id).filter(({ createdDate }) => createdDate.startsWith(day)))
    .sort((a, b) => b.createdDate.localeCompare(a.createdDate) || b.id - a.id);
}

function team(call: Call): TeamCallSummary[] {
  const day = call.query('date') ?? utcToday();
  const plan = new CallPlan(call);
  // Today's lists have to exist before they are counted, or somebody who hasn't opened theirs yet
  // could appear with too few leads.
  if (day === utcToday()) plan.drawUpToday();
  const activities = activitiesOn(call, day).filter(isWork);
  const { users } = call.tables;
  // What somebody did who has left since is still done.
  return [...users.of(call.companyId), ...users.deletedOf(call.companyId)].flatMap((user) => {
    const list = plan.listOf(user.id, day);
    const work = activities.filter(({ userId }) => userId === user.id);
    // Counts leads, not activities: three entries for one lead make one.
    const touched = new Set(work.map(({ leadId }) => leadId)).size;
    // Whoever had neither a list nor any work on that day is left out of the report.
    if (!list.length && !touched) return [];
    // Of a lead that was called twice the later outcome counts, and none that was taken back.
    const calls = work.filter(({ action }) => /^Call: (Marked|Reset|Not Picked)/.test(action)).toReversed();
    // `calls` runs from the oldest to the newest, and a Map keeps the last value set for a key.
    // Not picked at nine and interested at eleven thus count once, as interested. A reset replaces
    // the outcome before it and is counted under none of the figures.
    const outcomes = [...new Map(calls.map(({ leadId, action }) => [leadId, action])).values()];
    const countOf = <T>(all: T[], wanted: T) => all.filter((one) => one === wanted).length;
    const types = list.map(({ type }) => type);
    return {
      userId: user.id,
      userName: fullNameOf(user),
      assigned: list.length,
      allocated: countOf(types, Allocated),
      actionDue: countOf(types, ActionDue),
      temporary: countOf(types, Temporary),
      touched,
      notPicked: countOf(outcomes, 'Call: Not Picked'),
      interested: countOf(outcomes, 'Call: Marked Interested'),
      notInterested: countOf(outcomes, 'Call: Marked Not Interested'),
    };
  });
}

/**
 * Unlike the team's figures, this log isn't narrowed by `isWork`, and a lead appears once for each
 * activity.
 */
function touched(call: Call): TouchedLead[] {
  const plan = new CallPlan(call);
  const users = new Map(call.tables.users.of(call.companyId).map((user) => [user.id, fullNameOf(user)]));
  return activitiesOn(call, call.query('date') ?? utcToday()).flatMap((activity) => {
    const lead = call.tables.leads.get(activity.leadId);
    if (!lead) return [];
    // The state is asked for without a day, so looking back at an older day doesn't bring back the
    // status of that day.
    const callStatus: LeadCallStatus = plan.stateOf(lead).callStatus;
    return [
      {
        activityId: activity.id,
        activityDate: activity.createdDate,
        leadId: lead.id,
        userName: activity.createdBy,
        companyName: lead.name,
        mobile: lead.mobile,
        action: activity.action,
        note: activity.note,
        callStatus,
        ownerUserName: users.get(lead.ownerUserId ?? 0),
      },
    ];
  });
}

export const callManagerRoutes: Route[] = [
  post('leadcalls/assign/preview', may('LeadCallsManager', 'Edit', leaders), preview),
  post('leadcalls/assign', may('LeadCallsManager', 'Edit', leaders), assign),
  post('leadcalls/temporary-assign', may('LeadCallsManager', 'Edit', leaders), lend),
  del('leadcalls/temporary-assign/{id}', may('LeadCallsManager', 'Edit', leaders), takeBack),
  get('leadcalls/team', sees('LeadCallsManager', leaders), team),
  get('leadcalls/touched', sees('LeadCallsManager', leaders), touched),
];
