import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce, withDoubt } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import { sendOnce } from '../http/requestIds';
import type { NewTimesheetEntry, TimesheetEntry } from '../types/timesheetEntry';

export const getTimesheet = (taskId: number): HttpReply<TimesheetEntry[]> =>
  listOf(httpHelper.get(`tasks/${taskId}/timesheets`));

const ENTRIES = 'tasks/timesheets';

export const saveTimesheet = (entry: NewTimesheetEntry): HttpReply<ApiEnvelope> => createOnce(ENTRIES, entry);

/** Records them together or not at all. Each has an id of its own: without an answer it may come again alone. */
export const saveBulkTimesheets = (entries: NewTimesheetEntry[]): HttpReply<ApiEnvelope> =>
  withDoubt(
    sendOnce(
      entries.map((entry) => [ENTRIES, entry]),
      (requestIds) => httpHelper.post(`${ENTRIES}/bulk`, entries, true, { params: { requestIds } }),
    ),
  );

export const deleteTimesheet = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`tasks/timesheets?id=${id}`);
