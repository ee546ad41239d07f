import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { startTour as showTour } from '@/core/tour/startTour';
import { tourSteps } from './tourSteps';

/** The guided tour of the sheet over the elements that are on the page when it starts. */
export function useTaskSheetTour() {
  const { t } = useTranslation();
  const startTour = useCallback(() => {
    const steps = tourSteps.map(([anchor, title, description, align]) => ({
      anchor,
      title: t(`taskSheetTour.${title}`),
      description: t(`taskSheetTour.${description}`),
      side: anchor === 'tsheet-footer' ? ('top' as const) : ('bottom' as const),
      align,
    }));
    void showTour(steps, {
      nextBtn: t('taskSheetTour.nextBtn'),
      prevBtn: t('taskSheetTour.prevBtn'),
      doneBtn: t('taskSheetTour.doneBtn'),
      dropMissing: true,
    });
  }, [t]);
  return { startTour };
}
