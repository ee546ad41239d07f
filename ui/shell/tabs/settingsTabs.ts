import { lazyTab, type PageTab } from '@/core/access/pageTabs';
import { features } from '@/core/tables/features';

/** The screens of the firm's settings, in the order in which the first is chosen. */
export const settingsTabs: PageTab[] = [
  {
    key: 'employeeGrades',
    titleKey: 'settings.employeeGrades',
    feature: features.EmployeeGrades,
    component: lazyTab(() => import('@/admin/employeeGrades/EmployeeGradeList'), 'EmployeeGradeList'),
  },
  {
    key: 'taskStatus',
    titleKey: 'settings.taskStatus',
    feature: features.TaskStatus,
    component: lazyTab(() => import('@/admin/taskStatuses/TaskStatusList'), 'TaskStatusList'),
  },
];
