import type { ComponentType } from 'react';
import type { RouteAccess } from '@/core/access/ProtectedRoute';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { lazyPage } from './lazyPage';

export interface ShellRoute extends RouteAccess {
  path: string;
  /** Missing: the screen is not built yet. */
  page?: ComponentType;
  /** Drawn without header and side menu. */
  bare?: boolean;
}

const view = [permissions.view];

/** Every signed-in screen, once. */
export const shellRoutes: ShellRoute[] = [
  { path: '/' },
  { path: '/v1' },
  { path: '/board', page: lazyPage(() => import('@/tasks/board/TaskBoardPage'), 'TaskBoardPage') },
  { path: '/task', page: lazyPage(() => import('@/tasks/detail/TaskPage'), 'TaskPage') },
  { path: '/task/:id', page: lazyPage(() => import('@/tasks/detail/TaskPage'), 'TaskPage') },
  { path: '/project', page: lazyPage(() => import('@/tasks/projects/ProjectPage'), 'ProjectPage') },
  { path: '/task-list', page: lazyPage(() => import('@/tasks/register/TaskListPage'), 'TaskListPage') },
  {
    path: '/task-calendar',
    page: lazyPage(() => import('@/tasks/calendar/TaskCalendarPage'), 'TaskCalendarPage'),
  },
  { path: '/Time-Sheet', page: lazyPage(() => import('@/tasks/time/TimesheetPage'), 'TimesheetPage') },
  { path: '/settings', isAdminOnly: true, feature: features.Settings, permissions: view },
  { path: '/asset', isAdminOnly: true, permissions: view },
  { path: '/lms-settings', isAdminOnly: true },
  {
    path: '/issues',
    page: lazyPage(() => import('../issues/IssuesPage'), 'IssuesPage'),
    feature: features.Issue,
    permissions: view,
  },
  { path: '/leads' },
  { path: '/leads-list' },
  { path: '/leads-board' },
  {
    path: '/notifications',
    page: lazyPage(() => import('../notifications/NotificationsPage'), 'NotificationsPage'),
  },
  {
    path: '/lead-calls',
    feature: features.LeadCalls,
    permissions: view,
    featureFlag: featureFlags.LeadCalls,
  },
  {
    path: '/lead-calls/calling',
    bare: true,
    feature: features.LeadCalls,
    permissions: view,
    featureFlag: featureFlags.LeadCalls,
  },
  { path: '/schedules' },
  { path: '/invoice-list' },
  { path: '/training', page: lazyPage(() => import('../training/TrainingPage'), 'TrainingPage') },
  { path: '/Calendar', page: lazyPage(() => import('@/core/calendar/CalendarPage'), 'CalendarPage') },
  { path: '/leave-calendar' },
  { path: '/reports' },
  { path: '/package' },
  { path: '/package/:id' },
  { path: '/package-client/:id' },
  { path: '/checklist-templates' },
  {
    path: '/change-password',
    page: lazyPage(() => import('../account/ChangePasswordPage'), 'ChangePasswordPage'),
  },
  { path: '/client-dashboard' },
  { path: '/client-dashboard/:clientId' },
  { path: '/insights' },
  { path: '/activity', featureFlag: featureFlags.ActivityTracking },
];
