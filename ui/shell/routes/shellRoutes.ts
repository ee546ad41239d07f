import { features } from '@/core/tables/features';
import { adminRoutes } from './adminRoutes';
import { billingRoutes } from './billingRoutes';
import { dashboardRoutes } from './dashboardRoutes';
import { leadRoutes } from './leadRoutes';
import { reportRoutes } from './reportRoutes';
import { taskRoutes } from './taskRoutes';
import { lazyPage } from './lazyPage';
import { view, type ShellRoute } from './shellRoute';

/** Every signed-in screen, once. */
export const shellRoutes: ShellRoute[] = [
  ...dashboardRoutes,
  ...taskRoutes,
  ...billingRoutes,
  ...leadRoutes,
  ...adminRoutes,
  ...reportRoutes,
  {
    path: '/issues',
    page: lazyPage(() => import('../issues/IssuesPage'), 'IssuesPage'),
    feature: features.Issue,
    permissions: view,
  },
  {
    path: '/notifications',
    page: lazyPage(() => import('../notifications/NotificationsPage'), 'NotificationsPage'),
  },
  { path: '/training', page: lazyPage(() => import('../training/TrainingPage'), 'TrainingPage') },
  { path: '/Calendar', page: lazyPage(() => import('@/core/calendar/CalendarPage'), 'CalendarPage') },
  {
    path: '/change-password',
    page: lazyPage(() => import('../account/ChangePasswordPage'), 'ChangePasswordPage'),
  },
];
