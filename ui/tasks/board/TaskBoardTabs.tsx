/*
 * Hands the tabs of 'board' to AccessControlledTabs, with `tab` as the URL parameter over the task
 * board's route; the breadcrumb links to that same route, there with the `#` of hash routing.
 */
import { useTranslation } from 'react-i18next';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { usePageTabs } from '@/core/access/pageTabs';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { logTabView } from '@/core/analytics/pageAnalytics';
import { appRoutes } from '@/core/tables/appRoutes';

export function TaskBoardTabs() {
  const { t } = useTranslation();
  return (
    <AccessControlledTabs
      tabs={usePageTabs('board')}
      urlParam="tab"
      urlBase={appRoutes.TaskBoard}
      crumb={{ text: t('breadCrumb.taskBoard'), key: 'task-list', link: `#${appRoutes.TaskBoard}` }}
      hideTabStrip={GROUPED_NAV}
      onTabChange={logTabView}
    />
  );
}
