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

export function filterByClient(tasks: TaskRow[], { clientId, projectId }: ReportFilters) {
  return tasks.filter(
    (t) => (!clientId || t.clientId === clientId) && (!projectId || t.projectId === projectId),
  );
}

/** Time entries on the tasks that the caller may see, oldest day first. */
export function readTimeEntries(call: Call, reader: TaskReader, filters: ReportFilters): TimeEntry[] {
  const { from, to, userId } = filters;
  return filterByClient(reader.visible(), filters)
    .flatMap((task) => call.tables.timesheets.of(task.id).map((entry) => ({ entry, task })))
    .filter(({ entry }) => (!userId || entry.userId === userId) && isWithin(bookedDay(entry), from, to))
    .sort((a, b) => (a.entry.startDateTime < b.entry.startDateTime ? -1 : 1));
}
