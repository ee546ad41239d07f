import { matchesText } from '@/core/text/matchesText';
import type { Call } from '../http/call';
import { isWithin, readDay } from '../http/days';
import { collect, type LongRead } from '../http/longRead';
import type { TaskRow } from './records';
import { listedTasks } from '../shared/taskScope';
import type { TaskReader } from '../shared/TaskReader';

type Test = (task: TaskRow) => boolean;

/** The tasks that pass every filter of the query; a filter that is absent passes all. */
export function filterTasks(call: Call, reader: TaskReader): LongRead<TaskRow[]> {
  const { tables } = call;
  const tests: Test[] = [];

  const ids = (name: string, of: (task: TaskRow) => (number | null | undefined)[]) => {
    const wanted = call.queryIds(name);
    if (wanted) tests.push((task) => of(task).some((id) => id && wanted.has(id)));
  };
  const words = (name: string, of: (task: TaskRow) => string | null | undefined) => {
    const wanted = call.query(name)?.trim();
    if (wanted) tests.push((task) => matchesText(of(task), wanted));
  };
  const period = (name: string, of: (task: TaskRow) => string | null | undefined) => {
    const [from, to] = [readDay(call.query(`${name}From`)), readDay(call.query(`${name}To`))];
    if (from || to) tests.push((task) => isWithin(readDay(of(task)), from, to));
  };
  const clientOf = (task: TaskRow) => tables.clients.get(task.clientId ?? 0);

  ids('invoiceStatusId', (t) => [t.invoiceStatusId]);
  ids('priorityId', (t) => [t.priorityId]);
  ids('clientId', (t) => [t.clientId]);
  ids('projectId', (t) => [t.projectId]);
  ids('assignedTo', (t) => t.taskAssignees.map((a) => a.assigneeId));
  ids('reviewerId', (t) => t.taskReviewers.map((r) => r.reviewerId));
  ids('includeStatus', (t) => [t.status]);
  ids('tagIds', (t) => t.tagIds);
  ids('teamId', (t) => [reader.teamOf(t)?.id]);
  if (call.query('isBillable') === 'true') tests.push((t) => !!t.isBillable);
  period('lastUpdated', (t) => t.updatedDate);
  period('targetDate', (t) => t.targetDate);
  period('completedDate', (t) => t.completedDate);
  words('idSearch', (t) => String(t.id));
  words('titleSearch', (t) => t.title);
  words('contactSearch', (t) => clientOf(t)?.contactPersonName);
  words('clientSearch', (t) => clientOf(t)?.name);

  return collect(listedTasks(call, reader), (task) => (tests.every((test) => test(task)) ? task : undefined));
}
