import { everybody, sees } from '../../access/access';

/** Whoever has a screen that lists tasks or opens one. */
export const readTasks = sees(
  [
    'Task',
    'TaskCalendar',
    'TaskTimesheet',
    'TaskPayments',
    'TaskStatusSummary',
    'Dashboard',
    'ClientDashboard',
  ],
  everybody,
);
