/*
 * Sets the dashboard breadcrumb and shows one of two dashboards, chosen by a feature flag. The
 * provider stands around the choice, so whichever dashboard is shown has the task board context
 * above it.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { TaskBoardContextProvider } from '@/tasks/door';
import { DashboardContainer } from './DashboardContainer';
import { DashboardV2Container } from './DashboardV2Container';

/** Another home page, reached by its address only. */
export function DashboardPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('breadCrumb.dashboard'), key: 'dashboard', link: '#' }, true);
  return (
    <TaskBoardContextProvider>
      {isFeatureFlagOn(featureFlags.ShowV2Dasboard) ? <DashboardV2Container /> : <DashboardContainer />}
    </TaskBoardContextProvider>
  );
}
