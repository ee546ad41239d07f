import type { TaskSortColumn } from '@/core/types/taskListFilters';
import type { Call } from '../http/call';
import { Refusal, refused } from '../http/reply';
import type { TaskRow } from './records';
import type { TaskReader } from '../shared/TaskReader';

type Key = (task: TaskRow, reader: TaskReader, call: Call) => string | number | null | undefined;

const COLUMNS: Record<Lowercase<TaskSortColumn>, Key> = {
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

/** The place of each value among all. Thousands of tasks share few names, which are slow to compare. */
function rank(values: (string | number)[]) {
  const { compare } = new Intl.Collator('en', { sensitivity: 'base', numeric: true });
  const order = (a: string | number, b: string | number) =>
    typeof a === 'number' && typeof b === 'number' ? a - b : compare(String(a), String(b));
  const ranks = new Map<string | number, number>();
  let last: string | number | undefined;
  for (const value of [...new Set(values)].sort(order)) {
    const isSame = last !== undefined && order(last, value) === 0;
    ranks.set(value, isSame ? ranks.get(last!)! : ranks.size);
    last = value;
  }
  return (value: string | number) => ranks.get(value) ?? 0;
}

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
  const key: Key | undefined = COLUMNS[name as keyof typeof COLUMNS];
  if (!key) return [...tasks].sort((a, b) => b.id - a.id);
  const valued = tasks.map((task) => ({ task, value: key(task, reader, call) ?? '' }));
  const rankOf = rank(valued.map(({ value }) => value));
  const turn = isDescending ? -1 : 1;
  return valued
    .map(({ task, value }) => ({ task, rank: value === '' ? Infinity : turn * rankOf(value) }))
    .sort((a, b) => (a.rank === b.rank ? b.task.id - a.task.id : a.rank - b.rank))
    .map(({ task }) => task);
}
