/*
 * Defines the tabs of the leads, which share one feature. Their components sit behind dynamic
 * imports, so the bundler can split them from this module.
 */
import { lazyTab, type PageTabs } from '@/core/access/pageTabs';
import { features } from '@/core/tables/features';

const feature = features.Leads;

/**
 * `satisfies` checks the shape but keeps the exact keys in the type.
 */
export const leadTabs = {
  leadsboard: {
    titleKey: 'leads.leadsBoard',
    feature,
    component: lazyTab(() => import('../board/LeadsBoard'), 'LeadsBoard'),
  },
  leadslist: {
    titleKey: 'leads.leadsList',
    feature,
    component: lazyTab(() => import('../list/LeadsList'), 'LeadsList'),
  },
  activityreport: {
    titleKey: 'leads.activityReport',
    feature,
    component: lazyTab(() => import('../report/LeadActivityReport'), 'LeadActivityReport'),
  },
} satisfies PageTabs;
