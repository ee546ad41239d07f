import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { startTour } from '@/core/tour/startTour';
import { taskTourSteps } from './taskTourSteps';

/** The guided tour of the task detail: gives the function that starts it. */
export function useTaskTour(hasTaskId: boolean): () => void {
  const { t } = useTranslation();
  return useCallback(() => {
    void startTour(taskTourSteps(t, hasTaskId), {
      nextBtn: t('taskFormTour.nextBtn'),
      prevBtn: t('taskFormTour.prevBtn'),
      doneBtn: t('taskFormTour.doneBtn'),
      dropMissing: true,
    });
  }, [t, hasTaskId]);
}
