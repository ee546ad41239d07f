/*
 * Turns the counts per payment state into four cards and passes them to the shared stats bar. Each
 * card carries its state as key, which is how a press reaches `onToggle` and how the `active` one
 * is found.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { SheetStats, type SheetStat } from '@/core/sheet/frame/SheetStats';
import type { CountedState, StateCount } from '../list/countBilling';
import { paymentStateColors, type PaymentState } from '../list/paymentStates';

interface Props {
  /**
   * Each state has a `count`, the large number on the card, and a `figure` for the hint. The
   * figure is a number of billable tasks for `nofee` and a sum of money for the others.
   */
  counts: Record<CountedState, StateCount>;
  active?: PaymentState;
  onToggle: (state: PaymentState) => void;
}

/** How many tasks wait for a fee, for money, or for nothing; a press shows only those. */
export const TaskBillingStats = memo(function TaskBillingStats({ counts, active, onToggle }: Props) {
  const { t } = useTranslation();
  const { nofee, unpaid, partial, paid } = counts;
  const card = (key: CountedState, label: string, hint: string): SheetStat<PaymentState> => ({
    key,
    label,
    hint,
    value: counts[key].count,
    accent: paymentStateColors[key],
    title: t('taskBilling.statToggle', { label }),
  });
  const amount = ({ figure }: StateCount) => ({ amount: convertToCurrencyString(figure) });
  // The cards stand in this order. Without a task in `nofee` its hint is another text, with no
  // number in it.
  const stats = [
    card(
      'nofee',
      t('taskBilling.statNoFee'),
      nofee.count > 0
        ? t('taskBilling.statNoFeeHint', { billable: nofee.figure })
        : t('taskBilling.statNoFeeClear'),
    ),
    card('unpaid', t('taskBilling.statUnpaid'), t('taskBilling.statUnpaidHint', amount(unpaid))),
    card('partial', t('taskBilling.statPartial'), t('taskBilling.statPartialHint', amount(partial))),
    card('paid', t('taskBilling.statPaid'), t('taskBilling.statPaidHint', amount(paid))),
  ];
  return <SheetStats stats={stats} active={active} onToggle={onToggle} tour="tbill" />;
});
