import type { Call } from '../http/call';
import { Refusal, refused } from '../http/reply';
import type { TaskRow } from './records';
import type { TaskReader } from '../shared/TaskReader';

type Key = (task: TaskRow, reader: TaskReader, call: Call) => string | number | null | undefined;

const COLUMNS: Record<string, Key> = {
  id: (t) => t.id,
  title: (t) => t.title,
  client: (t, _, { tables }) => tables.clients.get(t.clientId ?? 0)?.name,
  contact: (t, _, { tables }) => tables.clients.get(t.clientId ?? 0)?.contactPersonName,
  project: (t, _, { tables }) => tables.projects.get(t.projectId ?? 0)?.name,
  status: (t, _, { tables }) => tables.statuses.get(t.status)?.name,
  assignee: (t, reader) => reader.nameOf(t.taskAssignees[0]?.assigneeId),
  reviewer: (t, reader) => reader.nameOf(t.taskReviewers[0]?.reviewerId),
  team: (t, reader) => reader.teamOf(t)?.name,
  tags: (t, reader) => reader.tags(t)[0]?.name,
  due: (t) => t.targetDate,
  billing: (t) => t.invoiceStatusId,
  startdate: (t) => t.startDate,
  targetdate: (t) => t.targetDate,
};

/** Sorts by one column, empty values last either way; without a column the newest come first. */
export function sortTasks(
  tasks: TaskRow[],
  reader: TaskReader,
  call: Call,
  column = '',
  isDescending = false,
) {
  const name = column.toLowerCase();
  if (name in Object.prototype) throw new Refusal(400, refused('There is no such column.'));
  const key = COLUMNS[name];
  if (!key) return [...tasks].sort((a, b) => b.id - a.id);
  const { compare } = new Intl.Collator('en', { sensitivity: 'base', numeric: true });
  const turn = isDescending ? -1 : 1;
  return tasks
    .map((task) => ({ task, value: key(task, reader, call) ?? '' }))
    .sort((a, b) => {
      if (a.value === '' || b.value === '')
        return Number(a.value === '') - Number(b.value === '') || b.task.id - a.task.id;
      const order =
        typeof a.value === 'number' && typeof b.value === 'number'
          ? a.value - b.value
          : compare(String(a.value), String(b.value));
      return order * turn || b.task.id - a.task.id;
    })
    .map(({ task }) => task);
}
