/*
 * Fetches the figures of the dashboard: task counts, a daily summary and the weekly progression
 * with the tasks behind it. These are plain reads without state, and only the weekly task list
 * goes through `listOf`.
 */
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { DailySummary } from '../types/dailySummary';
import type { DashboardTaskCounts, TaskSummary } from '../types/taskSummary';
import type {
  WeeklyMetric,
  WeeklyProgression,
  WeeklyScope,
  WeeklyTaskItem,
} from '../types/weeklyProgression';

export const getTaskSummary = (): HttpReply<TaskSummary> => httpHelper.get('tasks/summary');

export const getDashboardTaskCounts = (): HttpReply<DashboardTaskCounts> =>
  httpHelper.get('dashboard/task-counts');

/** "YYYY-MM-DD" days, sent as they are given. */
export const getDailySummary = (fromDate: string, toDate: string): HttpReply<DailySummary> =>
  httpHelper.get(`dashboard/daily-summary?fromDate=${fromDate}&toDate=${toDate}`);

/** One reply holds every scope. */
export const getWeeklyProgression = (): HttpReply<WeeklyProgression> =>
  httpHelper.get('Reports/weekly-progression');

/**
 * `scope` and `metric` are always sent, but the team is added only when `teamId` is set: 3 appends
 * "&teamId=3", while undefined and 0 append nothing.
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
