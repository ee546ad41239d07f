import type { Route } from '../http/router';
import { feeRoutes } from './fees';

export const billingRoutes: Route[] = [...feeRoutes];
