/*
 * Registers the breadcrumb for the service package list and renders the package container inside
 * the task board provider, so that whatever the container draws can read that context.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '@/tasks/lookups/TaskBoardContextProvider';
import { ServicePackageContainer } from './ServicePackageContainer';

export function ServicePackagePage() {
  const { t } = useTranslation();
  useBreadCrumb(
    {
      text: t('breadCrumb.servicepackage'),
      key: 'service-package-list',
      link: `#${appRoutes.ServicePackage}`,
    },
    true,
  );
  return (
    <TaskBoardContextProvider>
      <ServicePackageContainer />
    </TaskBoardContextProvider>
  );
}
