/*
 * Hands the definitions in `leadTabs` to the access-controlled tabs, with the route and breadcrumb
 * of the leads board. Changes of tab are reported to `logTabView`.
 */
import { useTranslation } from 'react-i18next';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { useTabDefinitions } from '@/core/access/pageTabs';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { logTabView } from '@/core/analytics/pageAnalytics';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '@/tasks/door';
import { leadTabs } from './leadTabs';

/** The views of the leads, one at a time. */
export function LeadsBoardPage() {
  const { t } = useTranslation();
  // The provider sits outside the tabs, so its context stays mounted when the user goes from one
  // tab to another.
  return (
    <TaskBoardContextProvider>
      <AccessControlledTabs
        tabs={useTabDefinitions(leadTabs)}
        urlParam="tab"
        urlBase={appRoutes.LeadsBoard}
        hideTabStrip={GROUPED_NAV}
        crumb={{ text: t('breadCrumb.leadsboard'), key: 'leads-board', link: `#${appRoutes.LeadsBoard}` }}
        onTabChange={logTabView}
      />
    </TaskBoardContextProvider>
  );
}
