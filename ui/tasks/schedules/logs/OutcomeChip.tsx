/*
 * Renders the small chips that sum up a run, one for its outcome and one for deleted tasks. Both
 * take the run and leave the judgement to runOutcome.
 */
import { Check, Clock, TriangleAlert, X } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { TaskScheduleRunLog } from '@/core/types/taskSchedule';
import { getOutcome, hasDeletedTasks } from './runOutcome';

/**
 * Each outcome that getOutcome gives needs an entry here, as the chip reads its label and icon
 * from it. The outcome also names the CSS class, such as run-partial.
 */
const looks = {
  success: { label: 'scheduler.statusCompleted', Icon: Check },
  partial: { label: 'scheduler.statusPartial', Icon: TriangleAlert },
  failed: { label: 'scheduler.statusFailed', Icon: X },
  running: { label: 'scheduler.statusRunning', Icon: Clock },
} as const;

export function OutcomeChip({ run }: { run: TaskScheduleRunLog }) {
  const { t } = useTranslation();
  const outcome = getOutcome(run);
  const { label, Icon } = looks[outcome];
  return (
    <span className={`run-chip run-${outcome}`}>
      <Icon size={13} strokeWidth={2.2} aria-hidden />
      {t(label)}
    </span>
  );
}

/** Nothing for a run whose tasks are all there. */
export function DeletedChip({ run }: { run: TaskScheduleRunLog }) {
  const { t } = useTranslation();
  // Stands after the hook, because hooks must run on each render.
  if (!hasDeletedTasks(run)) return null;
  const title = t('scheduler.tasksDeletedCount', { count: run.deletedTaskCount });
  return (
    <span className="run-chip run-deleted" title={title}>
      {t('scheduler.tasksDeleted')}
    </span>
  );
}
