import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { usePageTabs } from '@/core/access/pageTabs';
import { GROUPED_NAV, type TabDefinition } from '@/core/access/tabDefinition';
import { logPageView } from '@/core/analytics/pageAnalytics';
import { appRoutes } from '@/core/tables/appRoutes';

const logTab = ({ key, title }: TabDefinition) => logPageView(`${window.location.hash}/${key}`, title);

export function TaskBoardTabs() {
  return (
    <AccessControlledTabs
      tabs={usePageTabs('board')}
      urlParam="tab"
      urlBase={appRoutes.TaskBoard}
      hideTabStrip={GROUPED_NAV}
      onTabChange={logTab}
    />
  );
}
