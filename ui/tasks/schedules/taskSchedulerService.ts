/*
 * Holds the requests for schedules and for the logs of their runs. Each function builds its
 * address and hands back the reply without showing messages or catching errors, so judging the
 * reply is left to the callers. Lists and log pages pass through listOf and recordOf on the way,
 * while the other replies come back in an envelope.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { unreadOrGone } from '@/core/http/isGone';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import type { TaskSchedule, TaskScheduleRunLog } from '@/core/types/taskSchedule';

export const getTaskSchedules = (companyId: number | undefined): HttpReply<TaskSchedule[]> =>
  listOf(httpHelper.get(`TaskSchedules?companyId=${companyId}`));

export const getTaskScheduleById = (id: number): HttpReply<ApiEnvelope<TaskSchedule>> =>
  httpHelper.get(`TaskSchedules/${id}`);
/**
 * Gives the reply for an edit whose schedule could not be read, using the same address as the read
 * itself.
 */
export const scheduleUnread = (id: number) => unreadOrGone(`TaskSchedules/${id}`);

export const saveTaskSchedules = (
  schedule: TaskSchedule,
  requestId: string,
): HttpReply<ApiEnvelope<TaskSchedule>> => createOnce('TaskSchedules', schedule, requestId);

/**
 * The id travels inside the schedule, not in the address, so the schedule must carry it and must
 * be whole.
 */
export const editTaskSchedules = (schedule: TaskSchedule): HttpReply<ApiEnvelope> =>
  httpHelper.put('TaskSchedules', schedule);

/** Only switches it off: it stays in the list and makes no more tasks. */
export const deleteTaskSchedules = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`TaskSchedules/${id}`);

export const reActivateTaskSchedules = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.patch(`TaskSchedules/${id}/Activate`);

/** In the order in which they are sent. */
interface RunLogQuery {
  taskScheduleId?: string | number | null;
  status?: string | number | null;
  fromDate?: string | null;
  toDate?: string | null;
  pageNumber: number;
  pageSize: number;
}

export interface RunLogPage {
  items?: TaskScheduleRunLog[];
  totalCount?: number;
}

/**
 * Sets both which fields are sent and their order in the address, whatever the order in the object
 * passed in. A new field of the query is sent only once it is named here.
 */
const QUERY = ['taskScheduleId', 'status', 'fromDate', 'toDate', 'pageNumber', 'pageSize'] as const;

export function getTaskSchedulerRunLogs(query: RunLogQuery): HttpReply<RunLogPage> {
  // Null, undefined and empty text are left out, but 0 is kept. With taskScheduleId 7, status '',
  // pageNumber 1 and pageSize 20 the address ends in taskScheduleId=7&pageNumber=1&pageSize=20.
  const given = QUERY.filter((name) => (query[name] ?? '') !== '');
  const params = new URLSearchParams(given.map((name) => [name, String(query[name])]));
  return recordOf(httpHelper.get(`TaskSchedules/RunLogs?${params}`));
}

/**
 * Deletes the tasks made by the run; the id is that of the run, not of its schedule.
 */
export const deleteTaskSchedulerRunLogTasks = (runId: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`TaskSchedules/RunLogs/${runId}/Tasks`);
