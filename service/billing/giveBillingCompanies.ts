import { emptyBillingCompany } from '@/core/rules/billingCompany';
import type { Tables } from '../store/Database';

/** Gives each firm without one its default billing company; in older data files it has issued invoices already. */
export function giveBillingCompanies({ companies, billingEntities, invoices }: Tables): void {
  for (const { id: companyId } of companies.all()) {
    if (billingEntities.of(companyId).some(({ isDefault }) => isDefault)) continue;
    const issued = invoices.of(companyId).map(({ invoiceNumber }) => Math.trunc(Number(invoiceNumber)) || 0);
    const startingNumber = Math.max(0, ...issued) + 1;
    billingEntities.add({ ...emptyBillingCompany, companyId, isDefault: true, startingNumber });
  }
}
