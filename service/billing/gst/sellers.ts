import type { Call } from '../../http/call';
import { cleanGstin, stateOfGstin } from '../../shared/fixedLists';
import type { CompanyRow } from '../../store/rows';
import type { BillingEntityRow } from '../records';

/** Decides whether a sale goes to another state; a GSTIN tells it where nobody has chosen it. */
export const sellerStateOf = (seller: BillingEntityRow | undefined, company: CompanyRow) =>
  seller?.stateId ||
  stateOfGstin(seller?.registrationNumber) ||
  company.stateId ||
  stateOfGstin(company.registrationNumber);

/** Who issues the firm's invoices, the deleted billing companies of old ones included. */
export function readSellers({ company, companyId, tables }: Call) {
  const entities = tables.billingEntities.of(companyId);
  const standard = entities.find((entity) => entity.isDefault) ?? entities[0];
  const all = [...entities, ...tables.billingEntities.deletedOf(companyId)];
  const own = cleanGstin(standard?.registrationNumber);
  const ofProfile = cleanGstin(company.registrationNumber);
  const sellerOf = (id: number | null | undefined) => (id ? all.find((one) => one.id === id) : standard);
  return {
    all,
    /** Whose returns are made: the number that the firm's own invoices carry. */
    firmGstin: own || ofProfile,
    sellerOf,
    /** Nothing when nobody knows any more who issued the invoice. */
    gstinOf: (id: number | null | undefined) => {
      const seller = sellerOf(id);
      return id && !seller ? undefined : cleanGstin(seller?.registrationNumber) || ofProfile || own;
    },
  };
}
