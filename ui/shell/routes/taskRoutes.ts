import { lazyPage } from './lazyPage';
import type { ShellRoute } from './shellRoute';

/** The same for both: a new task goes on being written when its address changes with the creation. */
const taskPage = lazyPage(() => import('@/tasks/detail/TaskPage'), 'TaskPage');

export const taskRoutes: ShellRoute[] = [
  { path: '/board', page: lazyPage(() => import('@/tasks/board/TaskBoardPage'), 'TaskBoardPage') },
  { path: '/task', page: taskPage },
  { path: '/task/:id', page: taskPage },
  { path: '/project', page: lazyPage(() => import('@/tasks/projects/ProjectPage'), 'ProjectPage') },
  { path: '/task-list', page: lazyPage(() => import('@/tasks/register/TaskListPage'), 'TaskListPage') },
  {
    path: '/task-calendar',
    page: lazyPage(() => import('@/tasks/calendar/TaskCalendarPage'), 'TaskCalendarPage'),
  },
  { path: '/Time-Sheet', page: lazyPage(() => import('@/tasks/time/TimesheetPage'), 'TimesheetPage') },
  {
    path: '/schedules',
    page: lazyPage(() => import('@/tasks/schedules/page/TaskSchedulerPage'), 'TaskSchedulerPage'),
  },
  {
    path: '/package',
    page: lazyPage(() => import('@/tasks/packages/page/ServicePackagePage'), 'ServicePackagePage'),
  },
  {
    path: '/package/:id',
    page: lazyPage(
      () => import('@/tasks/packages/templatePage/ServicePackageConfigurePage'),
      'ServicePackageConfigurePage',
    ),
  },
  {
    path: '/package-client/:id',
    page: lazyPage(
      () => import('@/tasks/packages/templatePage/ServicePackageClientPage'),
      'ServicePackageClientPage',
    ),
  },
  {
    path: '/checklist-templates',
    page: lazyPage(() => import('@/tasks/checklistTemplates/ChecklistTemplatePage'), 'ChecklistTemplatePage'),
  },
];
