/*
 * Sets the breadcrumb for the assets route under the key 'asset' and leaves all that is shown to
 * AssetContainer.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { AssetContainer } from './AssetContainer';

export function AssetPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('assets.asset'), key: 'asset', link: `#${appRoutes.Asset}` }, true);
  return <AssetContainer />;
}
