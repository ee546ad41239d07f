/*
 * Shows the leads list as a page of its own and sets its breadcrumb, a hash link to the list's
 * route.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { LeadsList } from '@/leads/list/LeadsList';

export function LeadsListPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.leads'), key: 'leads-list-page', link: `#${appRoutes.LeadsList}` });
  return <LeadsList />;
}
