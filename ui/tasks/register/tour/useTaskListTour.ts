import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { startTour as showTour } from '@/core/tour/startTour';
import { tourSteps } from './tourSteps';

/** The guided tour of the register over the elements that are on the page when it starts. */
export function useTaskListTour() {
  const { t } = useTranslation();
  const startTour = useCallback(() => {
    const steps = tourSteps.map(([anchor, title, text, align, side = 'bottom']) => ({
      anchor,
      title: t(`taskListTour.${title}`),
      description: t(`taskListTour.${text}`),
      side,
      align,
    }));
    void showTour(steps, {
      nextBtn: t('taskListTour.nextBtn'),
      prevBtn: t('taskListTour.prevBtn'),
      doneBtn: t('taskListTour.doneBtn'),
      dropMissing: true,
    });
  }, [t]);
  return { startTour };
}
