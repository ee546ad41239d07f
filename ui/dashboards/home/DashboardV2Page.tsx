/*
 * Sets the breadcrumb, logs the page view and leaves everything visible to the tabs.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { logPageView } from '@/core/analytics/pageAnalytics';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { DashboardV2Tabs } from './DashboardV2Tabs';

/** Where everybody's day begins. */
export function DashboardV2Page() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.dashboard'), key: 'dashboard', link: '#' }, true);
  // The empty dependency list ties the log to mounting, so rendering again adds no further page
  // view.
  useEffect(() => logPageView('/dashboard', 'Dashboard'), []);
  return <DashboardV2Tabs />;
}
