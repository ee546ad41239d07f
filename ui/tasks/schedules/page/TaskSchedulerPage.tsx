/*
 * Sets the breadcrumb of the schedules route and leaves everything else to the list, which reads
 * its own data and takes no props.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskSchedulerList } from './TaskSchedulerList';

export function TaskSchedulerPage() {
  const { t } = useTranslation();
  useBreadCrumb(
    {
      text: t('breadCrumb.taskAutomationSchedulers'),
      key: 'task-schedules',
      link: `#${appRoutes.Schedules}`,
    },
    true,
  );
  return <TaskSchedulerList />;
}
