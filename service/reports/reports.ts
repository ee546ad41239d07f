/*
 * Builds the reports on booked time, costs, late tasks and last activity, and ties each to its
 * route and permission. Every handler makes a TaskReader for its call, which limits the tasks to
 * those the caller may see, and keeps its sums in local variables. The time reports share
 * readTimeEntries, so they count by the same days and filters; costs and efficiency go through
 * readWork, which adds tasks without time. Where a caller may see only themselves, the user filter
 * has to be overwritten before any entry is read.
 */
import { sees, everybody, signedIn, admins, adminsOr, isAdmitted } from '../access/access';
import type {
  ClientWorkSummaryRow,
  CostAnalysisResult,
  CostAnalysisRow,
  EfficiencyTaskRow,
  RecentActivityEntry,
  TaskDueAgeRow,
  TeamEfficiencyResult,
  TimesheetReportRow,
} from '@/core/types/report';
import { sumMoney } from '@/core/money/paise';
import { feesInPeriod } from '../billing/door';
import { readScopes } from '../dashboards/door';
import type { Call } from '../http/call';
import { daysBetween, readDay, today } from '../http/days';
import { get, type Route } from '../http/router';
import type { Whole } from '../store/owned';
import type { TaskRow } from '../store/rows';
import { isInPeriod } from '../tasks/door';
import { PENDING_REVIEW, TaskReader } from '../shared/TaskReader';
import { filterByClient, readFilters, readTimeEntries, type ReportFilters } from './readTimeEntries';

/** As the menu offers the reports. */
const readsReports = adminsOr('ShowReportToAllUsers');

/** Rupees for an hour of people whose pay or working hours nobody has entered. */
const USUAL_HOURLY_COST = 450;
/**
 * A month has 52 / 12, about 4.33 weeks, so that twelve months make a year of 52 weeks.
 */
const WEEKS_A_MONTH = 52 / 12;

/**
 * Missing or zero pay or hours fall back to the usual cost, which also keeps the division away
 * from zero. With 78,000 a month and 45 hours a week, an hour costs 78,000 / 195 = 400.
 */
function hourlyCostOf({ tables }: Call, userId: number): number {
  const { monthlyCTC, totalHoursPerWeek } = tables.employeeSettings.of(userId)[0] ?? {};
  return monthlyCTC && totalHoursPerWeek
    ? monthlyCTC / (totalHoursPerWeek * WEEKS_A_MONTH)
    : USUAL_HOURLY_COST;
}

/**
 * Callers whom the check does not admit have their own id written over the person they asked for,
 * before the entries are read. A client, project or status that is not found becomes an empty
 * text.
 */
function timesheets(call: Call): TimesheetReportRow[] {
  const reader = new TaskReader(call);
  const { tables } = call;
  const filters = readFilters(call);
  // Everybody reads their own here.
  if (!isAdmitted(call, sees('Timesheet', readsReports))) filters.userId = call.user.id;
  return readTimeEntries(call, reader, filters).map(({ entry, task }) => ({
    timeSheetDate: entry.startDateTime,
    description: entry.description,
    timeSpent: entry.timeSpent,
    taskId: task.id,
    taskTitle: task.title,
    clientName: tables.clients.get(task.clientId ?? 0)?.name ?? '',
    projectName: tables.projects.get(task.projectId ?? 0)?.name ?? '',
    userName: reader.nameOf(entry.userId),
    status: tables.statuses.get(task.status)?.name ?? '',
    statusColor: tables.statuses.get(task.status)?.colorCode ?? '',
  }));
}

/** Time in the period, the other tasks, and those of them whose dates lie in it: a client's sums are whole in every report. */
function readWork(call: Call, reader: TaskReader, filters: ReportFilters) {
  const { from, to, userId } = filters;
  const entries = readTimeEntries(call, reader, filters);
  // With a person in the filters these are only the tasks on which that person booked time. A task
  // of theirs with only a colleague's time therefore still counts among the others.
  const worked = new Set(entries.map(({ task }) => task.id));
  const others = filterByClient(reader.visible(), filters).filter(
    (task) => !worked.has(task.id) && (!userId || task.taskAssignees.some((a) => a.assigneeId === userId)),
  );
  // The planned tasks are a part of the others, and neither holds a task from the entries. A
  // caller can add them without counting time twice.
  return {
    entries,
    planned: others.filter((task) => isInPeriod(task, from, to)),
    others,
  };
}

