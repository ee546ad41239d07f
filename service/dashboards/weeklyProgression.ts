/*
 * Answers two routes: the figures of this week and the last for each scope, and the list of tasks
 * behind one figure. Both take their tasks from readScopes and sort them with metricsOf, so a
 * count and its list follow the same rule. For the figures, section is run on the caller's tasks,
 * on those of each team and, for rank 3, on all. The weeks are worked out anew for each request.
 */
import { signedIn } from '../access/access';
import type {
  PerformerStats,
  WeeklyMetric,
  WeeklyProgression,
  WeekRange,
} from '@/core/types/weeklyProgression';
import type { Call } from '../http/call';
import { daysBetween, dayOf, isWithin, readDay, today } from '../http/days';
import { get, type Route } from '../http/router';
import type { TaskRow } from '../store/rows';
import { PENDING_REVIEW, TaskReader } from '../shared/TaskReader';
import { readScopes } from './readScopes';

/** This week from its Monday to today, and the whole week before. */
function readWeeks(): WeekRange {
  const now = new Date();
  // getDay gives 0 for Sunday, so the shift makes Monday 0 and Sunday 6: on Sunday the 10th,
  // Monday is 10 - 6 = 4. The result may be 0 or less early in a month, and Date then rolls back
  // into the month before.
  const monday = now.getDate() - ((now.getDay() + 6) % 7);
  const at = (day: number) => dayOf(new Date(now.getFullYear(), now.getMonth(), day));
  return {
    thisWeekStart: at(monday),
    asOf: today(),
    lastWeekStart: at(monday - 7),
    lastWeekEnd: at(monday - 1),
  };
}

/**
 * Also the names that tasksBehind accepts in its query.
 */
const METRICS: WeeklyMetric[] = [
  'openlastweek',
  'completedlastweek',
  'newthisweek',
  'stillopen',
  'completedthisweek',
];

/** The figures to which a task belongs. Open last week: there before Monday and not done by then. */
function metricsOf(task: TaskRow, weeks: WeekRange): WeeklyMetric[] {
  // Without a created date the empty text sorts before any day, so the task counts as there before
  // Monday and never as new.
  const created = readDay(task.createdDate) ?? '';
  const done = readDay(task.completedDate);
  // A task may belong to several: created last Friday and finished this Tuesday, it is in
  // openlastweek and completedthisweek.
  const isIn: Record<WeeklyMetric, boolean> = {
    openlastweek: created < weeks.thisWeekStart && (!done || done >= weeks.thisWeekStart),
    completedlastweek: isWithin(done, weeks.lastWeekStart, weeks.lastWeekEnd),
    newthisweek: created >= weeks.thisWeekStart,
    completedthisweek: isWithin(done, weeks.thisWeekStart, weeks.asOf),
    stillopen: !done,
  };
  return METRICS.filter((metric) => isIn[metric]);
}

/**
 * A function, because section adds to the counts in place; one shared object would mix the sums
 * with those of the people.
 */
const noCounts = () => ({
  openlastweek: 0,
  completedlastweek: 0,
  newthisweek: 0,
  stillopen: 0,
  completedthisweek: 0,
});
type Counts = ReturnType<typeof noCounts>;

const summaryOf = (counts: Counts) => ({
  openLastWeek: counts.openlastweek,
  completedLastWeek: counts.completedlastweek,
  newThisWeek: counts.newthisweek,
  stillOpen: counts.stillopen,
  completedThisWeek: counts.completedthisweek,
});

