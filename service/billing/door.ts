// What the other areas may use of the billing.
export { addFee } from './addFee';
export { feesInPeriod } from './feesInPeriod';
export { giveBillingCompanies } from './giveBillingCompanies';
