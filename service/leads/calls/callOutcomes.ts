/*
 * Takes in what callers do with a lead: the outcome of a call, a next date, a stage, notes and
 * edits of its details. A handler finds the lead with `callLead`, checks the body, and leaves an
 * activity through `recordAction`, which fills in the blanks and passes it to `storeActivity`.
 * Apart from notes, the changes answer with the lead's row, built from a new plan once the writing
 * is done. A call's outcome additionally updates the call state that the plan keeps.
 */
import { sees, everybody } from '../../access/access';
import { addDays } from '@/core/format/calendarUnits';
import { dateToUtcIso, toUtcInputDate, utcToday } from '@/core/rules/callDays';
import { isOpenStatus, LeadCallStatus, needsFollowUpDate, type LeadCallRow } from '@/core/rules/leadCall';
import type { actionKeys } from '@/core/rules/callAction';
import type { Call } from '../../http/call';
import { patch, post, put, type Route } from '../../http/router';
import { idOrNull, num, text } from '../../http/values';
import type { LeadActivityRow, LeadRow } from '../records';
import { CallPlan } from './CallPlan';
import { CallReader } from './CallReader';
import { callLead, refuseCall } from './refuseCall';
import { storeActivity } from './storeActivity';

type CallAction = keyof typeof actionKeys;

const { NotInterested, NotPicked } = LeadCallStatus;

/**
 * The type demands an action for every status. These texts are also read as data: `agreedDay`
 * looks at the 'Call: ' prefix and at the one for not interested, and the team's figures count by
 * them, so a change of wording has to be made there too.
 */
const actionOf: Record<LeadCallStatus, CallAction> = {
  0: 'Call: Reset To New',
  1: 'Call: Marked Interested',
  2: 'Call: Marked Not Interested',
  3: 'Call: Not Picked',
  4: 'Call: Marked Busy',
  5: 'Call: Marked Call Back',
};

/** The lead as it stands on today's lists: the user's own or, for a manager, that of whoever calls it. */
function changedRow(call: Call, lead: LeadRow): LeadCallRow {
  // The plan is made anew and today's list drawn up first, because the row takes its assignment
  // and its due mark from today's entry.
  const plan = new CallPlan(call);
  plan.drawUpToday();
  return new CallReader(plan).row(lead);
}

/**
 * Keeps the day and sets the time to midnight. Where no day can be read the result is null, which
 * lets callers fall back or leave the date empty.
 */
const storedUtcDay = (value: unknown) => {
  const day = toUtcInputDate(text(value));
  return day ? `${day}T00:00:00` : null;
};

/**
 * `fields` is spread last, so what it holds replaces the defaults, including today as the
 * activity's date.
 */
export function recordAction(
  call: Call,
  lead: LeadRow,
  action: CallAction,
  fields: Partial<LeadActivityRow> = {},
): LeadActivityRow {
  return storeActivity(call, lead, {
    activityDate: `${utcToday()}T00:00:00`,
    action,
    note: '',
    nextAction: '',
    nextActionDate: null,
    leadStatusId: null,
    ...fields,
  });
}

/** What the body says of an activity. */
function readActivity(call: Call) {
  const { body, tables } = call;
  const nextActionDate = storedUtcDay(body.nextActionDate);
  const leadStatusId = idOrNull(body.leadStatusId);
  // Days are compared without their time, so a next action later today is accepted.
  if (nextActionDate && nextActionDate.slice(0, 10) < utcToday()) refuseCall('NextActionDateInPast');
  // Another company's stage is treated like one that doesn't exist.
  if (leadStatusId && tables.crmStatuses.get(leadStatusId)?.companyId !== call.companyId)
    refuseCall('StatusNotFound');
  return {
    activityDate: storedUtcDay(body.activityDate) ?? `${utcToday()}T00:00:00`,
    note: text(body.note),
    nextAction: text(body.nextAction),
    nextActionDate,
    leadStatusId,
  };
}

function setCallStatus(call: Call) {
  const { body } = call;
  const lead = callLead(call, call.id());
  const callStatus = num(body.callStatus) as LeadCallStatus;
  if (needsFollowUpDate(callStatus) && !body.nextActionDate) refuseCall('NextActionDateRequired');
  // The sheet records it with one press and nothing else.
  const isBare = body.activityDate === undefined;
  // A note of nothing but spaces counts as missing. A body without `activityDate` is let through
  // without a note.
  if (callStatus === NotInterested && !isBare && !text(body.note).trim())
    refuseCall('NotInterestedNoteRequired');

  // The body is read and checked before anything is stored: a refused date or stage leaves neither
  // an activity nor a new state.
  recordAction(call, lead, actionOf[callStatus], readActivity(call));
  const plan = new CallPlan(call);
  const isNotPicked = callStatus === NotPicked;
  // Whoever was reached is called in vain for the first time again.
  const strikes = isOpenStatus(callStatus) ? plan.stateOf(lead).notPickedCount + Number(isNotPicked) : 0;
  // The strikes were taken from the old state, so they have to be worked out before this call
  // replaces it. On 2027-01-04 a first call in vain gives a rest until 2027-01-05; a third one, 2
  // + 1 = 3, until 2027-01-11. Any other outcome ends the rest.
  plan.keep(lead, {
    callStatus,
    notPickedCount: strikes,
    // After three calls in vain it gets a week's rest.
    cooldownUntil: isNotPicked ? dateToUtcIso(addDays(utcToday(), strikes > 2 ? 7 : 1)) : null,
    calledDate: new Date().toISOString(),
  });
  return changedRow(call, lead);
}

