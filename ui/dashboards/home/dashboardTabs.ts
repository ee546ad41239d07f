/*
 * Lists the dashboard's tabs in display order and reads the active one from a query string.
 */
import type { TextKey } from '@/catalogue/textKey';

export type DashboardTab = 'overview' | 'work-summary' | 'statutory';

export const dashboardTabs: readonly { key: DashboardTab; label: TextKey }[] = [
  { key: 'overview', label: 'dashBoardv2.overview' },
  { key: 'work-summary', label: 'dashBoardv2.workSummary' },
  { key: 'statutory', label: 'dashBoardv2.statutoryDeadlines' },
];

export function getTabFromUrl(search: string): DashboardTab {
  // Works with or without the leading question mark; both forms are passed in.
  const tab = new URLSearchParams(search).get('tab');
  // This key has no tab of its own and opens work-summary; an unknown or absent one opens
  // overview.
  if (tab === 'daily-summary') return 'work-summary';
  return dashboardTabs.find(({ key }) => key === tab)?.key ?? 'overview';
}
