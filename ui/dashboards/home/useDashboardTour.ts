/*
 * Prepares a guided tour of the dashboard and hands back a function that starts it. The table of
 * steps is the one source for both halves of the call to startTour: it is mapped into what the
 * tour shows, and it is looked up again by index to learn which tab a step belongs to. The tour
 * itself doesn't switch tabs; it calls back, and the caller's navigateToTab does the switching.
 */
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { startTour, type TourStep } from '@/core/tour/startTour';
import type { DashboardTab } from './dashboardTabs';

type Place = Pick<TourStep, 'side' | 'align'>;
const below: Place = { side: 'bottom', align: 'start' };
const belowEnd: Place = { side: 'bottom', align: 'end' };
const above: Place = { side: 'top', align: 'start' };
const left: Place = { side: 'left', align: 'start' };

/**
 * The order here is the order of the tour. Rows of one tab stand together, so the tab changes just
 * twice: indexes 0 to 6 are on overview, 7 to 11 on work-summary and 12 to 14 on statutory. Titles
 * are shown as written, while the fourth entry is a catalogue key that gets translated.
 */
const steps: [tab: DashboardTab, anchor: string, title: string, text: TextKey, place: Place][] = [
  ['overview', 'tab-strip', 'Dashboard Tabs', 'dashboardTour.dashboardTabs', below],
  ['overview', 'kpi-grid', 'Task KPI Cards', 'dashboardTour.kpiCards', below],
  ['overview', 'kpi-my-tasks', 'My Tasks', 'dashboardTour.myTasks', below],
  [
    'overview',
    'status-breakdown',
    'Open Tasks Distribution by Status',
    'dashboardTour.taskStatusBreakdown',
    above,
  ],
  ['overview', 'overdue-by-assignee', 'Overdue by Assignee', 'dashboardTour.overduebyAssignee', above],
  ['overview', 'leaderboard', 'Achievers Leaderboard', 'dashboardTour.achieversLeaderboard', left],
  ['overview', 'badges-tier', 'Your Badge & Tier', 'dashboardTour.badgeAndTier', left],
  ['work-summary', 'work-summary-filters', 'Date Range Filters', 'dashboardTour.daterangeFilters', below],
  ['work-summary', 'work-summary-scope', 'Scope & Export', 'dashboardTour.scopeAndExport', belowEnd],
  ['work-summary', 'work-summary-completed', 'Completed Tasks', 'dashboardTour.completedTasks', above],
  [
    'work-summary',
    'work-summary-in-progress',
    'Started / In Progress',
    'dashboardTour.startedInProgress',
    above,
  ],
  ['work-summary', 'work-summary-review', 'Pending Review', 'dashboardTour.pendingReview', above],
  ['statutory', 'statutory-summary-cards', 'Urgency Summary', 'dashboardTour.urgencySummary', below],
  ['statutory', 'statutory-month-nav', 'Month Navigator', 'dashboardTour.monthNavigator', belowEnd],
  ['statutory', 'statutory-table', 'Filing Calendar', 'dashboardTour.filingCalendar', above],
];

/** Walks through the three tabs, showing the one that each step speaks of. */
export function useDashboardTour(navigateToTab: (tab: DashboardTab) => void): () => void {
  const { t } = useTranslation();
  return () =>
    void startTour(
      steps.map(([, anchor, title, text, place]) => ({ anchor, title, description: t(text), ...place })),
      {
        showTabOf: (step) => {
          // The index fits because steps.map keeps length and order: step 7 reads the first
          // work-summary row. Filtering or sorting the mapped list alone would open the wrong
          // tabs.
          navigateToTab(steps[step]![0]);
          return true;
        },
      },
    );
}
