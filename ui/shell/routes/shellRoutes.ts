import { appRoutes } from '@/core/tables/appRoutes';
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
    path: appRoutes.Issues,
    page: lazyPage(() => import('../issues/IssuesPage'), 'IssuesPage'),
    feature: features.Issue,
    permissions: view,
  },
  {
    path: appRoutes.Notifications,
    page: lazyPage(() => import('../notifications/NotificationsPage'), 'NotificationsPage'),
  },
  { path: appRoutes.Training, page: lazyPage(() => import('../training/TrainingPage'), 'TrainingPage') },
  {
    path: appRoutes.GenericCalendar,
    page: lazyPage(() => import('@/core/calendar/CalendarPage'), 'CalendarPage'),
  },
  {
    path: appRoutes.ChangePassword,
    page: lazyPage(() => import('../account/ChangePasswordPage'), 'ChangePasswordPage'),
  },
];
