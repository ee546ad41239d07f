import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '@/tasks/door';
import { LeadCallsTabs } from './LeadCallsTabs';

/** The daily call lists of the sales people; those who assign leads choose among the tasks' users. */
export function LeadCallsPage() {
  const { t } = useTranslation();
  useBreadCrumb(
    { text: t('breadCrumb.leadCalls'), key: 'lead-calls', link: `#${appRoutes.LeadCalls}` },
    true,
  );
  return (
    <TaskBoardContextProvider>
      <LeadCallsTabs />
    </TaskBoardContextProvider>
  );
}
