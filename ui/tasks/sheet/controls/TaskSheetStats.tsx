import { memo, type CSSProperties } from 'react';
import { useTranslation } from 'react-i18next';
import type { QuickFilter, TaskCounts } from '../list/countTasks';
import { formatSheetDateLong } from '../shared/dueDates';
import './TaskSheetStats.css';

interface Props extends TaskCounts {
  active?: QuickFilter;
  onToggle: (key: QuickFilter) => void;
}

/** Four counts of tasks; a press shows only the tasks that were counted. */
export const TaskSheetStats = memo(function TaskSheetStats({ active, onToggle, ...counts }: Props) {
  const { t, i18n } = useTranslation();
  const cards: { key: QuickFilter; value: number; label: string; hint: string; accent: string }[] = [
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
      hint: formatSheetDateLong(new Date(), i18n.language),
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
  return (
    <div className="task-sheet-stats" data-tour="tsheet-stats">
      {cards.map(({ key, value, label, hint, accent }) => (
        <button
          key={key}
          type="button"
          className="task-sheet-stat"
          style={{ '--accent': accent } as CSSProperties}
          title={t('taskSheet.statToggle', { label })}
          aria-pressed={active === key}
          data-tour={`tsheet-stat-${key}`}
          onClick={() => onToggle(key)}
        >
          <span className="task-sheet-stat-value">{value}</span>
          <span className="task-sheet-stat-label">{label}</span>
          <span className="task-sheet-stat-hint">{hint}</span>
        </button>
      ))}
    </div>
  );
});
