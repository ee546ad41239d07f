import { lazyTab, type PageTabs } from '@/core/access/pageTabs';
import { features } from '@/core/tables/features';

/** The views of the tasks, in the order in which a user's first permitted one is chosen. */
export const boardTabs = {
  tasksheet: {
    titleKey: 'tasks.taskSheet',
    feature: features.Task,
    component: lazyTab(() => import('@/tasks/sheet/TaskSheet'), 'TaskSheet'),
  },
  taskboard: {
    titleKey: 'tasks.taskBoard',
    feature: features.Task,
    component: lazyTab(() => import('@/tasks/board/kanban/TaskBoard'), 'TaskBoard'),
  },
  tasklist: {
    titleKey: 'tasks.taskList',
    feature: features.Task,
    component: lazyTab(() => import('@/tasks/register/TaskList'), 'TaskList'),
  },
  taskbilling: {
    titleKey: 'tasks.taskBilling',
    feature: features.TaskPayments,
    legacyRole: 'admin',
    component: lazyTab(() => import('@/billing/sheet/TaskBilling'), 'TaskBilling'),
  },
  taskcalendar: {
    titleKey: 'tasks.taskCalendar',
    feature: features.TaskCalendar,
    component: lazyTab(() => import('@/tasks/calendar/TaskCalendarContainer'), 'TaskCalendarContainer'),
  },
  mytask: {
    titleKey: 'tasks.myTaskAndTimesheet',
    feature: features.TaskTimesheet,
    component: lazyTab(() => import('@/tasks/time/MyTask'), 'MyTask'),
  },
  mytimesheet: {
    titleKey: 'tasks.myTimesheet',
    feature: features.TaskTimesheet,
    component: lazyTab(() => import('@/tasks/time/MyTimesheet'), 'MyTimesheet'),
  },
  tasktransfer: {
    titleKey: 'tasks.taskTransfer',
    feature: features.User,
    legacyRole: 'admin',
    component: lazyTab(() => import('@/tasks/transfer/TaskTransfer'), 'TaskTransfer'),
  },
} satisfies PageTabs;
