/*
 * Wraps the register in the task board's context provider and sets a breadcrumb with a translated
 * text that links to the register's hash route. It keeps no state of its own.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '@/tasks/lookups/TaskBoardContextProvider';
import { TaskList } from './TaskList';

/** The task register in a page of its own. */
export function TaskListPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.tasklist'), key: 'task-list', link: `#${appRoutes.TaskList}` }, true);
  return (
    <TaskBoardContextProvider>
      <TaskList />
    </TaskBoardContextProvider>
  );
}
