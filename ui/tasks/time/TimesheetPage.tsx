/*
 * Sets the breadcrumb and shows the time sheet inside the task board provider. The provider must
 * enclose it, because the time sheet takes its projects and clients from that context.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '@/tasks/lookups/TaskBoardContextProvider';
import { TimeSheet } from './TimeSheet';

export function TimesheetPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.timeSheet'), key: 'TimeSheet', link: `#${appRoutes.TimeSheet}` }, true);
  return (
    <TaskBoardContextProvider>
      <TimeSheet />
    </TaskBoardContextProvider>
  );
}
