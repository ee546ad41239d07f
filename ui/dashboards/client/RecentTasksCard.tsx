/*
 * Shows the eight tasks with the latest target dates and a button to the full list. The tasks are
 * sorted and cut before they become rows, so only those shown are converted.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { toLocalDate } from '@/core/format/dates';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/door';
import { toRows } from './clientTasks';
import { ClientTaskTable } from './ClientTaskTable';

interface Props {
  tasks: readonly TaskListEntry[];
  onTaskClick: (taskId: number) => void;
  onViewAll: () => void;
}

const SHOWN = 8;
/**
 * A task whose target date gives no day counts as -Infinity and so goes to the end.
 */
const dueAt = ({ targetDate }: TaskListEntry) => toLocalDate(targetDate)?.getTime() ?? -Infinity;

/** Those due last, whatever their state. */
export function RecentTasksCard({ tasks, onTaskClick, onViewAll }: Props) {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const rows = useMemo(() => {
    // Sorts a copy, as sort works in place and the array belongs to the parent. Equal values are
    // tested first because -Infinity minus -Infinity is NaN, which is no order.
    const latest = [...tasks].sort((a, b) => (dueAt(a) === dueAt(b) ? 0 : dueAt(b) - dueAt(a)));
    return toRows(latest.slice(0, SHOWN), statusList, 'overview');
  }, [tasks, statusList]);
  return (
    <section className="card client-list">
      <header className="dash-card-head">
        <h2>{t('clientDashboard.recentAndUpcomingTasks')}</h2>
        <button type="button" className="link-button" onClick={onViewAll}>
          {t('clientDashboard.viewAll')} →
        </button>
      </header>
      <ClientTaskTable tasks={rows} onTaskClick={onTaskClick} />
    </section>
  );
}
