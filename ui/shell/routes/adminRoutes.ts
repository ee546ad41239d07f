import { features } from '@/core/tables/features';
import { lazyPage } from './lazyPage';
import { view, type ShellRoute } from './shellRoute';

export const adminRoutes: ShellRoute[] = [
  {
    path: '/settings',
    page: lazyPage(() => import('@/admin/settings/SettingsPage'), 'SettingsPage'),
    isAdminOnly: true,
    feature: features.Settings,
    permissions: view,
  },
  {
    path: '/asset',
    page: lazyPage(() => import('@/admin/assets/AssetPage'), 'AssetPage'),
    isAdminOnly: true,
    openedBy: features.Asset,
  },
  {
    path: '/lms-settings',
    page: lazyPage(() => import('@/admin/leaveSettings/LMSSettingsPage'), 'LMSSettingsPage'),
    isAdminOnly: true,
    openedBy: features.LeaveSettings,
    permissions: view,
  },
];
