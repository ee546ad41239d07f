import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { lazyPage } from './lazyPage';
import { view, type ShellRoute } from './shellRoute';

export const leadRoutes: ShellRoute[] = [
  { path: '/leads', page: lazyPage(() => import('@/leads/pages/LeadsPage'), 'LeadsPage') },
  { path: '/leads-list', page: lazyPage(() => import('@/leads/pages/LeadsListPage'), 'LeadsListPage') },
  { path: '/leads-board', page: lazyPage(() => import('@/leads/pages/LeadsBoardPage'), 'LeadsBoardPage') },
  {
    path: '/lead-calls',
    page: lazyPage(() => import('@/leads/pages/LeadCallsPage'), 'LeadCallsPage'),
    feature: features.LeadCalls,
    permissions: view,
    featureFlag: featureFlags.LeadCalls,
  },
  {
    path: '/lead-calls/calling',
    page: lazyPage(() => import('@/leads/calls/calling/CallingModePage'), 'CallingModePage'),
    bare: true,
    feature: features.LeadCalls,
    permissions: view,
    featureFlag: featureFlags.LeadCalls,
  },
];