/** What the hours of others cost tells what they earn. */
const seesAllCosts = sees('CostAnalysis', readsReports);

/** One row for each task and person who booked time on it, or for each task. */
function costAnalysis(call: Call): CostAnalysisResult {
  const reader = new TaskReader(call);
  const isTimesheet = call.query('isTimeSheet') === 'true';
  const filters = readFilters(call);
  if (!isAdmitted(call, seesAllCosts)) {
    // Their own costs under the name of somebody else would be wrong.
    if (filters.userId && filters.userId !== call.user.id)
      return { tasks: [], totalMinutes: 0, totalCost: 0, totalTask: 0 };
    filters.userId = call.user.id;
  }
  const { entries, planned, others } = readWork(call, reader, filters);
  // Taken from all the others, not just the planned ones: a fee in the period brings its task in
  // even when the task's own dates lie outside.
  const charged = others.filter((task) => feesInPeriod(call, task.id, filters.from, filters.to).length > 0);
  const { clients, projects, statuses } = call.tables;
  const rows = new Map<string, Whole<CostAnalysisRow>>();
  // One person's costs are theirs alone, whoever else has the task.
  const peopleOf = ({ taskAssignees }: TaskRow) =>
    filters.userId ? [{ assigneeId: filters.userId }] : taskAssignees;
  // Passing undefined as the person selects the default, the first of the task's people, which is
  // how a row for a whole task gets its name. Without people it stays undefined.
  const add = (task: TaskRow, userId = peopleOf(task)[0]?.assigneeId, minutes = 0, totalCost = 0) => {
    // Task 7 with time of persons 3 and 4 gives the rows 7/3 and 7/4 in the timesheet form, and
    // the single row 7 otherwise.
    const key = isTimesheet ? `${task.id}/${userId}` : String(task.id);
    const known = rows.get(key);
    // A task that is both planned and charged arrives twice, but the second time adds only zeros
    // to the row.
    if (known) {
      known.completedMinutes += minutes;
      known.totalCost += totalCost;
      return;
    }
    rows.set(key, {
      id: task.id,
      title: task.title,
      clientName: clients.get(task.clientId ?? 0)?.name ?? '',
      projectName: projects.get(task.projectId ?? 0)?.name ?? '',
      teamId: reader.teamOf(task)?.id ?? null,
      status: statuses.get(task.status)?.name ?? '',
      parentTaskId: task.parentTaskId,
      taskAssignees: reader.assignees({ taskAssignees: peopleOf(task) }),
      userName: reader.nameOf(userId),
      completedMinutes: minutes,
      totalCost,
    });
  };
  for (const { entry, task } of entries) {
    const { userId, timeSpent } = entry;
    // The rate is that of the person who booked the time, even when the row stands for the whole
    // task. 20 minutes at 450 an hour add 150.
    add(task, isTimesheet ? userId : undefined, timeSpent, (timeSpent / 60) * hourlyCostOf(call, userId));
  }
  // In the timesheet form planned tasks without time stay out, while charged ones stay in so that
  // their fees find a row.
  for (const task of isTimesheet ? charged : [...planned, ...charged]) add(task);
  // Rounded only once a row is complete, so the fractions of single entries do not pile up. The
  // total is then added from the rounded rows and agrees with what they show.
  const tasks = [...rows.values()].map((row) => ({
    ...row,
    totalCost: Math.round(row.totalCost * 100) / 100,
  }));
  return {
    tasks,
    totalMinutes: tasks.reduce((sum, row) => sum + row.completedMinutes, 0),
    totalCost: sumMoney(tasks.map((row) => row.totalCost)),
    totalTask: new Set(tasks.map((row) => row.id)).size,
  };
}

