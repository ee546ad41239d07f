import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { lazyPage } from './lazyPage';
import { view, type ShellRoute } from './shellRoute';

export const leadRoutes: ShellRoute[] = [
  { path: '/leads', page: lazyPage(() => import('@/leads/LeadsPage'), 'LeadsPage') },
  { path: '/leads-list' },
  { path: '/leads-board' },
  {
    path: '/lead-calls',
    feature: features.LeadCalls,
    permissions: view,
    featureFlag: featureFlags.LeadCalls,
  },
  {
    path: '/lead-calls/calling',
    bare: true,
    feature: features.LeadCalls,
    permissions: view,
    featureFlag: featureFlags.LeadCalls,
  },
];
