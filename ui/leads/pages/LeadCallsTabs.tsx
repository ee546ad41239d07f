/*
 * Hands the definitions in `callTabs` to the access-controlled tabs, together with the URL
 * parameter, the route and the breadcrumb of the lead calls. `GROUPED_NAV` decides whether the
 * strip of tabs is hidden.
 */
import { useTranslation } from 'react-i18next';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { useTabDefinitions } from '@/core/access/pageTabs';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { appRoutes } from '@/core/tables/appRoutes';
import { callTabs } from './callTabs';

export function LeadCallsTabs() {
  const { t } = useTranslation();
  return (
    <AccessControlledTabs
      tabs={useTabDefinitions(callTabs)}
      urlParam="tab"
      urlBase={appRoutes.LeadCalls}
      hideTabStrip={GROUPED_NAV}
      crumb={{ text: t('breadCrumb.leadCalls'), key: 'lead-calls', link: `#${appRoutes.LeadCalls}` }}
    />
  );
}
