import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { LeadContainer } from '@/leads/editor/LeadContainer';

/** A place to enter one new lead after another: the editor stays, and keeps what was typed. */
export function LeadsPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.leads'), key: 'leads-list-page', link: `#${appRoutes.Leads}` });
  const navigate = useNavigate();
  return <LeadContainer onLeave={() => void navigate(appRoutes.LeadsList)} />;
}
