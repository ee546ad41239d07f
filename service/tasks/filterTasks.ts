/*
 * Narrows the listed tasks down to those that fit the query. Three makers, for ids, words and
 * edges of a period, each turn a field of the task into a filter. A filter looks up its own name
 * in the query and gives a test, or nothing when the query doesn't use it. The tests are built
 * once per request, and a task has to pass them all.
 */
import type { TaskFilterName } from '@/core/api/buildTaskFilterParams';
import { matchesText } from '@/core/text/matchesText';
import type { Call } from '../http/call';
import { isWithin, readDay } from '../http/days';
import type { TaskRow } from './records';
import { listedTasks } from '../shared/taskScope';
import type { TaskReader } from '../shared/TaskReader';

type Test = (task: TaskRow) => boolean;
/** Gives no test when the query doesn't hold the filter. */
type Filter = (name: string) => Test | undefined;

/** The tasks that pass every filter of the query. */
export function filterTasks(call: Call, reader: TaskReader): TaskRow[] {
  // One match is enough: with 3 and 4 wanted, a task assigned to 4 and 9 passes. An empty or 0 id
  // on the task never matches.
  const ids =
    (of: (task: TaskRow) => (number | null | undefined)[]): Filter =>
    (name) => {
      const wanted = call.queryIds(name);
      return wanted && ((task) => of(task).some((id) => id && wanted.has(id)));
    };
  const words =
    (of: (task: TaskRow) => string | null | undefined): Filter =>
    (name) => {
      // A search of blanks only counts as none.
      const wanted = call.query(name)?.trim();
      return wanted ? (task) => matchesText(of(task), wanted) : undefined;
    };
  // Each edge is a test of its own, and a period comes from two of them. For "from" the day
  // becomes the lower bound, for "to" the upper one, with the other left open.
  const edge =
    (side: 'from' | 'to', of: (task: TaskRow) => string | null | undefined): Filter =>
    (name) => {
      const day = readDay(call.query(name));
      const [from, to] = side === 'from' ? [day] : [undefined, day];
      return day ? (task) => isWithin(readDay(of(task)), from, to) : undefined;
    };
  const clientOf = (task: TaskRow) => call.tables.clients.get(task.clientId ?? 0);

  // The type demands an entry for each filter name, so a new name doesn't compile until it is
  // handled here. The key is also the name looked up in the query.
  const filters: Record<TaskFilterName, Filter> = {
    invoiceStatusId: ids((t) => [t.invoiceStatusId]),
    priorityId: ids((t) => [t.priorityId]),
    clientId: ids((t) => [t.clientId]),
    projectId: ids((t) => [t.projectId]),
    assignedTo: ids((t) => t.taskAssignees.map((a) => a.assigneeId)),
    reviewerId: ids((t) => t.taskReviewers.map((r) => r.reviewerId)),
    includeStatus: ids((t) => [t.status]),
    tagIds: ids((t) => t.tagIds),
    teamId: ids((t) => [reader.teamOf(t)?.id]),
    // Only "true" filters; "false" lists billable and other tasks alike.
    isBillable: (name) => (call.query(name) === 'true' ? (t) => !!t.isBillable : undefined),
    lastUpdatedFrom: edge('from', (t) => t.updatedDate),
    lastUpdatedTo: edge('to', (t) => t.updatedDate),
    targetDateFrom: edge('from', (t) => t.targetDate),
    targetDateTo: edge('to', (t) => t.targetDate),
    completedDateFrom: edge('from', (t) => t.completedDate),
    completedDateTo: edge('to', (t) => t.completedDate),
    idSearch: words((t) => String(t.id)),
    titleSearch: words((t) => t.title),
    contactSearch: words((t) => clientOf(t)?.contactPersonName),
    clientSearch: words((t) => clientOf(t)?.name),
  };
  const tests = Object.entries(filters).flatMap(([name, testOf]) => testOf(name) ?? []);
  // Without any test, "every" holds for each task and the whole list comes back.
  return listedTasks(call, reader).filter((task) => tests.every((test) => test(task)));
}
