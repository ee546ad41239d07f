import { appRoutes } from '@/core/tables/appRoutes';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { lazyPage } from './lazyPage';
import { view, type ShellRoute } from './shellRoute';

export const leadRoutes: ShellRoute[] = [
  { path: appRoutes.Leads, page: lazyPage(() => import('@/leads/pages/LeadsPage'), 'LeadsPage') },
  { path: appRoutes.LeadsList, page: lazyPage(() => import('@/leads/pages/LeadsListPage'), 'LeadsListPage') },
  {
    path: appRoutes.LeadsBoard,
    page: lazyPage(() => import('@/leads/pages/LeadsBoardPage'), 'LeadsBoardPage'),
  },
  {
    path: appRoutes.LeadCalls,
    page: lazyPage(() => import('@/leads/pages/LeadCallsPage'), 'LeadCallsPage'),
    feature: features.LeadCalls,
    permissions: view,
    featureFlag: featureFlags.LeadCalls,
  },
  {
    path: appRoutes.CallingMode,
    page: lazyPage(() => import('@/leads/calls/calling/CallingModePage'), 'CallingModePage'),
    bare: true,
    feature: features.LeadCalls,
    permissions: view,
    featureFlag: featureFlags.LeadCalls,
  },
];
