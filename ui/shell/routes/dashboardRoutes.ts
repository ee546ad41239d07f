import { appRoutes } from '@/core/tables/appRoutes';
import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

const clientDashboard = lazyPage(
  () => import('@/dashboards/client/ClientDashboardPage'),
  'ClientDashboardPage',
);

export const dashboardRoutes: ShellRoute[] = [
  {
    path: appRoutes.Home,
    page: lazyPage(() => import('@/dashboards/home/DashboardV2Page'), 'DashboardV2Page'),
  },
  {
    path: appRoutes.EarlierDashboard,
    page: lazyPage(() => import('@/dashboards/earlier/DashboardPage'), 'DashboardPage'),
  },
  { path: appRoutes.ClientDashboard, page: clientDashboard },
  { path: `${appRoutes.ClientDashboard}/:clientId`, page: clientDashboard },
  {
    path: appRoutes.Insights,
    page: lazyPage(() => import('@/dashboards/insights/InsightsPage'), 'InsightsPage'),
  },
];
