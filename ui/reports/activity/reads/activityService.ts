/*
 * Offers a function for each activity report, all built alike: read starts the request, recordOf
 * or listOf wraps it, and bodyOf takes the data out of the reply. The signed-in user's own reports
 * have other paths than those with a user id. Callers get the data or a rejected promise.
 */
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import type {
  ActivityDay,
  ActivityInsight,
  ActivityLiveRow,
  ActivitySegment,
  ActivitySummary,
  ActivityTaskRow,
} from '@/core/types/activityReport';

/** The screen itself says what has failed: no toasts. */
const read = <T>(path: string) => httpHelper.get<T>(path, undefined, true);

/**
 * Catches nothing, so a rejection reaches useActivityRead, which looks at its status and code.
 */
async function bodyOf<T>(reply: HttpReply<T>): Promise<T> {
  const answer = await reply;
  // Turns a missing reply into a failure, so that it can't pass for an empty report.
  if (!answer) throw new Error('The recorded activity could not be read.');
  return answer.data;
}

/**
 * Both days come as YYYY-MM-DD, which needs no escaping in a query.
 */
const period = (from: string, to: string) => `?from=${from}&to=${to}`;

export const getActivitySummary = (from: string, to: string) =>
  bodyOf(recordOf(read<ActivitySummary>(`activity-reports/summary${period(from, to)}`)));

/**
 * The list may be missing from the record, hence the fallback to an empty one where it is used.
 */
export const getActivityInsights = (from: string, to: string) =>
  bodyOf(recordOf(read<{ insights?: ActivityInsight[] }>(`activity-reports/insights${period(from, to)}`)));

export const getActivityLive = () => bodyOf(listOf(read<ActivityLiveRow[]>('activity-reports/live')));

export const getActivityTasks = (from: string, to: string) =>
  bodyOf(listOf(read<ActivityTaskRow[]>(`activity-reports/tasks${period(from, to)}`)));

export const getUserDaily = (userId: number, from: string, to: string) =>
  bodyOf(
    recordOf(read<{ days?: ActivityDay[] }>(`activity-reports/users/${userId}/daily${period(from, to)}`)),
  );

export const getUserTimeline = (userId: number, date: string) =>
  bodyOf(listOf(read<ActivitySegment[]>(`activity-reports/users/${userId}/timeline?date=${date}`)));

export const getMyDaily = (from: string, to: string) =>
  bodyOf(recordOf(read<{ days?: ActivityDay[] }>(`activity-tracking/me/daily${period(from, to)}`)));

export const getMyTimeline = (date: string) =>
  bodyOf(listOf(read<ActivitySegment[]>(`activity-tracking/me/timeline?date=${date}`)));
