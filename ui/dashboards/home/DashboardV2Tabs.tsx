/*
 * Shows one of three dashboard tabs, chosen by the tab parameter of the address and not by state
 * of its own. A click or the tour navigates, the changed address renders the component again, and
 * that picks the new content.
 */
import { useTranslation } from 'react-i18next';
import { useLocation, useNavigate } from 'react-router';
import { logTabView } from '@/core/analytics/pageAnalytics';
import { TourButton } from '@/core/tour/TourButton';
import { TaskBoardContextProvider } from '@/tasks/door';
import { TabStrip } from '../shared/TabStrip';
import { dashboardTabs, getTabFromUrl, type DashboardTab } from './dashboardTabs';
import { OverviewTab } from './overview/OverviewTab';
import { StatutoryDeadlinesTab } from './statutory/StatutoryDeadlinesTab';
import { WorkSummaryTab } from './summary/WorkSummaryTab';
import { useDashboardTour } from './useDashboardTour';
import '../shared/shared.css';
import './DashboardV2Tabs.css';

/**
 * The keys must cover every DashboardTab, since the active tab is looked up here without a
 * fallback.
 */
const contents = {
  overview: OverviewTab,
  'work-summary': WorkSummaryTab,
  statutory: StatutoryDeadlinesTab,
};

/** The address holds the tab, so that links, the way back and the tour can choose one. */
export function DashboardV2Tabs() {
  const { t } = useTranslation();
  const { pathname, search } = useLocation();
  const navigate = useNavigate();
  const activeTab = getTabFromUrl(search);
  const navigateToTab = (tab: DashboardTab) => {
    const address = { pathname, search: `?tab=${tab}` };
    // Choosing the tab already in the address replaces the history entry, so the way back does not
    // stop twice at the same tab. Any other choice adds an entry.
    void navigate(address, { replace: address.search === search });
  };
  // Reads the live address instead of the search value of some earlier render. The route sits in
  // the hash, so "#/dashboard?tab=statutory" yields "tab=statutory".
  const startTour = useDashboardTour((tab) => {
    if (tab !== getTabFromUrl(window.location.hash.split('?')[1] ?? '')) navigateToTab(tab);
  });
  // Only the active tab is mounted, so switching away discards the local state of the one left
  // behind.
  const Content = contents[activeTab];

  return (
    <div className="home-dashboard">
      <div className="home-strip" data-tour="tab-strip">
        <TabStrip
          tabs={dashboardTabs.map(({ key, label }) => ({ key, label: t(label) }))}
          active={activeTab}
          onChoose={(key) => {
            navigateToTab(key);
            logTabView({ key, title: key });
          }}
        />
        <TourButton title={t('tourButton.dashTitle')} onClick={startTour} />
      </div>
      <TaskBoardContextProvider>
        <div className="home-content">
          <Content />
        </div>
      </TaskBoardContextProvider>
    </div>
  );
}
