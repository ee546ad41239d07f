// What the other areas may use of the fees.
export { addFee } from './addFee';
export { feesInPeriod } from './feesInPeriod';
