/*
 * Sets the breadcrumb of the calendar page and draws the calendar inside the provider of the task
 * lookups. The provider has to be outermost, since the calendar and its filters both read from it.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '@/tasks/lookups/TaskBoardContextProvider';
import { TaskCalendarContainer } from './TaskCalendarContainer';

export function TaskCalendarPage() {
  const { t } = useTranslation();
  const text = t('breadCrumb.taskcalendar');
  useBreadCrumb({ text, key: 'task-calendar', link: `#${appRoutes.TaskCalendar}` }, true);
  return (
    <TaskBoardContextProvider>
      <TaskCalendarContainer />
    </TaskBoardContextProvider>
  );
}
