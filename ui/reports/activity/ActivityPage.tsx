import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { ActivityContainer } from './ActivityContainer';

/** What was recorded of the working days. */
export function ActivityPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('activity.title'), key: 'activity', link: '#' }, true);
  return <ActivityContainer />;
}
