import { signedIn } from '../access/access';
import type {
  PerformerStats,
  ProgressionSection,
  WeeklyMetric,
  WeeklyProgression,
  WeekRange,
} from '@/core/types/weeklyProgression';
import type { Call } from '../http/call';
import { daysBetween, dayOf, isWithin, readDay, today } from '../http/days';
import { get, type Route } from '../http/router';
import type { TaskRow } from '../store/rows';
import { TaskReader } from '../shared/TaskReader';
import { readScopes } from './readScopes';

/** This week from its Monday to today, and the whole week before. */
function readWeeks(): WeekRange {
  const now = new Date();
  const monday = now.getDate() - ((now.getDay() + 6) % 7);
  const at = (day: number) => dayOf(new Date(now.getFullYear(), now.getMonth(), day));
  return {
    thisWeekStart: at(monday),
    asOf: today(),
    lastWeekStart: at(monday - 7),
    lastWeekEnd: at(monday - 1),
  };
}

/** Whether a task belongs to a figure. Open last week: there before Monday and not done by then. */
function isIn(metric: WeeklyMetric, task: TaskRow, weeks: WeekRange): boolean {
  const created = readDay(task.createdDate) ?? '';
  const done = readDay(task.completedDate);
  switch (metric) {
    case 'openlastweek':
      return created < weeks.thisWeekStart && (!done || done >= weeks.thisWeekStart);
    case 'completedlastweek':
      return isWithin(done, weeks.lastWeekStart, weeks.lastWeekEnd);
    case 'newthisweek':
      return created >= weeks.thisWeekStart;
    case 'completedthisweek':
      return isWithin(done, weeks.thisWeekStart, weeks.asOf);
    case 'stillopen':
      return !done;
  }
}

const METRICS: WeeklyMetric[] = [
  'openlastweek',
  'completedlastweek',
  'newthisweek',
  'stillopen',
  'completedthisweek',
];

function count(tasks: TaskRow[], weeks: WeekRange) {
  const [openLastWeek = 0, completedLastWeek = 0, newThisWeek = 0, stillOpen = 0, completedThisWeek = 0] =
    METRICS.map((metric) => tasks.filter((task) => isIn(metric, task, weeks)).length);
  return { openLastWeek, completedLastWeek, newThisWeek, stillOpen, completedThisWeek };
}

/** With `userId` the people are that one alone. */
function section(
  tasks: TaskRow[],
  weeks: WeekRange,
  reader: TaskReader,
  userId?: number,
): ProgressionSection {
  const counts = count(tasks, weeks);
  const work = counts.openLastWeek + counts.newThisWeek;
  const done = tasks.filter((task) => isIn('completedthisweek', task, weeks));
  const isOnTime = (task: TaskRow) =>
    !task.targetDate || (readDay(task.completedDate) ?? '') <= task.targetDate.slice(0, 10);
  const days = done.reduce((sum, task) => sum + daysBetween(task.createdDate, task.completedDate!), 0);
  const byUser = new Map<number, TaskRow[]>();
  for (const task of tasks) {
    for (const { assigneeId } of task.taskAssignees) {
      if (userId && assigneeId !== userId) continue;
      const own = byUser.get(assigneeId);
      if (own) own.push(task);
      else byUser.set(assigneeId, [task]);
    }
  }
  const performers = [...byUser].map(([assigneeId, own]): PerformerStats => {
    const c = count(own, weeks);
    return {
      assigneeId,
      assigneeName: reader.nameOf(assigneeId),
      openLastWeekCount: c.openLastWeek,
      completedLastWeekCount: c.completedLastWeek,
      newThisWeekCount: c.newThisWeek,
      completedCount: c.completedThisWeek,
      stillOpenCount: c.stillOpen,
    };
  });
  return {
    summary: {
      ...counts,
      completionRate: work ? Math.round((counts.completedThisWeek / work) * 1000) / 10 : 0,
    },
    insights: {
      avgDaysToComplete: done.length ? Math.round((days / done.length) * 10) / 10 : 0,
      overdueStillOpen: tasks.filter(
        (t) => !t.completedDate && t.targetDate && t.targetDate.slice(0, 10) < weeks.asOf,
      ).length,
      completedOnTime: done.filter(isOnTime).length,
      completedLate: done.length - done.filter(isOnTime).length,
      topPerformers: performers.sort((a, b) => b.completedCount - a.completedCount).slice(0, 10),
    },
  };
}

function weeklyProgression(call: Call): WeeklyProgression {
  const reader = new TaskReader(call);
  const { assigned, all, teams, teamList, permission, team } = readScopes(call, reader);
  const weeks = readWeeks();
  const tasksOf = (teamId: number) => teams.filter((task) => reader.teamOf(task)?.id === teamId);
  return {
    weekRange: weeks,
    myProgression: section(assigned, weeks, reader, call.user.id),
    teamProgression: teamList.map(({ id }) => ({ teamId: id, ...section(tasksOf(id), weeks, reader) })),
    allProgression: permission === 3 ? section(all, weeks, reader) : null,
    teamBreakdown: teamList.map(({ id, name }) => ({ teamName: name, ...count(tasksOf(id), weeks) })),
    permission,
    team,
  };
}

function tasksBehind(call: Call) {
  const reader = new TaskReader(call);
  const scopes = readScopes(call, reader);
  const metric = METRICS.find((name) => name === call.query('metric')?.toLowerCase());
  if (!metric) return [];
  const teamId = call.queryId('teamId');
  const tasks =
    call.query('scope') === 'all'
      ? scopes.all
      : call.query('scope') === 'team'
        ? scopes.teams
        : scopes.assigned;
  const weeks = readWeeks();
  return tasks
    .filter((task) => isIn(metric, task, weeks) && (!teamId || reader.teamOf(task)?.id === teamId))
    .map((task) => reader.entry(task));
}

export const weeklyProgressionRoutes: Route[] = [
  get('reports/weekly-progression', signedIn, weeklyProgression),
  get('reports/weekly-progression/tasks', signedIn, tasksBehind),
];
