/*
 * Sets the breadcrumb for the change-password route, using the translated text that also heads the
 * form, and leaves the rest to PasswordChangeForm.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { PasswordChangeForm } from './PasswordChangeForm';

export function ChangePasswordPage() {
  const { t } = useTranslation();
  const text = t('userPanel.changePassword');
  useBreadCrumb({ text, key: 'change-password', link: `#${appRoutes.ChangePassword}` }, true);
  return <PasswordChangeForm />;
}
