import { appRoutes } from '@/core/tables/appRoutes';
import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

export const billingRoutes: ShellRoute[] = [
  {
    path: appRoutes.InvoiceList,
    page: lazyPage(() => import('@/billing/page/InvoiceListPage'), 'InvoiceListPage'),
  },
];
