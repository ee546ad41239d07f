/*
 * Frames the leave settings tabs as a page and registers its breadcrumb, whose link is a hash
 * route built from the shared route table.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { LMSSettingsContainer } from './LMSSettingsContainer';

export function LMSSettingsPage() {
  const { t } = useTranslation();
  useBreadCrumb(
    { text: t('menu.leaveSettings'), key: 'lms-settings', link: `#${appRoutes.LMSSettings}` },
    true,
  );
  return (
    <div className="app-content">
      <LMSSettingsContainer />
    </div>
  );
}
