/*
 * Lists the runs of schedules page by page and deletes the tasks that one run made. Both answers
 * go through the same conversion, which leaves out the internal lists and counts the lost tasks
 * afresh. A run stays in the log after its tasks are deleted, with a note of who did it and when.
 */
import { sees, everybody, may, admins } from '../../access/access';
import type { TaskScheduleRunLog } from '@/core/types/taskSchedule';
import { deleteRecord } from '../../deletions/deleteRecord';
import type { Call } from '../../http/call';
import { isWithin } from '../../http/days';
import { done, notFound } from '../../http/reply';
import { del, get, type Route } from '../../http/router';
import { fullNameOf } from '../../shared/fullNameOf';
import type { ScheduleRunRow } from '../records';
import { mayChangeSchedule, visibleSchedules } from './scheduleAccess';

/**
 * The deleted count is derived from the tasks that still exist: 5 created and 3 found gives 2. The
 * title is the schedule's present one, or empty when the schedule is gone.
 */
const shown = (
  { tables }: Call,
  { made, work: _work, scheduleId, ...run }: ScheduleRunRow,
): TaskScheduleRunLog => ({
  ...run,
  taskTitle: tables.taskSchedules.get(scheduleId)?.taskTitle ?? '',
  // One by one or together.
  deletedTaskCount: run.taskCreatedCount - made.filter(({ taskId }) => tables.tasks.get(taskId)).length,
});

/** The newest first, one page at a time. */
function readLogs(call: Call) {
  const { scheduleRuns } = call.tables;
  const [wanted, status] = [call.queryId('taskScheduleId'), call.queryId('status')];
  const [from, to] = [call.query('fromDate'), call.query('toDate')];
  // Starting from the visible schedules means that asking for the id of another one finds nothing.
  // The id breaks ties between equal run dates, so that pages don't overlap.
  const found = visibleSchedules(call)
    .filter(({ id }) => !wanted || id === wanted)
    .flatMap(({ id }) => scheduleRuns.of(id))
    .filter((run) => (!status || run.status === status) && isWithin(run.runDate, from, to))
    .sort((a, b) => b.runDate.localeCompare(a.runDate) || b.id - a.id);
  const size = call.queryId('pageSize') || 20;
  // Page 3 with 20 to a page starts at index 40; a number below 1 gives the first page.
  const first = (Math.max(1, call.queryId('pageNumber')) - 1) * size;
  return {
    items: found.slice(first, first + size).map((run) => shown(call, run)),
    totalCount: found.length,
  };
}

function removeTasks(call: Call) {
  const { taskSchedules: schedules, scheduleRuns } = call.tables;
  const run = scheduleRuns.get(call.id()) ?? notFound();
  const schedule = call.own(schedules, run.scheduleId);
  // A schedule that the user may not change is answered like a run that doesn't exist.
  if (!mayChangeSchedule(call, schedule)) notFound();
  run.made.forEach(({ taskId }) => deleteRecord(call, 'tasks', taskId));
  // The list of made tasks is left as it is, because the deleted count is worked out from it.
  const deleted = scheduleRuns.update(run.id, {
    deletedBy: fullNameOf(call.user),
    deletedDate: new Date().toISOString(),
  })!;
  return done(shown(call, deleted));
}

export const runLogRoutes: Route[] = [
  get('taskSchedules/runLogs', sees('TaskScheduler', everybody), readLogs),
  del('taskSchedules/runLogs/{id}/tasks', may('Task', 'Delete', admins), removeTasks),
];
