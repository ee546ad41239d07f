import { featureFlags } from '@/core/tables/featureFlags';
import type { ShellRoute } from './shellRoute';

export const reportRoutes: ShellRoute[] = [
  { path: '/leave-calendar' },
  { path: '/reports' },
  { path: '/activity', featureFlag: featureFlags.ActivityTracking },
];
