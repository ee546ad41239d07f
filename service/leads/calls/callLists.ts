/*
 * Lets callers read a day's list, take free leads and find a lead by its phone number. Each of
 * these handlers makes its own plan and has a reader turn the result into rows. Where today's list
 * is asked for, the plan draws it up first and is read afterwards.
 */
import { askedDigits, digitsOf } from '@/core/text/phoneDigits';
import { everybody, isAdmitted, leaders, may, sees } from '../../access/access';
import { utcToday } from '@/core/rules/callDays';
import type { Call } from '../../http/call';
import { forbidden } from '../../http/reply';
import { get, post, type Route } from '../../http/router';
import { num } from '../../http/values';
import { callHistory, recordAction } from './callOutcomes';
import { CallPlan } from './CallPlan';
import { CallReader } from './CallReader';
import { refuseCall } from './refuseCall';

const seesTeam = sees('LeadCallsManager', leaders);
const MAX_COUNT = 100;

/**
 * Whole numbers from 1 to 100 pass; 0, 2.5 and 101 are refused. Assigning by a manager has the
 * same limits.
 */
export function readCount(value: unknown): number {
  const count = num(value);
  return Number.isInteger(count) && count >= 1 && count <= MAX_COUNT ? count : refuseCall('InvalidCount');
}

function dayList(call: Call) {
  // A missing or zero id means the caller, whose own list needs no further right.
  const userId = call.queryId('userId') || call.user.id;
  if (userId !== call.user.id && !isAdmitted(call, seesTeam)) forbidden();
  const day = call.query('date') ?? utcToday();
  const plan = new CallPlan(call);
  // Lists of other days are read as they stand; reading them draws up nothing.
  if (day === utcToday()) plan.drawUpToday();
  return new CallReader(plan).rows(plan.listOf(userId, day));
}

/** Gives the caller leads that nobody owns, or that are the caller's and open again. */
function allocate(call: Call) {
  const count = readCount(call.body.count);
  const plan = new CallPlan(call);
  const today = utcToday();
  plan.drawUpToday();
  // If fewer leads are open than asked for, all of them are handed over, without a refusal.
  for (const lead of plan.openLeads(today, call.user.id).slice(0, count)) {
    plan.handOver(lead, call.user.id, today);
    recordAction(call, lead, 'Call: Allocated');
  }
  // The answer is the whole list of today, including what stood on it before.
  return new CallReader(plan).rows(plan.listOf(call.user.id, today));
}

/** With or without the country's code. */
function search(call: Call) {
  const asked = askedDigits(call.query('phone'));
  // The match below is by substring, so an empty text would find every lead.
  if (asked.length < 4) refuseCall('InvalidPhone');
  const reader = new CallReader(new CallPlan(call));
  return call.tables.leads
    .of(call.companyId)
    .filter(({ mobile }) => digitsOf(mobile).includes(asked))
    .map((lead) => reader.row(lead));
}

export const callListRoutes: Route[] = [
  get('leadcalls', sees('LeadCalls', everybody), dayList),
  post('leadcalls/allocate', may('LeadCalls', 'Create', everybody), allocate),
  get('leadcalls/search', sees('LeadCalls', everybody), search),
  get('leadcalls/{id}/activity', sees('LeadCalls', everybody), (call) => callHistory(call, call.id())),
];
