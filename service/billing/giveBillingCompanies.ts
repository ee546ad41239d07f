import type { Tables } from '../store/Database';

const EMPTY = {
  invoiceNoPrefix: '',
  invoiceNoPostfix: '',
  terms: '',
  bankName: '',
  bankAccountNumber: '',
  bankIFSCCode: '',
  bankswiftCode: '',
  bankAccountHolder: '',
  billingName: '',
  registrationNumber: '',
  address: '',
  stateId: null,
  countryId: null,
  email: '',
  phone: '',
};

/** Gives each firm without one its default billing company; in older data files it has issued invoices already. */
export function giveBillingCompanies({ companies, billingEntities, invoices }: Tables): void {
  for (const { id: companyId } of companies.all()) {
    if (billingEntities.of(companyId).some(({ isDefault }) => isDefault)) continue;
    const issued = invoices.of(companyId).map(({ invoiceNumber }) => Math.trunc(Number(invoiceNumber)) || 0);
    const startingNumber = Math.max(0, ...issued) + 1;
    billingEntities.add({ ...EMPTY, companyId, isDefault: true, startingNumber });
  }
}
