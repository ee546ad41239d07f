/*
 * Computes the dashboards and reports of the signed-in user from tasks, status histories and
 * timesheets. The summary and the task counts start from the same reading step and so from the
 * same lists; the daily summary reads its lists without that step's filter and sorts them by the
 * days asked for. Counts and daily buckets go by the permission number: the team part is sent from
 * 2 upwards, the part for all at 3, and null stands for what is held back. The leaderboard and the
 * badge share one rule for points, but cover different people and spans of time.
 */
import { signedIn, ownRecords } from '../access/access';
import type { Badge, LeaderboardEntry } from '@/core/types/achievements';
import type { DailySummary, DailySummaryBucket, DailySummaryTask } from '@/core/types/dailySummary';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { DashboardTaskCounts, TaskCounts, TaskSummary } from '@/core/types/taskSummary';
import type { Call } from '../http/call';
import { bookedDay, isWithin, readDay, today } from '../http/days';
import { requireFields } from '../http/reply';
import { get, type Route } from '../http/router';
import type { TaskRow } from '../store/rows';
import { DONE, PENDING_REVIEW, TaskReader } from '../shared/TaskReader';
import { readScopes } from './readScopes';

/**
 * The level is the count of thresholds reached: 0 points give level 1, 1200 points level 3, and
 * 6000 or more level 5.
 */
const TIERS = [0, 500, 1000, 3000, 6000];

/** Open work, and what was done this month. */
function readSummary(call: Call) {
  const reader = new TaskReader(call);
  const month = today().slice(0, 7);
  // An open task stays in whatever its age. A finished one needs a completion day in this month,
  // so one without a readable day drops out.
  const isCurrent = (task: TaskRow) =>
    !reader.isDone(task) || !!readDay(task.completedDate)?.startsWith(month);
  return { reader, ...readScopes(call, reader, isCurrent) };
}

function summary(call: Call): TaskSummary {
  const { reader, my, teams, all, review, permission, team } = readSummary(call);
  const { tables } = call;
  // Most tasks stand in several lists, thousands in each: only what is counted and what the sheet shows.
  const entryOf = (task: TaskRow): TaskListEntry => ({
    id: task.id,
    title: task.title,
    clientId: task.clientId,
    clientName: tables.clients.get(task.clientId ?? 0)?.name,
    projectId: task.projectId,
    projectName: tables.projects.get(task.projectId ?? 0)?.name,
    statusId: task.status,
    status: tables.statuses.get(task.status)?.name,
    priorityId: task.priorityId,
    startDate: task.startDate,
    targetDate: task.targetDate,
    teamId: reader.teamOf(task)?.id,
    taskAssignees: task.taskAssignees.map(({ assigneeId }) => ({
      assigneeId,
      assigneeName: reader.nameOf(assigneeId),
    })),
    taskReviewers: task.taskReviewers.map(({ reviewerId }) => ({ reviewerId })),
  });
  // The lists go out here as readScopes made them, without a further check of the permission.
  return {
    myTask: my.map(entryOf),
    teamTask: teams.map(entryOf),
    allTask: all.map(entryOf),
    reviewTask: review.map(entryOf),
    permission,
    team,
  };
}

/** Counts the open tasks of the summary as its readers sort them: what waits for review, and the rest by date. */
function taskCounts(call: Call): DashboardTaskCounts {
  const { reader, my, teams, all, review, permission } = readSummary(call);
  const day = today();
  const isWaiting = (task: TaskRow) => reader.masterOf(task) === PENDING_REVIEW;
  function count(tasks: TaskRow[]): TaskCounts {
    const counts = { overdue: 0, dueToday: 0, remaining: 0, pendingReview: 0 };
    for (const task of tasks) {
      // The lists also hold tasks finished this month, which are not to be counted.
      if (reader.isDone(task)) continue;
      // Days are compared as text. "later" sorts behind any day, since letters come after digits,
      // so a task without a target date ends up in remaining.
      const due = readDay(task.targetDate) ?? 'later';
      // Asked before the dates: an overdue task that waits for review counts as pending review and
      // not as overdue.
      if (isWaiting(task)) counts.pendingReview += 1;
      else if (due < day) counts.overdue += 1;
      else if (due === day) counts.dueToday += 1;
      else counts.remaining += 1;
    }
    return counts;
  }
  const own = count(my);
  // For the user's own figure, tasks to review are added to own tasks that wait. The set counts a
  // task in both lists once, as long as both hold the same row object: 3 waiting and 4 to review
  // with one in common make 6.
  own.pendingReview = new Set([...my.filter(isWaiting), ...review]).size;
  return {
    permission,
    myTask: own,
    teamTask: permission > 1 ? count(teams) : null,
    allTask: permission === 3 ? count(all) : null,
  };
}

