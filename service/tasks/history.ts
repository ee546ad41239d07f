/*
 * Shows what happened to a task: its changes of status in stored order, and its activity with the
 * newest first. Rows hold ids, and the names are looked up for each request, so a renamed status
 * shows its new name in old entries too.
 */
import { sees, everybody } from '../access/access';
import type { Call } from '../http/call';
import { get, type Route } from '../http/router';
import { TaskReader } from '../shared/TaskReader';

const taskOf = (call: Call) => call.task(call.id());

function statusHistory(call: Call) {
  // Gives null when no status is set or found.
  const nameOf = (id: number | null) => call.tables.statuses.get(id ?? 0)?.name ?? null;
  return call.tables.histories.of(taskOf(call).id).map(({ taskId: _, ...row }) => ({
    ...row,
    fromStatusName: nameOf(row.fromStatusId),
    toStatusName: nameOf(row.toStatusId),
  }));
}

function activity(call: Call) {
  const reader = new TaskReader(call);
  return call.tables.activities
    .of(taskOf(call).id)
    .reverse()
    .map(({ id, userId, activity, createdDate }) => ({
      id,
      activity,
      createdDate,
      createdBy: reader.nameOf(userId),
    }));
}

export const historyRoutes: Route[] = [
  get('tasks/{id}/statushistory', sees('TaskActivities', everybody), statusHistory),
  get('tasks/{id}/activity', sees('TaskActivities', everybody), activity),
];
