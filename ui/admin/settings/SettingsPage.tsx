/*
 * Renders the settings screens under their breadcrumb, whose link puts `#` before the route
 * because the routes live in the hash.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { SettingsContainer } from './SettingsContainer';

export function SettingsPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.settings'), key: 'settings', link: `#${appRoutes.Settings}` }, true);
  return <SettingsContainer />;
}
