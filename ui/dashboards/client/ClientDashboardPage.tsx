import { useParams } from 'react-router';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { TaskBoardContextProvider } from '@/tasks/door';
import { ClientDashboardContainer } from './ClientDashboardContainer';

export function ClientDashboardPage() {
  const { clientId } = useParams();
  useBreadCrumb({ text: 'Client Dashboard', key: 'client-dashboard', link: '#' }, true);
  return (
    <TaskBoardContextProvider>
      <ClientDashboardContainer clientId={clientId} />
    </TaskBoardContextProvider>
  );
}
