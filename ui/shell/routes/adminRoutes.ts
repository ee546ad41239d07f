import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { lazyPage } from './lazyPage';
import { view, type ShellRoute } from './shellRoute';

export const adminRoutes: ShellRoute[] = [
  {
    path: appRoutes.Settings,
    page: lazyPage(() => import('@/admin/settings/SettingsPage'), 'SettingsPage'),
    isAdminOnly: true,
    feature: features.Settings,
    permissions: view,
  },
  {
    path: appRoutes.Asset,
    page: lazyPage(() => import('@/admin/assets/AssetPage'), 'AssetPage'),
    isAdminOnly: true,
    openedBy: features.Asset,
  },
  {
    path: appRoutes.LMSSettings,
    page: lazyPage(() => import('@/admin/leaveSettings/LMSSettingsPage'), 'LMSSettingsPage'),
    isAdminOnly: true,
    openedBy: features.LeaveSettings,
    permissions: view,
  },
];
