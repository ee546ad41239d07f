import { isTheirs } from '@/core/records/isTheirs';
import type { Lead } from '@/core/types/lead';

/** The fields that the editor offers, with their names. */
const labels = {
  name: 'leadForm.leadName',
  statusId: 'leadForm.status',
  ownerUserId: 'leadForm.owner',
  contactPerson: 'leadForm.contactPerson',
  purpose: 'leadForm.purpose',
  mobile: 'leadForm.mobile',
  email: 'leadForm.email',
  website: 'leadForm.website',
  countryId: 'leadForm.country',
  stateId: 'leadForm.state',
  language: 'leadForm.language',
  address: 'leadForm.address',
} as const;

type Field = keyof typeof labels;

/**
 * The fields changed here since `saved`, and by someone else to something different, with the names of those fields.
 * What was `sent` from here may be stored though its answer got lost.
 */
export function leadChangedTwice(changes: Partial<Lead>, saved: Lead, newest: Lead, sent: Partial<Lead>) {
  const fields = (Object.keys(labels) as Field[]).filter(
    (field) => field in changes && isTheirs(field, newest, changes, saved, { ...saved, ...sent }),
  );
  return {
    labels: fields.map((field) => labels[field]),
    theirs: Object.fromEntries(fields.map((field) => [field, newest[field]])) as Partial<Lead>,
  };
}
