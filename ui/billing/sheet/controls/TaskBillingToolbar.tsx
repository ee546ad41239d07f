/*
 * Fills the shared sheet toolbar with what the billing sheet needs: period, search, count,
 * grouping, a check box for billable tasks and the tour button. The values and their callbacks
 * come from the parent and pass straight through, so nothing is stored here. Texts are translated
 * while rendering.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { SheetPeriod, type Period } from '@/core/sheet/frame/SheetPeriod';
import { SheetToolbar } from '@/core/sheet/frame/SheetToolbar';
import { TourButton } from '@/core/tour/TourButton';
import type { BillingGroupMode } from '../list/groupBilling';
import { useBillingTour } from './useBillingTour';

interface Props {
  period: Period;
  /**
   * May be called with null, so the parent has to cope with a period that is taken away.
   */
  onPeriodChange: (period: Period | null) => void;
  search: string;
  onSearchChange: (search: string) => void;
  billableOnly: boolean;
  onBillableOnlyChange: (billableOnly: boolean) => void;
  groupMode: BillingGroupMode;
  onGroupModeChange: (mode: BillingGroupMode) => void;
  /**
   * When false, the toolbar gets no `onClear` at all, so it has nothing to call for clearing.
   */
  hasFilters: boolean;
  onClear: () => void;
  shownCount: number;
  totalCount: number;
}

/**
 * The choices in the order they are handed to the toolbar. They hold text keys and not texts,
 * because this list is built once on import, while the language may change later.
 */
const groupModes: [BillingGroupMode, TextKey][] = [
  ['client', 'taskBilling.groupByClient'],
  ['state', 'taskBilling.groupByState'],
  ['none', 'taskBilling.groupByNone'],
];

/**
 * Memoised, so it is drawn again when a prop changes; callbacks made anew on each render of the
 * parent would defeat that.
 */
export const TaskBillingToolbar = memo(function TaskBillingToolbar(props: Props) {
  const { t } = useTranslation();
  const startTour = useBillingTour();
  return (
    <SheetToolbar
      idPrefix="tbill"
      start={
        <SheetPeriod
          label={t('taskBilling.period')}
          period={props.period}
          onChange={props.onPeriodChange}
          tour="tbill-period"
        />
      }
      search={props.search}
      onSearchChange={props.onSearchChange}
      searchPlaceholder={t('taskBilling.searchPlaceholder')}
      count={t('taskBilling.showingCount', { filtered: props.shownCount, total: props.totalCount })}
      onClear={props.hasFilters ? props.onClear : undefined}
      clearLabel={t('taskBilling.clearFilters')}
      groupLabel={t('taskBilling.groupBy')}
      groupModes={groupModes.map(([value, key]) => ({ value, label: t(key) }))}
      groupMode={props.groupMode}
      onGroupModeChange={props.onGroupModeChange}
      end={<TourButton title={t('taskBillingTour.buttonTitle')} onClick={startTour} />}
    >
      <span className="billing-switch" data-tour="tbill-billable">
        <CheckBox
          id="tbill-billable"
          label={t('taskBilling.billableOnly')}
          checked={props.billableOnly}
          onChange={(event) => props.onBillableOnlyChange(event.target.checked)}
        />
      </span>
    </SheetToolbar>
  );
});
