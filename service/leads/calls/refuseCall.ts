/*
 * Turns a reason of the call lists into a refusal that ends the request, and finds leads by the
 * same means, so whoever asks callLead for one either gets a lead of the caller's company or does
 * not go on.
 */
import type { Call } from '../../http/call';
import { Refusal } from '../../http/reply';
import type { LeadRow } from '../records';

type ErrorCode =
  | 'LeadNotFound'
  | 'NotAllowed'
  | 'NextActionDateRequired'
  | 'NotInterestedNoteRequired'
  | 'NextActionDateInPast'
  | 'InvalidCount'
  | 'InvalidPhone'
  | 'NameRequired'
  | 'OnlyActionDueCanBeAssigned'
  | 'AssigneeIsOwner'
  | 'AssigneeNotFound'
  | 'AssigneeCannotCall'
  | 'DateInPast'
  | 'AssignmentNotFound'
  | 'StatusNotFound';

/**
 * Codes that are not listed go out as 400.
 */
const statuses: Partial<Record<ErrorCode, number>> = {
  LeadNotFound: 404,
  AssignmentNotFound: 404,
  NotAllowed: 403,
};

/** Call lists name their reasons by a code. */
export function refuseCall(errorCode: ErrorCode): never {
  throw new Refusal(statuses[errorCode] ?? 400, { errorCode });
}

export function callLead(call: Call, id: number): LeadRow {
  const lead = call.tables.leads.get(id);
  return lead?.companyId === call.companyId ? lead : refuseCall('LeadNotFound');
}
