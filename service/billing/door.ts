// What the other areas may use of the billing.
export { addFee } from './addFee';
export { feesInPeriod } from './feesInPeriod';
export { settleBillingStatuses } from './billingStatus';
export { giveBillingCompanies } from './giveBillingCompanies';
