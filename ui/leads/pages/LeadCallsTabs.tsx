import { useTranslation } from 'react-i18next';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { lazyTab, useTabDefinitions, type PageTab } from '@/core/access/pageTabs';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { addDays } from '@/core/format/calendarUnits';
import { useToday } from '@/core/hooks/useToday';
import { utcToday } from '@/core/rules/callDays';
import { CallSheet } from '@/leads/calls/sheet/CallSheet';

const MyCalls = () => <CallSheet showRequest />;
const PreviousLists = () => <CallSheet date={addDays(useToday(utcToday), -1)} canChangeDay />;

const tabs: readonly PageTab[] = [
  { key: 'today', titleKey: 'leadCalls.tabs.today', feature: features.LeadCalls, component: MyCalls },
  {
    key: 'history',
    titleKey: 'leadCalls.tabs.history',
    feature: features.LeadCalls,
    component: PreviousLists,
  },
  {
    key: 'team',
    titleKey: 'leadCalls.tabs.team',
    feature: features.LeadCallsManager,
    legacyRole: 'adminOrSupervisor',
    component: lazyTab(() => import('@/leads/calls/managers/TeamSheet'), 'TeamSheet'),
  },
  {
    key: 'touched',
    titleKey: 'leadCalls.tabs.touched',
    feature: features.LeadCallsManager,
    legacyRole: 'adminOrSupervisor',
    component: lazyTab(() => import('@/leads/calls/managers/TouchedSheet'), 'TouchedSheet'),
  },
];

export function LeadCallsTabs() {
  const { t } = useTranslation();
  return (
    <AccessControlledTabs
      tabs={useTabDefinitions(tabs)}
      urlParam="tab"
      urlBase={appRoutes.LeadCalls}
      hideTabStrip={GROUPED_NAV}
      crumb={{ text: t('breadCrumb.leadCalls'), key: 'lead-calls', link: `#${appRoutes.LeadCalls}` }}
    />
  );
}
