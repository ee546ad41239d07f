/*
 * Adds, changes and lists the activities of leads. What is sent goes through `readActivity` first,
 * and the lead is fetched with `ownLead` each time. New activities are handed to `storeActivity`,
 * while a change passes on to the lead only what is new in it and then updates the stored row.
 */
import type { Call } from '../http/call';
import { storedDay, today } from '../http/days';
import { done } from '../http/reply';
import { get, post, put, type Route } from '../http/router';
import { list, num, text } from '../http/values';
import { named } from '../shared/named';
import { carryOver, storeActivity, type Told } from './calls/storeActivity';
import { ownLead, seesLead, writesLead } from './leads';
import type { LeadActivityRow } from './records';

/**
 * Without a day the activity counts as today's, at midnight. A stage that is missing, zero or
 * negative becomes null and is not looked up.
 */
const readActivity = (call: Call, body: Record<string, unknown>, before?: LeadActivityRow): Told => ({
  activityDate: storedDay(body.activityDate) ?? `${today()}T00:00:00`,
  action: text(body.action),
  note: text(body.note),
  nextAction: text(body.nextAction),
  nextActionDate: storedDay(body.nextActionDate),
  leadStatusId:
    num(body.leadStatusId) > 0 ? named(call, 'crmStatuses', body.leadStatusId, before?.leadStatusId) : null,
});

const addActivity = (call: Call, body: Record<string, unknown>) =>
  storeActivity(call, ownLead(call, num(body.leadId)), readActivity(call, body));

function changeActivity(call: Call) {
  const stored = call.own(call.tables.leadActivities, num(call.body.id));
  const { id, leadId } = stored;
  const activity = readActivity(call, call.body, stored);
  // Null and "" count as the same, so a field that was empty and stays so is not new.
  const isNew = (field: 'nextAction' | 'nextActionDate' | 'leadStatusId') =>
    (activity[field] || null) !== (stored[field] || null);
  // A typo mended in an older activity must bring back neither its plan nor its stage.
  carryOver(call, ownLead(call, leadId), {
    ...activity,
    ...(!isNew('nextAction') && !isNew('nextActionDate') && { nextAction: '', nextActionDate: null }),
    ...(!isNew('leadStatusId') && { leadStatusId: null }),
  });
  // The row takes the activity as sent, not the reduced copy above: if only the note changed, its
  // next action stays in the row though `carryOver` was given "".
  return done(call.tables.leadActivities.update(id, activity));
}

/** The newest first. */
const activitiesOf = (call: Call, leadId: number): LeadActivityRow[] =>
  call.tables.leadActivities
    .of(ownLead(call, leadId).id)
    .sort((a, b) => b.activityDate.localeCompare(a.activityDate) || b.id - a.id);

export const activityRoutes: Route[] = [
  post('leads/activity', writesLead, (call) => done(addActivity(call, call.body))),
  put('leads/activity', writesLead, changeActivity),
  post('leads/activity/bulk', writesLead, (call) => {
    // Entries that aren't objects are skipped, and a body that is no array adds nothing but is
    // still answered with success.
    list(call.content.json).forEach((body) => addActivity(call, body));
    return done();
  }),
  get('leads/{id}/activity', seesLead, (call) => activitiesOf(call, call.id())),
];
