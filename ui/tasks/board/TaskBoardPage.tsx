import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '../lookups/TaskBoardContextProvider';
import { TaskBoardTabs } from './TaskBoardTabs';

/** Every view of the tasks, one at a time, over the same lookups. */
export function TaskBoardPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.taskBoard'), key: 'task-list', link: `#${appRoutes.TaskBoard}` }, true);
  return (
    <TaskBoardContextProvider>
      <TaskBoardTabs />
    </TaskBoardContextProvider>
  );
}
