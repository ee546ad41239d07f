/*
 * Reads one run's log without changing it: its outcome, what is left of its tasks and how long it
 * took. It also gives the period that logs are looked up for by default.
 */
import { addMonthsTo } from '@/core/format/calendarUnits';
import { formatToDateString, toLocalDate } from '@/core/format/dates';
import { RunStatus, type TaskScheduleRunLog } from '@/core/types/taskSchedule';

export type RunOutcome = 'running' | 'failed' | 'partial' | 'success';

/**
 * Failures are looked at last: a run still going with 2 failures is running, and one that failed
 * outright is never partial.
 */
export function getOutcome({ status, failedCount }: TaskScheduleRunLog): RunOutcome {
  if (status === RunStatus.Running) return 'running';
  if (status === RunStatus.Failed) return 'failed';
  return failedCount > 0 ? 'partial' : 'success';
}

export const hasDeletedTasks = ({ deletedTaskCount = 0 }: TaskScheduleRunLog): boolean =>
  deletedTaskCount > 0;

/**
 * The first test keeps out a run that made nothing: 0 deleted of 0 created would otherwise count
 * as all deleted.
 */
export const areAllTasksDeleted = (run: TaskScheduleRunLog): boolean =>
  hasDeletedTasks(run) && (run.deletedTaskCount ?? 0) >= run.taskCreatedCount;

export const countTasksLeft = ({ taskCreatedCount, deletedTaskCount = 0 }: TaskScheduleRunLog): number =>
  taskCreatedCount - deletedTaskCount;

/** At least one; nothing for a run without a sound beginning and end. */
export function getDurationSeconds({ startedAt, completedAt }: TaskScheduleRunLog): number | undefined {
  const [start, end] = [toLocalDate(startedAt), toLocalDate(completedAt)];
  if (!start || !end) return undefined;
  const passed = end.getTime() - start.getTime();
  // 1500 ms rounds to 2, while 200 ms rounds to 0 and is lifted to 1. An end before the beginning
  // gives undefined.
  return passed < 0 ? undefined : Math.max(1, Math.round(passed / 1000));
}

/** The last two months. */
export const getDefaultRange = (today = new Date()): { fromDate: string; toDate: string } => ({
  fromDate: formatToDateString(addMonthsTo(today, -2)),
  toDate: formatToDateString(today),
});
