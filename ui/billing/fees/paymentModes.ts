import { getPaymentModes } from '@/core/api/taskFeeService';
import { useLookup } from '@/core/lookups/useLookup';

const paymentModes = { key: 'paymentModes', read: getPaymentModes };

/** The ways in which money arrives, as the server lists them. */
export const usePaymentModes = () => useLookup(paymentModes).list;
