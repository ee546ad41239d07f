import { useTranslation } from 'react-i18next';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { lazyTab, useTabDefinitions, type PageTab } from '@/core/access/pageTabs';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { logTabView } from '@/core/analytics/pageAnalytics';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { TaskBoardContextProvider } from '@/tasks/door';

const tabs: PageTab[] = [
  {
    key: 'leadsboard',
    titleKey: 'leads.leadsBoard',
    feature: features.Leads,
    component: lazyTab(() => import('@/leads/board/LeadsBoard'), 'LeadsBoard'),
  },
  {
    key: 'leadslist',
    titleKey: 'leads.leadsList',
    feature: features.Leads,
    component: lazyTab(() => import('@/leads/list/LeadsList'), 'LeadsList'),
  },
  {
    key: 'activityreport',
    titleKey: 'leads.activityReport',
    feature: features.Leads,
    component: lazyTab(() => import('@/leads/report/LeadActivityReport'), 'LeadActivityReport'),
  },
];

/** The views of the leads, one at a time. */
export function LeadsBoardPage() {
  const { t } = useTranslation();
  return (
    <TaskBoardContextProvider>
      <AccessControlledTabs
        tabs={useTabDefinitions(tabs)}
        urlParam="tab"
        urlBase={appRoutes.LeadsBoard}
        hideTabStrip={GROUPED_NAV}
        crumb={{ text: t('breadCrumb.leadsboard'), key: 'leads-board', link: `#${appRoutes.LeadsBoard}` }}
        onTabChange={logTabView}
      />
    </TaskBoardContextProvider>
  );
}
