import { appRoutes } from '@/core/tables/appRoutes';
import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

/** The same for both: a new task goes on being written when its address changes with the creation. */
const taskPage = lazyPage(() => import('@/tasks/detail/TaskPage'), 'TaskPage');

export const taskRoutes: ShellRoute[] = [
  { path: appRoutes.TaskBoard, page: lazyPage(() => import('@/tasks/board/TaskBoardPage'), 'TaskBoardPage') },
  { path: appRoutes.TaskPage, page: taskPage },
  { path: `${appRoutes.TaskPage}/:id`, page: taskPage },
  {
    path: appRoutes.ProjectPage,
    page: lazyPage(() => import('@/tasks/projects/ProjectPage'), 'ProjectPage'),
  },
  { path: appRoutes.TaskList, page: lazyPage(() => import('@/tasks/register/TaskListPage'), 'TaskListPage') },
  {
    path: appRoutes.TaskCalendar,
    page: lazyPage(() => import('@/tasks/calendar/TaskCalendarPage'), 'TaskCalendarPage'),
  },
  { path: appRoutes.TimeSheet, page: lazyPage(() => import('@/tasks/time/TimesheetPage'), 'TimesheetPage') },
  {
    path: appRoutes.Schedules,
    page: lazyPage(() => import('@/tasks/schedules/page/TaskSchedulerPage'), 'TaskSchedulerPage'),
  },
  {
    path: appRoutes.ServicePackage,
    page: lazyPage(() => import('@/tasks/packages/page/ServicePackagePage'), 'ServicePackagePage'),
  },
  {
    path: `${appRoutes.ServicePackage}/:id`,
    page: lazyPage(
      () => import('@/tasks/packages/templatePage/ServicePackageConfigurePage'),
      'ServicePackageConfigurePage',
    ),
  },
  {
    path: `${appRoutes.ServicePackageClient}/:id`,
    page: lazyPage(
      () => import('@/tasks/packages/templatePage/ServicePackageClientPage'),
      'ServicePackageClientPage',
    ),
  },
  {
    path: appRoutes.ChecklistTemplates,
    page: lazyPage(() => import('@/tasks/checklistTemplates/ChecklistTemplatePage'), 'ChecklistTemplatePage'),
  },
];
