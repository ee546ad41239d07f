import { lazyTab, type PageTabs } from '@/core/access/pageTabs';
import { features } from '@/core/tables/features';

/** The first that the user may see is shown when the address names none. */
export const reportTabs = {
  costAnalysis: {
    titleKey: 'report.costAnalysisReport',
    feature: features.CostAnalysis,
    component: lazyTab(() => import('./costAnalysis/CostAnalysisReport'), 'CostAnalysisReport'),
  },
  timesheet: {
    titleKey: 'report.timesheet',
    feature: features.TimeSheetReport,
    component: lazyTab(() => import('./timesheet/TimeSheetReport'), 'TimeSheetReport'),
  },
  taskStatusSummary: {
    titleKey: 'report.taskStatusSummary',
    feature: features.TaskStatusSummary,
    component: lazyTab(() => import('./taskStatus/TaskSummaryReport'), 'TaskSummaryReport'),
  },
  taskDues: {
    titleKey: 'report.taskDues',
    feature: features.TaskDues,
    component: lazyTab(() => import('./dues/TaskDueAgeSummary'), 'TaskDueAgeSummary'),
  },
  teamEfficiency: {
    titleKey: 'report.efficiencyReport',
    feature: features.TeamEfficiencyReport,
    component: lazyTab(() => import('./efficiency/TeamEfficiencyReport'), 'TeamEfficiencyReport'),
  },
  userActivity: {
    titleKey: 'report.userActivity',
    feature: features.UserActivity,
    component: lazyTab(() => import('./userActivity/UserActivityReport'), 'UserActivityReport'),
  },
  clientWorkSummary: {
    titleKey: 'report.clientWorkSummary',
    feature: features.ClientWorkSummary,
    legacyRole: 'admin',
    component: lazyTab(() => import('./clientWork/ClientWorkSummary'), 'ClientWorkSummary'),
  },
  payments: {
    titleKey: 'dataTabs.payments',
    feature: features.Payments,
    component: lazyTab(() => import('./fees/TaskFeeReport'), 'TaskFeeReport'),
  },
} satisfies PageTabs;
