/*
 * Defines the tabs of the lead calls: a title key, the feature each belongs to and a component
 * behind a dynamic import. The tabs for managers also name a legacy role.
 */
import { lazyTab, type PageTabs } from '@/core/access/pageTabs';
import { features } from '@/core/tables/features';

/**
 * `today` and `history` import the same module and differ in the export they name.
 */
export const callTabs = {
  today: {
    titleKey: 'leadCalls.tabs.today',
    feature: features.LeadCalls,
    component: lazyTab(() => import('../calls/sheet/OwnCallSheets'), 'MyCalls'),
  },
  history: {
    titleKey: 'leadCalls.tabs.history',
    feature: features.LeadCalls,
    component: lazyTab(() => import('../calls/sheet/OwnCallSheets'), 'PreviousLists'),
  },
  team: {
    titleKey: 'leadCalls.tabs.team',
    feature: features.LeadCallsManager,
    legacyRole: 'adminOrSupervisor',
    component: lazyTab(() => import('../calls/managers/TeamSheet'), 'TeamSheet'),
  },
  touched: {
    titleKey: 'leadCalls.tabs.touched',
    feature: features.LeadCallsManager,
    legacyRole: 'adminOrSupervisor',
    component: lazyTab(() => import('../calls/managers/TouchedSheet'), 'TouchedSheet'),
  },
} satisfies PageTabs;