/** Each person with the tasks they have or worked on, and their own time on them. */
function teamEfficiency(call: Call): TeamEfficiencyResult {
  const reader = new TaskReader(call);
  // The person is held back here and applied in the loop below. If readWork got them, a task of
  // theirs outside the period on which only a colleague booked time would be missing, though the
  // report on everybody lists it.
  const { userId: chosen, ...filters } = readFilters(call);
  // Chosen by name, a person has the same tasks as among all.
  const { entries, planned } = readWork(call, reader, { ...filters, userId: 0 });
  const tasks = new Map(planned.map((task) => [task.id, task]));
  // Minutes by task id, then by user id.
  const minutes = new Map<number, Map<number, number>>();
  for (const { entry, task } of entries) {
    tasks.set(task.id, task);
    const people = minutes.get(task.id) ?? new Map<number, number>();
    people.set(entry.userId, (people.get(entry.userId) ?? 0) + entry.timeSpent);
    minutes.set(task.id, people);
  }
  const groups = new Map<string, EfficiencyTaskRow[]>();
  const counted = new Set<TaskRow>();
  const { clients, projects, statuses } = call.tables;
  for (const task of tasks.values()) {
    const worked = minutes.get(task.id);
    // Assignees come first, then those who booked time without being assigned; the set keeps a
    // person who is both from getting two rows.
    const people = new Set([...task.taskAssignees.map((a) => a.assigneeId), ...(worked?.keys() ?? [])]);
    // The total counts the tasks of nobody too.
    const owners = people.size ? people : [undefined];
    const status = statuses.get(task.status);
    for (const userId of owners) {
      // This stands before the count, so the totals cover just the tasks that get a row. A task of
      // nobody drops out as soon as a person is chosen.
      if (chosen && userId !== chosen) continue;
      counted.add(task);
      const name = reader.nameOf(userId) || 'null';
      // On time is judged by the day, not the moment: work finished late on its target day still
      // passes. Finished work without a target passes too, unfinished work does not.
      const row: Whole<EfficiencyTaskRow> = {
        id: task.id,
        title: task.title,
        clientName: clients.get(task.clientId ?? 0)?.name ?? '',
        projectName: projects.get(task.projectId ?? 0)?.name ?? '',
        startDate: task.startDate,
        targetDate: task.targetDate,
        completedDate: task.completedDate,
        isCompletedOnTime:
          !!task.completedDate &&
          (!task.targetDate || (readDay(task.completedDate) ?? '') <= (readDay(task.targetDate) ?? '')),
        completedMinutes: worked?.get(userId ?? 0) ?? 0,
        status: status?.name ?? '',
        colorCode: status?.colorCode ?? '',
      };
      const group = groups.get(name);
      if (group) group.push(row);
      else groups.set(name, [row]);
    }
  }
  // Minutes are added from the entries, of which a chosen person's report takes only their own; a
  // task without a completed date counts as pending.
  return {
    totalMinutes: entries.reduce(
      (sum, { entry }) => sum + (chosen && entry.userId !== chosen ? 0 : entry.timeSpent),
      0,
    ),
    totalTask: counted.size,
    pendingTask: [...counted].filter((task) => !task.completedDate).length,
    tasks: Object.fromEntries(groups),
  };
}

/**
 * Counts tasks for each assignee, so one with two assignees counts for both, and one with none
 * appears nowhere.
 */
