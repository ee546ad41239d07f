/*
 * Builds the count cards above the call list and passes them to the shared `SheetStats`, which
 * reports a press through `onToggle`. Each card joins a count from `stats`, translated texts and
 * an accent colour, and its hint depends on the counts. The cards are rebuilt only when `stats` or
 * `t` changes, not when another card becomes active.
 */
import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { SheetStats, type SheetStat } from '@/core/sheet/frame/SheetStats';
import type { CallQuickFilter, CallStats } from './callStats';

interface Props {
  stats: CallStats;
  active?: CallQuickFilter;
  onToggle: (key: CallQuickFilter) => void;
}

/** Four counts of the list; a press shows only the leads that were counted. */
export const CallSheetStats = memo(function CallSheetStats({ stats, active, onToggle }: Props) {
  const { t } = useTranslation();
  const cards = useMemo(() => {
    // With `actionDue` 0 the hint says so, whatever `temporarilyAssigned` holds; with 3 due and 1
    // assigned temporarily, the hint carries the count 1.
    const { actionDue, temporarilyAssigned, retried, nextFollowUp } = stats;
    const hints: Record<CallQuickFilter, string> = {
      actionDue: !actionDue
        ? t('leadCalls.stats.actionDueClear')
        : temporarilyAssigned
          ? t('leadCalls.stats.actionDueTempHint', { count: temporarilyAssigned })
          : t('leadCalls.stats.actionDueHint'),
      new: retried ? t('leadCalls.stats.newRetriedHint', { count: retried }) : t('leadCalls.stats.newHint'),
      interested: nextFollowUp
        ? t('leadCalls.stats.interestedHint', { date: nextFollowUp })
        : t('leadCalls.stats.interestedNoneHint'),
      notInterested: t('leadCalls.stats.notInterestedHint'),
    };
    return quickFilterAccents.map(([key, accent]): SheetStat<CallQuickFilter> => {
      const label = t(`leadCalls.stats.${key}`);
      const title = t('taskSheet.statToggle', { label });
      return { key, value: stats[key], label, hint: hints[key], title, accent };
    });
  }, [stats, t]);
  return <SheetStats stats={cards} active={active} onToggle={onToggle} tour="calls" />;
});

/**
 * The order here is the order of the cards. A new quick filter must be added by hand: the compiler
 * demands its hint above, but not its entry in this list.
 */
const quickFilterAccents: [CallQuickFilter, string][] = [
  ['actionDue', '#d98407'],
  ['new', '#1358d6'],
  ['interested', '#1c9c62'],
  ['notInterested', '#c0392f'],
];
