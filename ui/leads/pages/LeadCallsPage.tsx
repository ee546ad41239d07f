import { TaskBoardContextProvider } from '@/tasks/door';
import { LeadCallsTabs } from './LeadCallsTabs';

/** The daily call lists of the sales people; those who assign leads choose among the tasks' users. */
export const LeadCallsPage = () => (
  <TaskBoardContextProvider>
    <LeadCallsTabs />
  </TaskBoardContextProvider>
);
