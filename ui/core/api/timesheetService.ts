import type { ApiEnvelope } from '../http/apiEnvelope';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { NewTimesheetEntry, TimesheetEntry } from '../types/timesheetEntry';

export const getTimesheet = (taskId: number): HttpReply<TimesheetEntry[]> =>
  listOf(httpHelper.get(`tasks/${taskId}/timesheets`));

export const saveTimesheet = (entry: NewTimesheetEntry): HttpReply<ApiEnvelope> =>
  httpHelper.post('tasks/timesheets', entry);

export const saveBulkTimesheets = (entries: NewTimesheetEntry[]): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.post('tasks/timesheets/bulk', entries);

export const deleteTimesheet = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`tasks/timesheets?id=${id}`);
