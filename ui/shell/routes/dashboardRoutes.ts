import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

const clientDashboard = lazyPage(
  () => import('@/dashboards/client/ClientDashboardPage'),
  'ClientDashboardPage',
);

export const dashboardRoutes: ShellRoute[] = [
  { path: '/', page: lazyPage(() => import('@/dashboards/home/DashboardV2Page'), 'DashboardV2Page') },
  { path: '/v1', page: lazyPage(() => import('@/dashboards/earlier/DashboardPage'), 'DashboardPage') },
  { path: '/client-dashboard', page: clientDashboard },
  { path: '/client-dashboard/:clientId', page: clientDashboard },
  { path: '/insights', page: lazyPage(() => import('@/dashboards/insights/InsightsPage'), 'InsightsPage') },
];
