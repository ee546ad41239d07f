import type { ShellRoute } from './shellRoute';

export const billingRoutes: ShellRoute[] = [{ path: '/invoice-list' }];