/** An activity without an outcome; the lead is called again on the day that it names. */
function planNext(call: Call) {
  const lead = callLead(call, call.id());
  if (!call.body.nextActionDate) refuseCall('NextActionDateRequired');
  recordAction(call, lead, 'Call: Activity', readActivity(call));
  return changedRow(call, lead);
}

function setStage(call: Call) {
  const lead = callLead(call, call.id());
  const statusId = num(call.body.statusId);
  if (call.tables.crmStatuses.get(statusId)?.companyId !== call.companyId) refuseCall('StatusNotFound');
  // The stage travels with the activity instead of being written to the lead here.
  recordAction(call, lead, 'Call: Lead Status Changed', { leadStatusId: statusId });
  return changedRow(call, lead);
}

const EDITING_MS = 10 * 60_000;

/** Fields save themselves while they are typed: that is one edit in the history, not many. */
function recordEdit(call: Call, lead: LeadRow, action: CallAction) {
  // Just the latest activity is compared, so anything recorded in between starts a new edit. A
  // skipped edit stores nothing, hence the ten minutes run from the first one: typing from 10:00
  // to 10:15 leaves one record at 10:00 and another from 10:10 on.
  const last = call.tables.leadActivities.of(lead.id).at(-1);
  const isSameEdit =
    last?.action === action &&
    last.userId === call.user.id &&
    Date.now() - Date.parse(last.createdDate) < EDITING_MS;
  if (!isSameEdit) recordAction(call, lead, action);
}

function changeDetails(call: Call) {
  const { body, tables } = call;
  const lead = callLead(call, call.id());
  // The name may be left out, but not emptied.
  if ('name' in body && !text(body.name).trim()) refuseCall('NameRequired');
  // Fields that the body doesn't name are left as they are; a form can send the one field that
  // changed.
  const texts = ['name', 'mobile', 'contactPerson', 'email', 'language'].filter((field) => field in body);
  // Later spreads win: a `stateId` in the body overrides `clearState`.
  tables.leads.update(lead.id, {
    ...Object.fromEntries(texts.map((field) => [field, text(body[field])])),
    lastUpdatedDate: new Date().toISOString(),
    ...('countryId' in body && { countryId: idOrNull(body.countryId) }),
    ...(body.clearState === true && { stateId: null }),
    ...('stateId' in body && { stateId: idOrNull(body.stateId) }),
  });
  recordEdit(call, lead, 'Call: Details Edited');
  return changedRow(call, lead);
}

function changeTags(call: Call) {
  const { body, tables, companyId } = call;
  const lead = callLead(call, call.id());
  // The list replaces the lead's tags, and anything but an array clears them. Ids of unknown tags
  // or of another company's are dropped without a refusal.
  const tagIds = Array.isArray(body.tagIds) ? body.tagIds.map(num) : [];
  tables.leads.update(lead.id, {
    tagIds: tagIds.filter((id) => tables.leadTags.get(id)?.companyId === companyId),
  });
  recordEdit(call, lead, 'Call: Category Edited');
  return changedRow(call, lead);
}

/** An activity as the history of calls shows it: with the time at which it was recorded on its day. */
const shownActivity = (activity: LeadActivityRow): LeadActivityRow => {
  // Activities dated to a day carry midnight. One dated and recorded on 2027-01-04 is shown with
  // its recording time, such as 04:30; one dated to another day keeps its own date. The stored row
  // isn't changed, as this returns a copy.
  const { activityDate, createdDate } = activity;
  const isOfThatDay = activityDate.slice(0, 10) === createdDate.slice(0, 10);
  return { ...activity, activityDate: isOfThatDay ? createdDate : activityDate };
};

/**
 * `callLead` comes first, so that a lead it refuses gives no history. Equal times are ordered by
 * id, the newest first.
 */
export const callHistory = (call: Call, leadId: number) =>
  call.tables.leadActivities
    .of(callLead(call, leadId).id)
    .sort((a, b) => b.createdDate.localeCompare(a.createdDate) || b.id - a.id)
    .map(shownActivity);

export const callOutcomeRoutes: Route[] = [
  put('leadcalls/{id}/status', sees('LeadCalls', everybody), setCallStatus),
  put('leadcalls/{id}/lead-status', sees('LeadCalls', everybody), setStage),
  patch('leadcalls/{id}/details', sees('LeadCalls', everybody), changeDetails),
  put('leadcalls/{id}/tags', sees('LeadCalls', everybody), changeTags),
  post('leadcalls/{id}/notes', sees('LeadCalls', everybody), (call) =>
    shownActivity(
      recordAction(call, callLead(call, call.id()), 'Call: Note', { note: text(call.body.note) }),
    ),
  ),
  post('leadcalls/{id}/activity', sees('LeadCalls', everybody), planNext),
];
