import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

export const billingRoutes: ShellRoute[] = [
  {
    path: '/invoice-list',
    page: lazyPage(() => import('@/billing/page/InvoiceListPage'), 'InvoiceListPage'),
  },
];