function dueAge(call: Call): TaskDueAgeRow[] {
  const reader = new TaskReader(call);
  const teamId = call.queryId('teamId');
  const rows = new Map<number, TaskDueAgeRow>();
  const { permission, my, teams } = readScopes(call, reader);
  // Beside a user's own figures stand the same tasks; the report page asks for everybody.
  const isOwn = permission !== 3 && !teamId && call.query('scope') !== 'all';
  // A team or the scope "all" widens the list only as far as the reader's visible tasks.
  for (const task of isOwn ? (permission === 2 ? teams : my) : reader.visible()) {
    // As everywhere on the dashboards, work that waits for a reviewer is not late.
    if (
      !task.targetDate ||
      reader.isDone(task) ||
      reader.masterOf(task) === PENDING_REVIEW ||
      (teamId && reader.teamOf(task)?.id !== teamId)
    )
      continue;
    const late = daysBetween(task.targetDate, today());
    if (late < 0) continue;
    for (const { assigneeId } of task.taskAssignees) {
      const row = rows.get(assigneeId) ?? {
        assigneeName: reader.nameOf(assigneeId),
        tasksDueToday: 0,
        tasks1To5DaysOverdue: 0,
        tasks5To10DaysOverdue: 0,
        tasksMoreThan10DaysOverdue: 0,
      };
      // Each task falls into one column: 5 days late still counts in the first range, 6 to 10 in
      // the second, and 11 is the first in the last.
      if (late === 0) row.tasksDueToday += 1;
      else if (late <= 5) row.tasks1To5DaysOverdue += 1;
      else if (late <= 10) row.tasks5To10DaysOverdue += 1;
      else row.tasksMoreThan10DaysOverdue += 1;
      rows.set(assigneeId, row);
    }
  }
  return [...rows.values()].sort((a, b) => a.assigneeName.localeCompare(b.assigneeName));
}

function clientWork(call: Call): ClientWorkSummaryRow[] {
  const reader = new TaskReader(call);
  const clients = new Map<number, Map<number, number>>();
  for (const { entry, task } of readTimeEntries(call, reader, readFilters(call))) {
    // Tasks without a client gather under 0, and a client that is not found is shown as Other, so
    // their time is not lost from the summary.
    const clientId = task.clientId ?? 0;
    const users = clients.get(clientId) ?? new Map<number, number>();
    users.set(entry.userId, (users.get(entry.userId) ?? 0) + entry.timeSpent);
    clients.set(clientId, users);
  }
  return [...clients].map(([clientId, users]) => ({
    clientName: call.tables.clients.get(clientId)?.name ?? 'Other',
    users: [...users].map(([userId, totalMinutesWorked]) => ({
      userName: reader.nameOf(userId),
      totalMinutesWorked,
    })),
  }));
}

function recentActivity(call: Call): RecentActivityEntry[] {
  const { tables, companyId } = call;
  const last = new Map<number, { createdDate: string; taskId: number; activity: string }>();
  for (const task of new TaskReader(call).visible()) {
    // Dates are compared as text, which works while they share one sortable form. The empty text
    // is lower than any date, so the first activity is taken, and of two equal ones the earlier
    // found stays.
    for (const { userId, createdDate, taskId, activity } of tables.activities.of(task.id))
      if (createdDate > (last.get(userId)?.createdDate ?? ''))
        last.set(userId, { createdDate, taskId, activity });
  }
  // Everybody in the firm gets a row, with null where there was no login or no activity on a task
  // the caller may see.
  return tables.users.of(companyId).map(({ id, fullName, userName, lastLogin }) => ({
    fullName,
    userName,
    lastLogin: lastLogin ? { loggedDate: lastLogin } : null,
    lastActivity: last.get(id) ?? null,
  }));
}

/**
 * The handlers for costs and timesheets narrow the filters themselves, so their routes can admit
 * everybody; that narrowing must stay if either is changed.
 */
export const reportRoutes: Route[] = [
  get('costAnalysis', sees('CostAnalysis', everybody), costAnalysis),
  get('reports/timesheets', sees(['Timesheet', 'TaskTimesheet'], everybody), timesheets),
  get('reports/team-efficiency', sees('TeamEfficiencyReport', readsReports), teamEfficiency),
  get('reports/taskdueage', signedIn, dueAge),
  get('reports/client-work-summary', sees('ClientWorkSummary', admins), clientWork),
  get('reports/recent-activity', sees('UserActivity', readsReports), recentActivity),
];
