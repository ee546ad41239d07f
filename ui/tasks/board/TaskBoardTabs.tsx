import { useTranslation } from 'react-i18next';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { GROUPED_NAV, type TabDefinition } from '@/core/access/tabDefinition';
import { logPageView } from '@/core/analytics/pageAnalytics';
import { isAdmin } from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';
import { boardTabs } from './boardTabs';

const logTab = ({ key, title }: TabDefinition) => logPageView(`${window.location.hash}/${key}`, title);

export function TaskBoardTabs() {
  const { t } = useTranslation();
  const tabs = boardTabs.map(({ titleKey, isAdminOnly, ...tab }): TabDefinition => ({
    ...tab,
    title: t(titleKey),
    hasLegacyPermission: !isAdminOnly || isAdmin(),
  }));
  return (
    <AccessControlledTabs
      tabs={tabs}
      urlParam="tab"
      urlBase={appRoutes.TaskBoard}
      hideTabStrip={GROUPED_NAV}
      onTabChange={logTab}
    />
  );
}
