import type { FeatureCode } from '@/core/tables/features';
import { everybody, sees } from '../../access/access';

const LISTS: FeatureCode[] = [
  'Task',
  'TaskCalendar',
  'TaskTimesheet',
  'TaskPayments',
  'TaskStatusSummary',
  'Dashboard',
  'ClientDashboard',
];

/** Whoever has a screen that lists the firm's tasks. */
export const readTasks = sees(LISTS, everybody);

/** Whoever has a screen that leads to single tasks. */
export const openTasks = sees(
  [
    ...LISTS,
    'ServicePackage',
    'Insights',
    'CostAnalysis',
    'Timesheet',
    'TeamEfficiencyReport',
    'UserActivity',
  ],
  everybody,
);
