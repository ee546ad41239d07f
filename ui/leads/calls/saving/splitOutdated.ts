import { isTheirs } from '@/core/records/isTheirs';
import { getLead } from '@/leads/leadService';
import type { LeadChange } from './LeadChanges';

const PLACE = ['countryId', 'stateId', 'clearState'];

/** Parts a change that has waited long from what somebody else has written in the same fields since it was entered. */
export async function splitOutdated(leadId: number, { before = {}, ...change }: LeadChange) {
  const newest: object = (await getLead(leadId))?.data ?? {};
  const isOutdated = (field: string) =>
    field in before && field in newest && isTheirs(field, newest, before, change);
  const fields = Object.keys(change);
  const outdated = fields.filter((field) =>
    PLACE.includes(field) ? PLACE.some(isOutdated) : isOutdated(field),
  );
  const pick = (isWanted: boolean): LeadChange =>
    Object.fromEntries(Object.entries(change).filter(([field]) => outdated.includes(field) === isWanted));
  return { valid: pick(false), outdated: pick(true) };
}
