import { featureFlags } from '@/core/tables/featureFlags';
import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

export const reportRoutes: ShellRoute[] = [
  {
    path: '/leave-calendar',
    page: lazyPage(() => import('@/reports/leave/LeaveCalendarPage'), 'LeaveCalendarPage'),
  },
  {
    path: '/reports',
    page: lazyPage(() => import('@/reports/report/ReportPage'), 'ReportPage'),
  },
  {
    path: '/activity',
    featureFlag: featureFlags.ActivityTracking,
    page: lazyPage(() => import('@/reports/activity/ActivityPage'), 'ActivityPage'),
  },
];
