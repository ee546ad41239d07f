import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

export const dashboardRoutes: ShellRoute[] = [
  { path: '/', page: lazyPage(() => import('@/dashboards/home/DashboardV2Page'), 'DashboardV2Page') },
  { path: '/v1' },
  { path: '/client-dashboard' },
  { path: '/client-dashboard/:clientId' },
  { path: '/insights' },
];
