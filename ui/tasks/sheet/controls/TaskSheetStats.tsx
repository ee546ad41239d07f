/*
 * Turns the counts of tasks into four cards and hands them to SheetStats, with the pressed card in
 * active. The keys of the cards are the QuickFilter values, so what onToggle reports can be used
 * as a filter directly. Nothing is counted here.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { useToday } from '@/core/hooks/useToday';
import { SheetStats, type SheetStat } from '@/core/sheet/frame/SheetStats';
import type { QuickFilter, TaskCounts } from '../list/countTasks';
import { formatSheetDateLong } from '@/core/sheet/cells/dueDates';

interface Props extends TaskCounts {
  active?: QuickFilter;
  onToggle: (key: QuickFilter) => void;
}

/** Four counts of tasks; a press shows only the tasks that were counted. */
export const TaskSheetStats = memo(function TaskSheetStats({ active, onToggle, ...counts }: Props) {
  const { t, i18n } = useTranslation();
  const today = useToday();
  // The title is left out of the type because it is built from each label further down. With 3
  // overdue tasks, the oldest by 12 days, the first hint is given 12; with none it takes the text
  // for a clear list.
  const cards: Omit<SheetStat<QuickFilter>, 'title'>[] = [
    {
      key: 'overdue',
      value: counts.overdueCount,
      label: t('taskSheet.statOverdue'),
      hint:
        counts.overdueCount > 0
          ? t('taskSheet.statOverdueHint', { days: counts.oldestOverdueDays })
          : t('taskSheet.statOverdueClear'),
      accent: '#c0392f',
    },
    {
      key: 'today',
      value: counts.dueTodayCount,
      label: t('taskSheet.statDueToday'),
      hint: formatSheetDateLong(today, i18n.language),
      accent: '#d98407',
    },
    {
      key: 'progress',
      value: counts.inProgressCount,
      label: t('taskSheet.statInProgress'),
      hint: t('taskSheet.statInProgressHint', { clients: counts.inProgressClientCount }),
      accent: '#1358d6',
    },
    {
      key: 'new',
      value: counts.newCount,
      label: t('taskSheet.statNew'),
      hint: t('taskSheet.statNewHint'),
      accent: '#8b96a8',
    },
  ];
  // Added in one place, so every card's title wraps its own translated label in the same sentence.
  const stats = cards.map((card) => ({ ...card, title: t('taskSheet.statToggle', { label: card.label }) }));
  return <SheetStats stats={stats} active={active} onToggle={onToggle} />;
});
