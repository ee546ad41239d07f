import type { Route } from '../http/router';
import { feeRoutes } from './fees';
import { zohoRoutes } from './zoho/routes';

export const billingRoutes: Route[] = [...feeRoutes, ...zohoRoutes];
