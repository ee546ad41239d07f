/*
 * Holds the GET requests behind the dashboards. Each one builds its path, sends it through
 * httpHelper and passes the reply through recordOf where one object is expected, or through listOf
 * where it is a list. The functions keep no state and don't catch failures, so that is left to
 * their callers.
 */
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import type { DailySummary } from '@/core/types/dailySummary';
import type { StatutoryDeadline } from '@/core/types/statutoryDeadline';
import type { DashboardTaskCounts, TaskSummary } from '@/core/types/taskSummary';
import type {
  WeeklyMetric,
  WeeklyProgression,
  WeeklyScope,
  WeeklyTaskItem,
} from '@/core/types/weeklyProgression';

export const getTaskSummary = (): HttpReply<TaskSummary> => recordOf(httpHelper.get('tasks/summary'));

export const getDashboardTaskCounts = (): HttpReply<DashboardTaskCounts> =>
  recordOf(httpHelper.get('dashboard/task-counts'));

/** "YYYY-MM-DD" days, sent as they are given. */
export const getDailySummary = (fromDate: string, toDate: string): HttpReply<DailySummary> =>
  recordOf(httpHelper.get(`dashboard/daily-summary?fromDate=${fromDate}&toDate=${toDate}`));

/** One reply holds every scope. */
export const getWeeklyProgression = (): HttpReply<WeeklyProgression> =>
  recordOf(httpHelper.get('Reports/weekly-progression'));

/**
 * Gives the tasks behind one figure, picked by scope and metric. The team is added only when there
 * is one: 7 ends the path in "&teamId=7", while undefined or 0 leaves the parameter out.
 */
export const getWeeklyProgressionTasks = (
  scope: WeeklyScope,
  metric: WeeklyMetric,
  teamId?: number,
): HttpReply<WeeklyTaskItem[]> =>
  listOf(
    httpHelper.get(
      `Reports/weekly-progression/tasks?scope=${scope}&metric=${metric}${teamId ? `&teamId=${teamId}` : ''}`,
    ),
  );

/** How many schedules still count as active although their last day has passed. */
export const getExpiredActiveTaskSchedules = (): HttpReply<{ count?: number }> =>
  recordOf(httpHelper.get('TaskSchedules/ExpiredActive'));

/** The whole calendar, past and coming. */
export const getStatutoryDeadlines = (): HttpReply<StatutoryDeadline[]> =>
  listOf(httpHelper.get('StatutoryDeadlines'));
