/*
 * Reads the filters of a report from the query and joins booked time to its tasks. The visible
 * tasks are narrowed by client and project first, and an entry whose task is not among them is
 * dropped.
 */
import type { Call } from '../http/call';
import { bookedDay, isWithin, readPeriodEdge } from '../http/days';
import type { TaskRow, TimesheetRow } from '../store/rows';
import type { TaskReader } from '../shared/TaskReader';

interface TimeEntry {
  entry: TimesheetRow;
  task: TaskRow;
}

/** The period, client and user that the reports share in their queries. */
export function readFilters(call: Call) {
  return {
    from: readPeriodEdge(call.query('startDate')),
    to: readPeriodEdge(call.query('endDate')),
    clientId: call.queryId('ClientId'),
    userId: call.queryId('assignedTo'),
    projectId: call.queryId('projectId'),
  };
}
export type ReportFilters = ReturnType<typeof readFilters>;

/**
 * An id of 0 or none switches its condition off, so with neither given the tasks all come back in
 * a new array.
 */
export function filterByClient(tasks: TaskRow[], { clientId, projectId }: ReportFilters) {
  return tasks.filter(
    (t) => (!clientId || t.clientId === clientId) && (!projectId || t.projectId === projectId),
  );
}

/** Time entries on the tasks that the caller may see, oldest day first. */
export function readTimeEntries(call: Call, reader: TaskReader, filters: ReportFilters): TimeEntry[] {
  const { from, to, userId } = filters;
  const { timesheets } = call.tables;
  const tasks = new Map(filterByClient(reader.visible(), filters).map((task) => [task.id, task]));
  return (userId ? timesheets.naming('userId', userId) : timesheets.all())
    .flatMap((entry) => {
      // Time outside the period or on a task that did not pass gives a falsy value, hence an empty
      // list, so one pass both filters and joins.
      const task = isWithin(bookedDay(entry), from, to) && tasks.get(entry.taskId);
      return task ? { entry, task } : [];
    })
    .sort(
      (a, b) =>
        a.entry.startDateTime.localeCompare(b.entry.startDateTime) ||
        a.task.id - b.task.id ||
        a.entry.id - b.entry.id,
    );
}
