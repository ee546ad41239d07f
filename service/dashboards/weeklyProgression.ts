import { addDays } from '@/core/format/calendarUnits';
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

const noCounts = () => ({
  openlastweek: 0,
  completedlastweek: 0,
  newthisweek: 0,
  stillopen: 0,
  completedthisweek: 0,
});
type Counts = ReturnType<typeof noCounts>;

/** Gives the figures to which a task belongs, found once for all sections; most tasks are older than both weeks. */
function makeSorter(weeks: WeekRange) {
  const known = new Map<TaskRow, readonly WeeklyMetric[]>();
  const none: readonly WeeklyMetric[] = [];
  // A day early: the text may name the day in another zone.
  const earliest = addDays(weeks.lastWeekStart, -1);
  return (task: TaskRow) => {
    if (task.completedDate && task.completedDate < earliest && task.createdDate < earliest) return none;
    let metrics = known.get(task);
    if (!metrics) known.set(task, (metrics = METRICS.filter((metric) => isIn(metric, task, weeks))));
    return metrics;
  };
}
type Sorter = ReturnType<typeof makeSorter>;

function count(tasks: TaskRow[], metricsOf: Sorter): Counts {
  const counts = noCounts();
  for (const task of tasks) for (const metric of metricsOf(task)) counts[metric] += 1;
  return counts;
}

const summaryOf = (counts: Counts) => ({
  openLastWeek: counts.openlastweek,
  completedLastWeek: counts.completedlastweek,
  newThisWeek: counts.newthisweek,
  stillOpen: counts.stillopen,
  completedThisWeek: counts.completedthisweek,
});

/** With `userId` the people are that one alone. */
function section(
  tasks: TaskRow[],
  weeks: WeekRange,
  metricsOf: Sorter,
  reader: TaskReader,
  userId?: number,
): ProgressionSection {
  const counts = summaryOf(count(tasks, metricsOf));
  const work = counts.openLastWeek + counts.newThisWeek;
  const done = tasks.filter((task) => metricsOf(task).includes('completedthisweek'));
  const isOnTime = (task: TaskRow) =>
    !task.targetDate || (readDay(task.completedDate) ?? '') <= task.targetDate.slice(0, 10);
  const days = done.reduce((sum, task) => sum + daysBetween(task.createdDate, task.completedDate!), 0);
  const byUser = new Map<number, Counts>();
  for (const task of tasks) {
    const metrics = metricsOf(task);
    for (const { assigneeId } of task.taskAssignees) {
      if (userId && assigneeId !== userId) continue;
      let own = byUser.get(assigneeId);
      if (!own) byUser.set(assigneeId, (own = noCounts()));
      for (const metric of metrics) own[metric] += 1;
    }
  }
  const performers = [...byUser].map(([assigneeId, own]): PerformerStats => ({
    assigneeId,
    assigneeName: reader.nameOf(assigneeId),
    openLastWeekCount: own.openlastweek,
    completedLastWeekCount: own.completedlastweek,
    newThisWeekCount: own.newthisweek,
    completedCount: own.completedthisweek,
    stillOpenCount: own.stillopen,
  }));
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
  const metricsOf = makeSorter(weeks);
  const byTeam = new Map<number, TaskRow[]>(teamList.map(({ id }) => [id, []]));
  for (const task of teams) byTeam.get(reader.teamOf(task)?.id ?? 0)?.push(task);
  const tasksOf = (teamId: number) => byTeam.get(teamId) ?? [];
  return {
    weekRange: weeks,
    myProgression: section(assigned, weeks, metricsOf, reader, call.user.id),
    teamProgression: teamList.map(({ id }) => ({
      teamId: id,
      ...section(tasksOf(id), weeks, metricsOf, reader),
    })),
    allProgression: permission === 3 ? section(all, weeks, metricsOf, reader) : null,
    teamBreakdown: teamList.map(({ id, name }) => ({
      teamName: name,
      ...summaryOf(count(tasksOf(id), metricsOf)),
    })),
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
