/*
 * Sets the breadcrumb for the insights page and wraps its content in the task board provider,
 * imported from the same door as the task lookups used inside.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { TaskBoardContextProvider } from '@/tasks/door';
import { InsightsContainer } from './InsightsContainer';

export function InsightsPage() {
  const { t } = useTranslation();
  useBreadCrumb({ text: t('menu.insights'), key: 'insights', link: '#' }, true);
  return (
    <TaskBoardContextProvider>
      <InsightsContainer />
    </TaskBoardContextProvider>
  );
}
