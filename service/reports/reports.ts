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
import type { Call } from '../http/call';
import { daysBetween, today } from '../http/days';
import { get, type Route } from '../http/router';
import { isInPeriod } from '../tasks/taskLists';
import { TaskReader } from '../tasks/TaskReader';
import { filterByClient, readFilters, readTimeEntries } from './readTimeEntries';

/** What an hour of work costs the sample firm, in rupees. */
const HOURLY_COST = 450;
const costOf = (minutes: number) => Math.round((minutes * HOURLY_COST * 100) / 60) / 100;

function timesheets(call: Call): TimesheetReportRow[] {
  const reader = new TaskReader(call);
  const { tables } = call;
  return readTimeEntries(call, reader, readFilters(call)).map(({ entry, task }) => ({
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

/** From the time entries, one row for each task and person; else from the tasks' own totals. */
function costAnalysis(call: Call): CostAnalysisResult {
  const reader = new TaskReader(call);
  const filters = readFilters(call);
  const rows = new Map<string, CostAnalysisRow>();
  const add = (
    task: Parameters<TaskReader['entry']>[0],
    userId: number | undefined,
    minutes: number,
    key: string,
  ) => {
    const known = rows.get(key);
    if (known) {
      known.completedMinutes += minutes;
      known.totalCost = costOf(known.completedMinutes);
      return;
    }
    const { id, title, clientName, projectName, teamId, status, parentTaskId, taskAssignees } =
      reader.entry(task);
    rows.set(key, {
      id,
      title: title ?? '',
      clientName,
      projectName,
      teamId,
      status,
      parentTaskId,
      taskAssignees,
      userName: reader.nameOf(userId),
      completedMinutes: minutes,
      totalCost: costOf(minutes),
    });
  };
  if (call.query('isTimeSheet') === 'true')
    for (const { entry, task } of readTimeEntries(call, reader, filters))
      add(task, entry.userId, entry.timeSpent, `${task.id}/${entry.userId}`);
  else
    for (const task of filterByClient(reader.visible(), filters)) {
      const isAssigned = !filters.userId || task.taskAssignees.some((a) => a.assigneeId === filters.userId);
      if (isAssigned && isInPeriod(task, filters.from, filters.to))
        add(task, task.taskAssignees[0]?.assigneeId, task.completedMinutes, String(task.id));
    }
  const tasks = [...rows.values()];
  const totalMinutes = tasks.reduce((sum, row) => sum + row.completedMinutes, 0);
  return {
    tasks,
    totalMinutes,
    totalCost: costOf(totalMinutes),
    totalTask: new Set(tasks.map((row) => row.id)).size,
  };
}

function teamEfficiency(call: Call): TeamEfficiencyResult {
  const reader = new TaskReader(call);
  const filters = readFilters(call);
  const result: TeamEfficiencyResult = { totalMinutes: 0, totalTask: 0, pendingTask: 0, tasks: {} };
  for (const task of filterByClient(reader.visible(), filters)) {
    const people = task.taskAssignees.filter((a) => !filters.userId || a.assigneeId === filters.userId);
    if (!people.length || !isInPeriod(task, filters.from, filters.to)) continue;
    const status = call.tables.statuses.get(task.status);
    const row: EfficiencyTaskRow = {
      id: task.id,
      title: task.title,
      clientName: call.tables.clients.get(task.clientId ?? 0)?.name ?? '',
      projectName: call.tables.projects.get(task.projectId ?? 0)?.name ?? '',
      startDate: task.startDate,
      targetDate: task.targetDate,
      completedDate: task.completedDate,
      isCompletedOnTime:
        !!task.completedDate && (!task.targetDate || daysBetween(task.completedDate, task.targetDate) >= 0),
      completedMinutes: task.completedMinutes,
      status: status?.name ?? '',
      colorCode: status?.colorCode ?? '',
    };
    result.totalMinutes += task.completedMinutes;
    result.totalTask += 1;
    if (!task.completedDate) result.pendingTask += 1;
    for (const { assigneeId } of people) (result.tasks[reader.nameOf(assigneeId)] ??= []).push(row);
  }
  return result;
}

function dueAge(call: Call): TaskDueAgeRow[] {
  const reader = new TaskReader(call);
  const teamId = call.queryId('teamId');
  const rows = new Map<number, TaskDueAgeRow>();
  for (const task of reader.visible()) {
    if (!task.targetDate || reader.isDone(task) || (teamId && reader.teamOf(task)?.id !== teamId)) continue;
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
    if (!task.clientId) continue;
    const users = clients.get(task.clientId) ?? new Map<number, number>();
    users.set(entry.userId, (users.get(entry.userId) ?? 0) + entry.timeSpent);
    clients.set(task.clientId, users);
  }
  return [...clients].map(([clientId, users]) => ({
    clientName: call.tables.clients.get(clientId)?.name ?? '',
    users: [...users].map(([userId, totalMinutesWorked]) => ({
      userName: reader.nameOf(userId),
      totalMinutesWorked,
    })),
  }));
}

function recentActivity(call: Call): RecentActivityEntry[] {
  const { tables, companyId } = call;
  const last = new Map<number, { createdDate: string; taskId: number; activity: string }>();
  for (const task of new TaskReader(call).visible())
    for (const { userId, createdDate, taskId, activity } of tables.activities.of(task.id))
      if (createdDate > (last.get(userId)?.createdDate ?? ''))
        last.set(userId, { createdDate, taskId, activity });
  return tables.users.of(companyId).map(({ id, fullName, userName, lastLogin }) => ({
    fullName,
    userName,
    lastLogin: lastLogin ? { loggedDate: lastLogin } : null,
    lastActivity: last.get(id) ?? null,
  }));
}

export const reportRoutes: Route[] = [
  get('costAnalysis', costAnalysis),
  get('reports/timesheets', timesheets),
  get('reports/team-efficiency', teamEfficiency),
  get('reports/taskdueage', dueAge),
  get('reports/client-work-summary', clientWork),
  get('reports/recent-activity', recentActivity),
];
