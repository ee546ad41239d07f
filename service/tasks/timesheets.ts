import { sees, everybody } from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { bookedDay, today } from '../http/days';
import { done, notFound, refuse } from '../http/reply';
import { del, get, post, type Route } from '../http/router';
import { list, num, text } from '../http/values';
import { logActivity } from '../shared/logActivity';
import { TaskReader } from '../shared/TaskReader';

/** By their day, the newest first; of one day that which was entered last. */
function entries(call: Call) {
  const task = call.task(call.id());
  const reader = new TaskReader(call);
  return call.tables.timesheets
    .of(task.id)
    .reverse()
    .sort((a, b) => bookedDay(b).localeCompare(bookedDay(a)))
    .map((row) => ({ ...row, userName: reader.nameOf(row.userId) }));
}

/** Checks an entry and says how to keep it; nothing is kept before all entries of a list are found right. */
function check(call: Call, body: Record<string, unknown>) {
  const { tables, user } = call;
  const taskId = num(body.taskId);
  if (!taskId) refuse('Please choose a task.');
  // Of all whose times are saved together the user has to find the one that was deleted or hidden meanwhile.
  const task = call.taskToAddTo(taskId, 'Please clear its time.');
  const timeSpent = Math.round(num(body.timeSpent));
  if (timeSpent <= 0) refuse('Please enter the time spent.');
  return () => {
    // Read anew: an entry before this one in the list may have taken of it.
    const remaining = tables.tasks.get(task.id)?.remainingMinutes ?? 0;
    const fromRemaining = Math.min(timeSpent, Math.max(0, remaining));
    const entry = tables.timesheets.add({
      taskId: task.id,
      userId: user.id,
      timeSpent,
      startDateTime: text(body.startDateTime) || `${today()}T00:00:00.000Z`,
      timeCreated: text(body.timeCreated) || new Date().toISOString(),
      description: text(body.description),
      fromRemaining,
    });
    shiftTotals(call, task.id, timeSpent, fromRemaining);
    logActivity(call, task.id, `Time entry of ${timeSpent} minutes added`);
    return entry;
  };
}

function shiftTotals(call: Call, taskId: number, minutes: number, fromRemaining: number) {
  const task = call.tables.tasks.get(taskId);
  if (!task) return;
  call.tables.tasks.update(taskId, {
    completedMinutes: Math.max(0, task.completedMinutes + minutes),
    remainingMinutes: Math.max(0, task.remainingMinutes - fromRemaining),
    updatedDate: new Date().toISOString(),
  });
}

function remove(call: Call) {
  const { tables, user } = call;
  const entry = tables.timesheets.get(call.queryId());
  if (!entry) notFound('This time entry does not exist any more.');
  call.task(entry.taskId);
  const isAllowed = user.role === 'Admin' || (entry.userId === user.id && call.isOn('DeleteTimeSheetToAll'));
  if (!isAllowed) refuse('You may not remove this time entry.');
  deleteRecord(call, 'timesheets', entry.id);
  shiftTotals(call, entry.taskId, -entry.timeSpent, -(entry.fromRemaining ?? entry.timeSpent));
  return done();
}

export const timesheetRoutes: Route[] = [
  get('tasks/{id}/timesheets', sees(['Task', 'TaskTimesheet'], everybody), entries),
  post('tasks/timesheets', sees(['Task', 'TaskTimesheet'], everybody), (call) =>
    done(check(call, call.body)()),
  ),
  post('tasks/timesheets/bulk', sees(['Task', 'TaskTimesheet'], everybody), async (call) => {
    const ids = call.query('requestId')?.split(',') ?? [];
    const keeps = list(call.content.json).map((entry) => check(call, entry));
    // One may have come before, alone or with others.
    for (const [place, keep] of keeps.entries())
      await call.once('POST tasks/timesheets', ids[place], () => done(keep()));
    return done();
  }),
  del('tasks/timesheets', sees('TaskTimesheet', everybody), remove),
];
