/*
 * Puts the reports page together: a breadcrumb, the task board context, and inside it the tabs
 * built from reportTabs. The order of nesting matters, since only what is rendered below
 * TaskBoardContextProvider can read its context.
 */
import { useTranslation } from 'react-i18next';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { useTabDefinitions } from '@/core/access/pageTabs';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { TaskBoardContextProvider } from '@/tasks/door';
import { reportTabs } from './reportTabs';
import './reports.css';

/**
 * Supplies no context itself, so wherever it is used apart from ReportPage, tabs that need the
 * task board context must get it from a provider above.
 */
export const ReportContainer = () => (
  <AccessControlledTabs
    tabs={useTabDefinitions(reportTabs)}
    urlParam="tab"
    urlBase={appRoutes.Reports}
    hideTabStrip={GROUPED_NAV}
    wrapperClassName="app-content settings-content app-taskboard-content"
    bodyClassName="report-page"
  />
);

/** The reports, one at a time, over the same lists of clients, people and projects. */
export function ReportPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.report'), key: 'reports', link: `#${appRoutes.Reports}` }, true);
  return (
    <TaskBoardContextProvider>
      <ReportContainer />
    </TaskBoardContextProvider>
  );
}
