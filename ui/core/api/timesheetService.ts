import type { ApiEnvelope } from '../http/apiEnvelope';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { createOnce } from '../http/createOnce';
import { findSent, type Sent } from '../http/findSent';
import { serverNow } from '../http/serverClock';
import { highestSeen } from '../http/seenRecords';
import { listOf } from '../http/promised';
import { getUserId } from '../session/loginStore';
import type { NewTimesheetEntry, TimesheetEntry } from '../types/timesheetEntry';

const listedAt = (taskId: number | undefined): string => `tasks/${taskId}/timesheets`;

export const getTimesheet = (taskId: number): HttpReply<TimesheetEntry[]> =>
  listOf(httpHelper.get(listedAt(taskId)));

const enteredIn = ({ timeCreated: _now, ...entry }: NewTimesheetEntry) => ({
  ...entry,
  timeSpent: Math.round(entry.timeSpent),
  userId: getUserId(),
});

/** What is known at the moment at which an entry leaves. */
export const sendingOf = (entry: NewTimesheetEntry): Sent => ({
  content: JSON.stringify(enteredIn(entry)),
  at: serverNow(),
  above: highestSeen(listedAt(entry.taskId)),
});

/** Whether an entry arrived that was sent without an answer; nothing when that can't be read. */
export async function isRecorded(entry: NewTimesheetEntry, sent: Sent): Promise<boolean | undefined> {
  const known = (await getTimesheet(entry.taskId))?.data;
  return known && findSent(known, enteredIn(entry), sent) !== null;
}

/** Whether an entry arrived that was sent by a page which has ended since. */
export async function wasRecorded(entry: NewTimesheetEntry, sent: Sent): Promise<boolean> {
  try {
    return (await isRecorded(entry, sent)) === true;
  } catch {
    // One that may be older proves nothing.
    return false;
  }
}

export const saveTimesheet = (entry: NewTimesheetEntry): HttpReply<ApiEnvelope> =>
  createOnce<TimesheetEntry>('tasks/timesheets', entry, {
    list: listedAt(entry.taskId),
    entered: enteredIn(entry),
  });

/** Records them together or not at all, so that the first one tells whether they have arrived. */
export function saveBulkTimesheets(entries: NewTimesheetEntry[]): HttpReply<ApiEnvelope | undefined> {
  const [first, ...others] = entries.map(enteredIn);
  return createOnce<TimesheetEntry>('tasks/timesheets/bulk', entries, {
    list: listedAt(first?.taskId),
    entered: { ...first, others },
    shownAs: { others: null },
  });
}

export const deleteTimesheet = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`tasks/timesheets?id=${id}`);
