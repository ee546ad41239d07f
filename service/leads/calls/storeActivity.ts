/*
 * Records an activity and brings its lead into line with it. storeActivity runs carryOver first,
 * which updates the lead and, if a day is planned, the call state and the call lists.
 */
import type { Call } from '../../http/call';
import { fullNameOf } from '../../shared/fullNameOf';
import type { LeadActivityRow, LeadRow } from '../records';
import { CallPlan } from './CallPlan';

export type Told = Omit<
  LeadActivityRow,
  'id' | 'leadId' | 'companyId' | 'userId' | 'createdBy' | 'createdDate' | 'stageId'
>;

/** The lead follows its activities; one that plans nothing must not wipe what is planned. */
export function carryOver(
  call: Call,
  lead: LeadRow,
  { nextAction, nextActionDate, leadStatusId }: Omit<Told, 'action'>,
) {
  // A date without an action empties the old action, which belonged to the old date, whereas an
  // action without a date leaves the old date standing. No status means that the lead keeps its
  // own.
  call.tables.leads.update(lead.id, {
    lastUpdatedDate: new Date().toISOString(),
    ...((nextAction || nextActionDate) && { nextAction }),
    ...(nextActionDate && { nextActionDate }),
    ...(leadStatusId && { statusId: leadStatusId }),
  });
  if (!nextActionDate) return;
  // Nobody calls it before.
  call.tables.callStates.update(lead.id, { cooldownUntil: nextActionDate });
  new CallPlan(call).keepAgreed(lead);
}

export function storeActivity(call: Call, lead: LeadRow, activity: Told): LeadActivityRow {
  carryOver(call, lead, activity);
  return call.tables.leadActivities.add({
    ...activity,
    stageId: activity.leadStatusId || lead.statusId,
    leadId: lead.id,
    companyId: call.companyId,
    userId: call.user.id,
    createdBy: fullNameOf(call.user),
    createdDate: new Date().toISOString(),
  });
}
