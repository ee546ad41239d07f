import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { TaskBoardContextProvider } from '@/tasks/door';
import { InsightsContainer } from './InsightsContainer';

export function InsightsPage() {
  useBreadCrumb({ text: 'Insights', key: 'insights', link: '#' }, true);
  return (
    <TaskBoardContextProvider>
      <InsightsContainer />
    </TaskBoardContextProvider>
  );
}