/** With `userId` the people are that one alone. */
function section(tasks: TaskRow[], weeks: WeekRange, reader: TaskReader, userId?: number) {
  // A task adds once to the sums but once for each assignee to byUser, so the counts of the people
  // may add up to more than the sums.
  const sums = noCounts();
  const byUser = new Map<number, Counts>();
  const done: TaskRow[] = [];
  let overdueStillOpen = 0;
  for (const task of tasks) {
    const metrics = metricsOf(task, weeks);
    for (const metric of metrics) sums[metric] += 1;
    if (metrics.includes('completedthisweek')) done.push(task);
    // As on the other dashboards, work that waits for a reviewer is not late.
    const isLate = !!task.targetDate && task.targetDate.slice(0, 10) < weeks.asOf;
    // Work due today is not late yet, as the target day must lie before asOf.
    if (isLate && !task.completedDate && reader.masterOf(task) !== PENDING_REVIEW) overdueStillOpen += 1;
    for (const { assigneeId } of task.taskAssignees) {
      if (userId && assigneeId !== userId) continue;
      let own = byUser.get(assigneeId);
      // The map and own hold the same object, so the additions below reach the map without setting
      // it again.
      if (!own) byUser.set(assigneeId, (own = noCounts()));
      for (const metric of metrics) own[metric] += 1;
    }
  }
  const counts = summaryOf(sums);
  // A task is either open last week or new this week, never both, so nothing is counted twice.
  // With 6 open, 2 new and 3 completed the rate is 3 / 8, given as 37.5; without work it is 0.
  const work = counts.openLastWeek + counts.newThisWeek;
  const days = done.reduce((sum, task) => sum + daysBetween(task.createdDate, task.completedDate!), 0);
  // On time means finished on the target day or before; a task without a target can't be late.
  const onTime = done.filter(
    ({ completedDate, targetDate }) =>
      !targetDate || (readDay(completedDate) ?? '') <= targetDate.slice(0, 10),
  ).length;
  // Sorted below by what was completed this week. People with equal counts stay in the order in
  // which the tasks first named them.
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
      overdueStillOpen,
      completedOnTime: onTime,
      completedLate: done.length - onTime,
      topPerformers: performers.sort((a, b) => b.completedCount - a.completedCount),
    },
  };
}

function weeklyProgression(call: Call): WeeklyProgression {
  const reader = new TaskReader(call);
  const { assigned, all, teams, teamList, permission, team } = readScopes(call, reader);
  const weeks = readWeeks();
  // Each team starts with an empty list, so one without tasks still appears, with zeros. A task
  // whose team is not among them is passed over.
  const byTeam = new Map<number, TaskRow[]>(teamList.map(({ id }) => [id, []]));
  for (const task of teams) byTeam.get(reader.teamOf(task)?.id ?? 0)?.push(task);
  // Worked out once for each team and used twice below, for teamProgression and for teamBreakdown.
  const sections = new Map(teamList.map(({ id }) => [id, section(byTeam.get(id) ?? [], weeks, reader)]));
  return {
    weekRange: weeks,
    myProgression: section(assigned, weeks, reader, call.user.id),
    teamProgression: [...sections].map(([teamId, figures]) => ({ teamId, ...figures })),
    allProgression: permission === 3 ? section(all, weeks, reader) : null,
    teamBreakdown: teamList.map(({ id, name }) => {
      const { completionRate: _, ...counts } = sections.get(id)!.summary;
      return { teamName: name, ...counts };
    }),
    permission,
    team,
  };
}

function tasksBehind(call: Call) {
  const reader = new TaskReader(call);
  const scopes = readScopes(call, reader);
  // Upper and lower case are the same here. An unknown or absent metric gives an empty list and no
  // error.
  const metric = METRICS.find((name) => name === call.query('metric')?.toLowerCase());
  if (!metric) return [];
  const teamId = call.queryId('teamId');
  // Any other scope, or none, means the caller's own tasks. Below rank 3 scopes.all is empty, so
  // asking for all gives nothing.
  const tasks =
    call.query('scope') === 'all'
      ? scopes.all
      : call.query('scope') === 'team'
        ? scopes.teams
        : scopes.assigned;
  const weeks = readWeeks();
  // The teamId narrows whatever scope was chosen; scope=team without it lists the tasks of all
  // teams that the caller sees.
  return tasks
    .filter(
      (task) => metricsOf(task, weeks).includes(metric) && (!teamId || reader.teamOf(task)?.id === teamId),
    )
    .map((task) => reader.entry(task));
}

export const weeklyProgressionRoutes: Route[] = [
  get('reports/weekly-progression', signedIn, weeklyProgression),
  get('reports/weekly-progression/tasks', signedIn, tasksBehind),
];
