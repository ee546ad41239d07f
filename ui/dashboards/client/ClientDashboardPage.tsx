/*
 * Supplies the client dashboard with its route parameter, breadcrumb and task board context. The
 * id is passed on as raw text, since the container decides whether it is a number.
 */
import { useTranslation } from 'react-i18next';
import { useParams } from 'react-router';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { TaskBoardContextProvider } from '@/tasks/door';
import { ClientDashboardContainer } from './ClientDashboardContainer';

export function ClientDashboardPage() {
  const { t } = useTranslation();
  const { clientId } = useParams();
  useBreadCrumb({ text: t('menu.clientDashboard'), key: 'client-dashboard', link: '#' }, true);
  return (
    <TaskBoardContextProvider>
      <ClientDashboardContainer clientId={clientId} />
    </TaskBoardContextProvider>
  );
}
