import { appRoutes } from '@/core/tables/appRoutes';
import { featureFlags } from '@/core/tables/featureFlags';
import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

export const reportRoutes: ShellRoute[] = [
  {
    path: appRoutes.LeaveCalendar,
    page: lazyPage(() => import('@/reports/leave/LeaveCalendarPage'), 'LeaveCalendarPage'),
  },
  {
    path: appRoutes.Reports,
    page: lazyPage(() => import('@/reports/report/ReportPage'), 'ReportPage'),
  },
  {
    path: appRoutes.Activity,
    featureFlag: featureFlags.ActivityTracking,
    page: lazyPage(() => import('@/reports/activity/ActivityPage'), 'ActivityPage'),
  },
];
