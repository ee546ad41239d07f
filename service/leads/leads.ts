/*
 * Lists, opens, adds, changes and deletes the leads of the caller's company, and defines the
 * access rules and the ownLead lookup that the tag and report operations share. A request passes
 * the rule of its route first, then ownLead when it names a lead, and then readLead, which turns
 * the body into stored fields. Replies leave out tagIds, because tags have operations of their
 * own. A change is compared with the stored lastUpdatedDate before anything is written.
 */
import { adminsOr, sees, everybody, may } from '../access/access';
import type { Lead } from '@/core/types/lead';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { daysBetween, storedDay, today } from '../http/days';
import { done, refuse, refuseOlder, notFound } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { idOrNull, text } from '../http/values';
import { named } from '../shared/named';
import { COUNTRIES, STATES } from '../shared/fixedLists';
import { fullNameOf } from '../shared/fullNameOf';
import type { Whole } from '../store/owned';
import { CallPlan } from './calls/CallPlan';
import type { LeadRow } from './records';

/** The list of all leads, as the menu offers it. */
export const listsLeads = sees('Leads', adminsOr('LeadsToAll'));
/**
 * Adding through this route takes the same rank as the full list, so access to the call list alone
 * is not enough.
 */
export const addsLeads = may('Leads', 'Create', adminsOr('LeadsToAll'));

/** Callers open and change single leads from their list. */
const feature = ['Leads', 'LeadCalls'] as const;
export const seesLead = sees(feature, everybody);
export const writesLead = may(feature, ['Create', 'Edit'], everybody);

/** Leads are everybody's, also when the client that one became is not. */
export function ownLead(call: Call, id: number): LeadRow {
  // An unknown id and a lead of another company end in the same answer, so a caller can't tell
  // which ids exist elsewhere.
  const lead = call.tables.leads.get(id);
  return lead?.companyId === call.companyId ? lead : notFound();
}

/** The word by which the board groups the next action. */
function actionDayOf(date: string | null | undefined): string | undefined {
  if (!date) return undefined;
  // Counted from today, so 0 is Today, 1 is Tomorrow, 2 to 7 are Next 7 Days and 8 or more are
  // Later.
  const days = daysBetween(today(), date);
  if (days < 0) return 'Overdue';
  if (days < 2) return days ? 'Tomorrow' : 'Today';
  return days < 8 ? 'Next 7 Days' : 'Later';
}

const countryNames = new Map(COUNTRIES.map(({ id, name }) => [id, name]));
const stateNames = new Map(STATES.map(({ id, name }) => [id, name]));

function listLeads(call: Call): Lead[] {
  // The names are gathered once for the whole list. A lead with no owner, or one whose owner is
  // not among these users, gets no ownerUserName.
  const owners = new Map(call.tables.users.of(call.companyId).map((user) => [user.id, fullNameOf(user)]));
  const plan = new CallPlan(call);
  return call.tables.leads.of(call.companyId).map((row) => {
    const { tagIds: _, ...lead } = row;
    return {
      ...lead,
      ownerUserName: owners.get(lead.ownerUserId ?? 0),
      country: countryNames.get(lead.countryId ?? 0),
      state: stateNames.get(lead.stateId ?? 0),
      // What was declined or settled is never overdue.
      actionDay: actionDayOf(plan.agreedDay(row)),
    };
  });
}

/** What the screens send; the names and tags that travel with it are not the lead's own. */
function readLead(call: Call, before?: LeadRow): Whole<Omit<LeadRow, 'id' | 'companyId' | 'tagIds'>> {
  // The result leaves out id, companyId and tagIds, so a body can't move a lead to another company
  // or change its tags. The other fields are read anew each time, so a change has to send the
  // whole lead.
  const { body } = call;
  const name = text(body.name).trim();
  if (!name) refuse('Please enter the name of the lead.');
  return {
    name,
    contactPerson: text(body.contactPerson),
    mobile: text(body.mobile),
    email: text(body.email),
    website: text(body.website),
    purpose: text(body.purpose),
    address: text(body.address),
    language: text(body.language),
    countryId: idOrNull(body.countryId),
    stateId: idOrNull(body.stateId),
    ownerUserId: named(call, 'users', body.ownerUserId, before?.ownerUserId),
    statusId: named(call, 'crmStatuses', body.statusId, before?.statusId) ?? 0,
    clientId: named(call, 'clients', body.clientId, before?.clientId),
    nextAction: text(body.nextAction),
    nextActionDate: storedDay(body.nextActionDate),
    lastUpdatedDate: new Date().toISOString(),
  };
}

function removeLead(call: Call) {
  // The lookup comes first, so an id from another company ends in notFound before deleteRecord
  // runs.
  deleteRecord(call, 'leads', ownLead(call, call.id()).id);
  return done();
}

export const leadRoutes: Route[] = [
  get('leads', listsLeads, listLeads),
  get('leads/{id}', seesLead, (call) => {
    const { tagIds: _, ...lead } = ownLead(call, call.id());
    return lead;
  }),
  post('leads', addsLeads, (call) => {
    const { tagIds: _, ...lead } = call.tables.leads.add({
      ...readLead(call),
      companyId: call.companyId,
      tagIds: [],
    });
    return done(lead);
  }),
  put('leads/{id}', may(feature, 'Edit', everybody), (call) => {
    const lead = ownLead(call, call.id());
    // Has to stand before the update, which gives the lead a new lastUpdatedDate; afterwards the
    // stored time would no longer be the one the caller's copy is measured against.
    refuseOlder(call.body.lastUpdatedDate, lead.lastUpdatedDate);
    call.tables.leads.update(lead.id, readLead(call, lead));
    return done();
  }),
  del('leads/{id}', may('Leads', 'Delete', adminsOr('LeadsToAll')), removeLead),
];
