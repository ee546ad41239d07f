/*
 * Hands a component a callback that runs the guided tour of the billing sheet. On each call the
 * step table is turned into steps with translated titles and descriptions, and these go to
 * startTour together with the button texts. The anchors name marks that the sheet's elements
 * carry, so a mark and its entry here have to change together.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { startTour, type TourStep } from '@/core/tour/startTour';

/**
 * Takes the names from the catalogue keys: taskBillingTour.feeTitle yields 'fee', and a step whose
 * title isn't in the catalogue fails to compile. 'button' is kept out as a step name.
 */
type TourText =
  Extract<TextKey, `taskBillingTour.${string}Title`> extends `taskBillingTour.${infer Name}Title`
    ? Exclude<Name, 'button'>
    : never;

/** Mark of the element, name of its texts, and where they stand beside it. */
const steps: [anchor: string, text: TourText, align: TourStep['align'], side?: TourStep['side']][] = [
  ['tbill-root', 'intro', 'center'],
  ['tbill-period', 'period', 'start'],
  ['tbill-search', 'search', 'start'],
  ['tbill-billable', 'billableOnly', 'start'],
  ['tbill-count', 'count', 'end'],
  ['tbill-groupby', 'groupBy', 'end'],
  ['tbill-stats', 'stats', 'center'],
  ['tbill-stat-nofee', 'noFee', 'start'],
  ['tbill-stat-unpaid', 'unpaid', 'start'],
  ['tbill-stat-partial', 'partial', 'start'],
  ['tbill-stat-paid', 'paid', 'end'],
  ['tbill-sort', 'sort', 'start'],
  ['tsheet-column-filter', 'columnFilter', 'start'],
  ['tsheet-group-row', 'groupRow', 'start'],
  ['tsheet-row-title', 'openTask', 'start'],
  ['tbill-row-billable', 'billableFlag', 'start'],
  ['tbill-row-fee', 'fee', 'start'],
  ['tbill-row-received', 'received', 'start'],
  ['tbill-row-received-date', 'receivedDate', 'start'],
  ['tbill-row-balance', 'balance', 'end'],
  ['tbill-row-invoice-status', 'invoiceStatus', 'end'],
  ['tbill-row-state', 'state', 'end'],
  ['tbill-add', 'add', 'start', 'left'],
  ['tbill-row-actions', 'rowActions', 'start', 'left'],
  ['tbill-footer', 'footer', 'start', 'top'],
];

/** Starts the guided tour over what is on the page now. */
export function useBillingTour() {
  const { t } = useTranslation();
  return useCallback(() => {
    // Translated at the call, not when the table is built, so the texts are in the language of the
    // moment. A step without a side stands below its element.
    const shown = steps.map(([anchor, text, align, side = 'bottom']) => ({
      anchor,
      title: t(`taskBillingTour.${text}Title`),
      description: t(`taskBillingTour.${text}`),
      side,
      align,
    }));
    void startTour(shown, {
      nextBtn: t('taskBillingTour.nextBtn'),
      prevBtn: t('taskBillingTour.prevBtn'),
      doneBtn: t('taskBillingTour.doneBtn'),
      dropMissing: true,
    });
  }, [t]);
}
