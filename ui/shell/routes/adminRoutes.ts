import { features } from '@/core/tables/features';
import { view, type ShellRoute } from './shellRoute';

export const adminRoutes: ShellRoute[] = [
  { path: '/settings', isAdminOnly: true, feature: features.Settings, permissions: view },
  { path: '/asset', isAdminOnly: true, permissions: view },
  { path: '/lms-settings', isAdminOnly: true },
];
