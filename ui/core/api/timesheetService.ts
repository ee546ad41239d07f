import type { ApiEnvelope } from '../http/apiEnvelope';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { createOnce } from '../http/createOnce';
import { listOf } from '../http/promised';
import { getUserId } from '../session/loginStore';
import type { NewTimesheetEntry, TimesheetEntry } from '../types/timesheetEntry';

export const getTimesheet = (taskId: number): HttpReply<TimesheetEntry[]> =>
  listOf(httpHelper.get(`tasks/${taskId}/timesheets`));

/** Whether an entry of the signed-in user is the one that was sent. */
export const isSameEntry = (known: TimesheetEntry, sent: NewTimesheetEntry): boolean =>
  known.userId === getUserId() &&
  Math.abs(known.timeSpent - sent.timeSpent) < 1 &&
  known.startDateTime.slice(0, 10) === sent.startDateTime.slice(0, 10) &&
  (known.description ?? '') === sent.description;

async function findEntry(entry: NewTimesheetEntry): Promise<TimesheetEntry | null | undefined> {
  const known = (await getTimesheet(entry.taskId))?.data;
  return known && (known.find((one) => isSameEntry(one, entry)) ?? null);
}

/** Records time, and only once though the answer gets lost. */
export const saveTimesheet = (entry: NewTimesheetEntry): HttpReply<ApiEnvelope> => {
  const { timeCreated: _now, ...content } = entry;
  return createOnce(content, {
    send: () => httpHelper.post('tasks/timesheets', entry, true),
    find: () => findEntry(entry),
  });
};

/** Records them together or not at all, so that the first one tells whether they have arrived. */
export const saveBulkTimesheets = (entries: NewTimesheetEntry[]): HttpReply<ApiEnvelope | undefined> =>
  createOnce(
    entries.map(({ timeCreated: _now, ...content }) => content),
    {
      send: () => httpHelper.post('tasks/timesheets/bulk', entries, true),
      find: () => (entries[0] ? findEntry(entries[0]) : Promise.resolve(null)),
    },
  );

export const deleteTimesheet = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`tasks/timesheets?id=${id}`);
