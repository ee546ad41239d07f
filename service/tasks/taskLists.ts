import { readTasks } from './saving/readTasks';
import { sees, everybody, admins, signedIn, ownRecords } from '../access/access';
import type { Call } from '../http/call';
import { dayOf, isWithin, readDay, readPeriodEdge } from '../http/days';
import { get, type Route } from '../http/router';
import type { TaskRow } from './records';
import { filterTasks } from './filterTasks';
import { sortTasks } from './sortTasks';
import { listedTasks } from '../shared/taskScope';
import { DONE, TaskReader } from '../shared/TaskReader';

/** A task belongs to a period when its start or target date does; one without dates, when it was finished or else made then. */
export function isInPeriod(task: TaskRow, from?: string, to?: string) {
  if (!task.startDate && !task.targetDate)
    return isWithin(readDay(task.completedDate ?? task.createdDate), from, to);
  return isWithin(task.startDate, from, to) || isWithin(task.targetDate, from, to);
}

const hasBegun = ({ startDate, targetDate, createdDate }: TaskRow, until?: string) =>
  isWithin(readDay(startDate ?? targetDate ?? createdDate), undefined, until);

function board(call: Call) {
  const reader = new TaskReader(call);
  const [from, to] = [readPeriodEdge(call.query('fromDate')), readPeriodEdge(call.query('toDate'))];
  const showDone = call.query('showDone') === 'true';
  // The sheets say that a start or target date counts. Time is booked on all open work: a year's, and what is long overdue.
  const isWhole = call.query('scope') === 'all';
  const isAsked = (task: TaskRow) => {
    const isDone = reader.isDone(task);
    // Without dates it would leave every sheet and board with the month in which it was made.
    const isLasting = !isDone && (isWhole || !(task.startDate || task.targetDate));
    return (showDone || !isDone) && (isInPeriod(task, from, to) || (isLasting && hasBegun(task, to)));
  };
  return (isWhole ? reader.visible() : listedTasks(call, reader))
    .filter(isAsked)
    .map((task) => reader.entry(task));
}

function paged(call: Call) {
  const reader = new TaskReader(call);
  const found = filterTasks(call, reader);
  const sorted = sortTasks(
    found,
    reader,
    call,
    call.query('sortColumn'),
    call.query('sortDirection') === 'desc',
  );
  const size = Math.max(1, Number(call.query('pageSize')) || 50);
  const start = (Math.max(1, Number(call.query('page')) || 1) - 1) * size;
  const shown = call.query('fetchAll') === 'true' ? sorted : sorted.slice(start, start + size);
  return { items: shown.map((task) => reader.entry(task)), totalCount: found.length };
}

function ofMasterStatus(call: Call) {
  const reader = new TaskReader(call);
  const [from, to] = [readPeriodEdge(call.query('fromDate')), readPeriodEdge(call.query('toDate'))];
  // A finished task belongs to the period in which it was finished.
  const isAsked = (task: TaskRow) =>
    call.id() === DONE
      ? isWithin(readDay(task.completedDate ?? task.targetDate), from, to)
      : isInPeriod(task, from, to);
  return reader
    .visible()
    .filter((task) => reader.masterOf(task) === call.id() && ((!from && !to) || isAsked(task)))
    .map((task) => reader.entry(task));
}

/** Today, yesterday, or as many days as asked for, of which today is the last. */
function lastDays(days: number): [from: string, to: string] {
  const now = new Date();
  const daysAgo = (count: number) =>
    dayOf(new Date(now.getFullYear(), now.getMonth(), now.getDate() - count));
  return days === 1 ? [daysAgo(1), daysAgo(1)] : [daysAgo(Math.max(0, days - 1)), daysAgo(0)];
}

function completed(call: Call) {
  const reader = new TaskReader(call);
  const chosen = readPeriodEdge(call.query('fromDate'));
  const [from, to] = chosen
    ? [chosen, readPeriodEdge(call.query('toDate'))]
    : lastDays(Number(call.query('days')) || 0);
  return listedTasks(call, reader)
    .filter((task) => reader.isDone(task) && isWithin(readDay(task.completedDate), from, to))
    .map((task) => reader.entry(task));
}

function myActive(call: Call) {
  const reader = new TaskReader(call);
  const { tables, user } = call;
  return reader
    .visible()
    .filter((t) => t.taskAssignees.some((a) => call.isMe(a.assigneeId)) && !reader.isDone(t))
    .sort((a, b) => (a.targetDate ?? '9').localeCompare(b.targetDate ?? '9') || a.id - b.id)
    .map((task) => ({
      taskId: task.id,
      title: task.title,
      clientName: tables.clients.get(task.clientId ?? 0)?.name ?? '',
      status: task.status,
      completedMinutes: task.completedMinutes,
      updatedDate: task.updatedDate,
      timeSheet: tables.timesheets
        .of(task.id)
        .filter((entry) => entry.userId === user.id)
        .reverse(),
    }));
}

export const taskListRoutes: Route[] = [
  get('tasks/board', readTasks, board),
  get('tasks/paged', sees('Task', everybody), paged),
  get('tasks/masterstatus/{id}', sees('TaskPayments', admins), ofMasterStatus),
  get('tasks/completed', signedIn, completed),
  get('tasks/my/active', ownRecords, myActive),
];
