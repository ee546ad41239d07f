import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { NewTimesheetEntry, TimesheetEntry } from '../types/timesheetEntry';

export const getTimesheet = (taskId: number): HttpReply<TimesheetEntry[]> =>
  listOf(httpHelper.get(`tasks/${taskId}/timesheets`));

const ENTRIES = 'tasks/timesheets';

export const saveTimesheet = (entry: NewTimesheetEntry, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce(ENTRIES, entry, requestId);

/** Records them together or not at all. Each has an id of its own: without an answer it may come again alone. */
export const saveBulkTimesheets = (
  entries: NewTimesheetEntry[],
  requestIds: readonly string[],
): HttpReply<ApiEnvelope> => createOnce(`${ENTRIES}/bulk`, entries, requestIds.join());

export const deleteTimesheet = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`tasks/timesheets?id=${id}`);
