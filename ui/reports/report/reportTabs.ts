import { lazyTab, type PageTab } from '@/core/access/pageTabs';
import { features } from '@/core/tables/features';

/** The first that the user may see is shown when the address names none. */
export const reportTabs: readonly PageTab[] = [
  {
    key: 'costAnalysis',
    titleKey: 'report.costAnalysisReport',
    feature: features.CostAnalysis,
    component: lazyTab(() => import('./costAnalysis/CostAnalysisReport'), 'CostAnalysisReport'),
  },
  {
    key: 'timesheet',
    titleKey: 'report.timesheet',
    feature: features.TimeSheetReport,
    component: lazyTab(() => import('./timesheet/TimeSheetReport'), 'TimeSheetReport'),
  },
  {
    key: 'taskStatusSummary',
    titleKey: 'report.taskStatusSummary',
    feature: features.TaskStatusSummary,
    component: lazyTab(() => import('./taskStatus/TaskSummaryReport'), 'TaskSummaryReport'),
  },
  {
    key: 'taskDues',
    titleKey: 'report.taskDues',
    feature: features.TaskDues,
    component: lazyTab(() => import('./dues/TaskDueAgeSummary'), 'TaskDueAgeSummary'),
  },
  {
    key: 'teamEfficiency',
    titleKey: 'report.efficiencyReport',
    feature: features.TeamEfficiencyReport,
    component: lazyTab(() => import('./efficiency/TeamEfficiencyReport'), 'TeamEfficiencyReport'),
  },
  {
    key: 'userActivity',
    titleKey: 'report.userActivity',
    feature: features.UserActivity,
    component: lazyTab(() => import('./userActivity/UserActivityReport'), 'UserActivityReport'),
  },
  {
    key: 'clientWorkSummary',
    titleKey: 'report.clientWorkSummary',
    feature: features.ClientWorkSummary,
    legacyRole: 'admin',
    component: lazyTab(() => import('./clientWork/ClientWorkSummary'), 'ClientWorkSummary'),
  },
  {
    key: 'payments',
    titleKey: 'dataTabs.payments',
    feature: features.Payments,
    component: lazyTab(() => import('./fees/TaskFeeReport'), 'TaskFeeReport'),
  },
];
