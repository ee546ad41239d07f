/*
 * Orders task rows by one named column. The lower-cased column name picks a key function, which
 * reads the task itself or looks up names through the call's tables and the reader, and sortRows
 * then orders the rows by those keys. The rows go in newest first, the order that is returned as
 * it is when no key fits the name.
 */
import { sortRows } from '@/core/sheet/table/sheetSort';
import type { TaskSortColumn } from '@/core/types/taskListFilters';
import type { Call } from '../http/call';
import { Refusal, refused } from '../http/reply';
import type { TaskRow } from './records';
import type { TaskReader } from '../shared/TaskReader';

type Key = (task: TaskRow, reader: TaskReader, call: Call) => string | number | null | undefined;

const COLUMNS: Record<Lowercase<TaskSortColumn>, Key> = {
  id: (t) => t.id,
  title: (t) => t.title,
  // A missing client id is looked up as 0; when no row is found the key is undefined, an empty
  // value.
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

/** Sorts by one column, empty values last either way; without a column, and where values are alike, the newest come first. */
export function sortTasks(
  tasks: TaskRow[],
  reader: TaskReader,
  call: Call,
  column = '',
  isDescending = false,
) {
  const name = column.toLowerCase();
  // A plain object also answers to inherited names: 'constructor' would yield a function here and
  // be called as a key. Other unknown names give undefined and fall back to newest first.
  if (name in Object.prototype) throw new Refusal(400, refused('There is no such column.'));
  const key: Key | undefined = COLUMNS[name as keyof typeof COLUMNS];
  // Sorts a copy, so the caller's array keeps its order.
  const newest = [...tasks].sort((a, b) => b.id - a.id);
  const sort = { column: name, direction: isDescending ? 'desc' : 'asc' } as const;
  return key ? sortRows(newest, sort, (task) => key(task, reader, call)) : newest;
}
