/*
 * Describes the asset list and the asset register as tabs. Dynamic imports load either component
 * on its own, apart from this table.
 */
import { lazyTab, type PageTabs } from '@/core/access/pageTabs';
import { features } from '@/core/tables/features';

export const assetTabs = {
  assets: {
    titleKey: 'menu.assetList',
    feature: features.Asset,
    component: lazyTab(() => import('./AssetList'), 'AssetList'),
  },
  assetRegister: {
    titleKey: 'menu.assetRegister',
    feature: features.AssetRegister,
    component: lazyTab(() => import('./AssetRegisterList'), 'AssetRegisterList'),
  },
} satisfies PageTabs;