function dailySummary(call: Call): DailySummary {
  const reader = new TaskReader(call);
  const { tables } = call;
  // No filter is passed, unlike in readSummary, because the days asked for may lie before this
  // month.
  const { my, teams, all, permission } = readScopes(call, reader);
  const [from, to] = [readDay(call.query('fromDate')), readDay(call.query('toDate'))];
  // Has to come before the buckets are filled, which need both ends of the span.
  requireFields({ from, to }, { from: 'The first day', to: 'The last day' });
  const row = (task: TaskRow, statusChangeDate: string | undefined): DailySummaryTask => ({
    id: task.id,
    title: task.title,
    clientName: tables.clients.get(task.clientId ?? 0)?.name ?? '',
    projectName: tables.projects.get(task.projectId ?? 0)?.name ?? '',
    assigneeNames: reader.assignees(task).map((a) => a.assigneeName ?? ''),
    reviewerNames: reader.reviewers(task).map((r) => r.reviewerName ?? ''),
    completedMinutes: task.completedMinutes,
    completedDate: task.completedDate,
    statusChangeDate,
    targetDate: task.targetDate,
    statusName: tables.statuses.get(task.status)?.name ?? '',
  });
  function bucket(tasks: TaskRow[]): DailySummaryBucket {
    const lists: DailySummaryBucket = { completedTasks: [], startedTasks: [], pendingReviewTasks: [] };
    for (const task of tasks) {
      const master = reader.masterOf(task);
      // A task can be made in the midst of its work.
      const changed = tables.histories.of(task.id).at(-1)?.changedDate ?? task.createdDate;
      // Finished tasks go by their completion day, the others by their last change of status. A
      // task lands in one list at most, and a finished one outside the span in none.
      if (master === DONE) {
        if (isWithin(readDay(task.completedDate), from, to)) lists.completedTasks.push(row(task, changed));
      } else if (isWithin(readDay(changed), from, to)) {
        // Masters other than 2 and PENDING_REVIEW are left out, even when the change falls within
        // the span.
        if (master === 2) lists.startedTasks.push(row(task, changed));
        if (master === PENDING_REVIEW) lists.pendingReviewTasks.push(row(task, changed));
      }
    }
    return lists;
  }
  return {
    myTask: bucket(my),
    teamTask: permission > 1 ? bucket(teams) : null,
    allTask: permission === 3 ? bucket(all) : null,
  };
}

/** Ten points for a finished task, five more when it was in time. */
function pointsFor(task: TaskRow): number {
  const due = readDay(task.targetDate);
  // Finishing on the due day is still in time: due on the 10th, a task finished on the 10th gives
  // 15 points and on the 11th 10. A task without a due day gives 15 as well. An empty completion
  // day would sort before any due day, so both callers ask for a completion date first.
  return !due || (readDay(task.completedDate) ?? '') <= due ? 15 : 10;
}

/** By the points of this year. */
function leaderboard(call: Call): LeaderboardEntry[] {
  const { tables, companyId } = call;
  const reader = new TaskReader(call);
  const year = today().slice(0, 4);
  const sums = new Map<number, number>();
  for (const task of tables.tasks.of(companyId)) {
    if (!reader.isDone(task) || !readDay(task.completedDate)?.startsWith(year)) continue;
    // Points are not divided: a task worth 15 with two assignees gives 15 to each.
    for (const { assigneeId } of task.taskAssignees)
      sums.set(assigneeId, (sums.get(assigneeId) ?? 0) + pointsFor(task));
  }
  // Starts from the users and not from the sums, so people without points are listed with 0. Equal
  // points keep the order of the table.
  return tables.users
    .of(companyId)
    .map(({ id }) => ({ user: reader.nameOf(id), points: sums.get(id) ?? 0 }))
    .sort((a, b) => b.points - a.points);
}

/** With the points of all years. */
function badge(call: Call): Badge {
  const reader = new TaskReader(call);
  // The lookup goes by the assignee alone, so the company is checked in the filter.
  const point = call.tables.tasks
    .naming('taskAssignees.assigneeId', call.user.id)
    .filter((task) => task.companyId === call.companyId && task.completedDate && reader.isDone(task))
    .reduce((sum, task) => sum + pointsFor(task), 0);
  return { point, level: TIERS.filter((from) => point >= from).length };
}

function minutesToday(call: Call): number {
  // The sum starts at 0, which is also the answer when nothing is booked today.
  return call.tables.timesheets
    .naming('userId', call.user.id)
    .filter((entry) => bookedDay(entry) === today())
    .reduce((sum, entry) => sum + entry.timeSpent, 0);
}

/**
 * The two handlers behind ownRecords take the user from the call itself, so no request can name
 * another person.
 */
export const dashboardRoutes: Route[] = [
  get('tasks/summary', signedIn, summary),
  get('dashboard/task-counts', signedIn, taskCounts),
  get('dashboard/daily-summary', signedIn, dailySummary),
  get('reports/employee-leaderboard', signedIn, leaderboard),
  get('reports/my-badges', ownRecords, badge),
  get('reports/me/timesheets/today', ownRecords, minutesToday),
];
