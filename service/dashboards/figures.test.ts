/*
 * Starts the service anew for each test, signs in with sample logins and compares what separate
 * endpoints say about the same tasks. Most expectations come from another answer and not from a
 * fixed number, so the sample may change without breaking them. The first test sets counts against
 * lists for the different ranks. The others change a status, enter tasks or delete a user, and
 * then read the dashboards again.
 */
import { expect, it } from 'vitest';
import type { DailySummary } from '@/core/types/dailySummary';
import type { TaskStatus } from '@/core/types/taskStatus';
import type { DashboardTaskCounts, TaskSummary } from '@/core/types/taskSummary';
import type { WeeklyMetric, WeeklyProgression, WeeklySummary } from '@/core/types/weeklyProgression';
import { sortByDate, sortOwn } from '@/dashboards/earlier/sortByDate';
import { readMasters } from '@/dashboards/shared/taskStages';
import { sampleLogins } from '../sample/sampleLogins';
import { today } from '../http/days';
import { startForTest } from '../startForTest';

/**
 * Pairs the name that the query takes with the field that holds the figure, so that the length of
 * a list can be held against its count.
 */
const metrics: [WeeklyMetric, keyof WeeklySummary][] = [
  ['openlastweek', 'openLastWeek'],
  ['completedlastweek', 'completedLastWeek'],
  ['newthisweek', 'newThisWeek'],
  ['stillopen', 'stillOpen'],
  ['completedthisweek', 'completedThisWeek'],
];

it('gives every rank as many tasks as its figures count', async () => {
  const { ask, signIn } = await startForTest({ tasks: 300 });
  // Gathered so that the end of the test can prove that the logins cover all three ranks. Without
  // that, the expectations for ranks 2 and 3 might never be tried.
  const permissions: number[] = [];
  for (const { userName } of Object.values(sampleLogins)) {
    const { token } = await signIn(userName);
    const read = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;

    const summary = await read<TaskSummary>('tasks/summary');
    const counts = await read<DashboardTaskCounts>('dashboard/task-counts');
    const masterOf = readMasters(await read<TaskStatus[]>('Filter/TaskStatus'));
    // Turns named lists into named lengths: { overdue: [a, b] } becomes { overdue: 2 }, which
    // compares in one go with the counts of the service.
    const lengths = (lists: object) =>
      Object.fromEntries(Object.entries(lists).map(([name, tasks]) => [name, tasks.length]));
    const { permission } = counts;
    permissions.push(permission);
    expect(summary.permission).toBe(permission);
    expect(counts.myTask).toEqual(lengths(sortOwn(summary, masterOf)));
    // A rank that may not see these tasks must get null. An object full of zeros would fail here.
    expect(counts.teamTask).toEqual(permission > 1 ? lengths(sortByDate(summary.teamTask, masterOf)) : null);
    expect(counts.allTask).toEqual(permission > 2 ? lengths(sortByDate(summary.allTask, masterOf)) : null);

    const week = await read<WeeklyProgression>('Reports/weekly-progression');
    // Below rank 3 both sides are undefined, because allProgression and allTask are null, and the
    // line holds for them too.
    expect(week.allProgression?.insights?.overdueStillOpen).toBe(counts.allTask?.overdue);
    // Spreading a null allProgression adds nothing, so that scope stays in the list without a
    // summary. Its figures then count as 0, and the endpoint has to answer with empty lists.
    const scopes = [
      { query: 'scope=my', ...week.myProgression },
      { query: 'scope=all', ...week.allProgression },
      ...week.teamProgression.map((team) => ({ query: `scope=team&teamId=${team.teamId}`, ...team })),
    ];
    for (const { query, summary: figures } of scopes) {
      for (const [metric, name] of metrics) {
        const behind = await read<unknown[]>(`Reports/weekly-progression/tasks?${query}&metric=${metric}`);
        // Login, query and metric are compared along with the number only so that a failure tells
        // which of the many rounds it was.
        expect([userName, query, metric, behind.length]).toEqual([
          userName,
          query,
          metric,
          figures?.[name] ?? 0,
        ]);
      }
    }

    // The range is wide enough to make the dates irrelevant: what counts is which parts are null.
    const day = await read<DailySummary>('dashboard/daily-summary?fromDate=2000-01-01&toDate=2100-01-01');
    expect([day.teamTask !== null, day.allTask !== null]).toEqual([permission > 1, permission > 2]);
  }
  // Compared as sets, since several logins may share a rank.
  expect(new Set(permissions)).toEqual(new Set([1, 2, 3]));
});

it('counts the tasks of a status as finished everywhere once it stands for that, and as open again', async () => {
  const { ask, signIn } = await startForTest({ tasks: 100 });
  const { token } = await signIn();
  const read = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;
  const statuses = await read<TaskStatus[]>('TaskStatus');
  const waiting = statuses.find(({ name }) => name === 'Waiting for Client')!;
  // Reads the number of open tasks in two ways: as the sum of the groups in allTask, and as
  // stillOpen of the week. They agree as long as the groups neither share a task nor leave one
  // out.
  const openTasks = async () => {
    const { allTask } = await read<DashboardTaskCounts>('dashboard/task-counts');
    const week = await read<WeeklyProgression>('Reports/weekly-progression');
    return [
      Object.values(allTask!).reduce((sum, count) => sum + count, 0),
      week.allProgression?.summary?.stillOpen,
    ];
  };
  const before = await openTasks();
  // The second round puts the status back to its own masterId, so the counts must return to what
  // they were before.
  for (const masterId of [3, waiting.masterId]) {
    await ask('PUT', 'TaskStatus', { ...waiting, masterId }, token);
    const [open, stillOpen] = await openTasks();
    expect(stillOpen).toBe(open);
    // With 3 the number must really fall, so the sample needs at least one task in this status.
    // With the old masterId it must not be lower.
    expect(open! < before[0]!).toBe(masterId === 3);
  }
  expect(await openTasks()).toEqual(before);
});

it('breaks the work of a week down to everybody who has some', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { body: users } = await ask<{ id: number }[]>('GET', 'company/users', undefined, token);
  const ids = users.map(({ id }) => id);
  // One task is given to all users at once, so each has some work in this week.
  const taskAssignees = ids.map((assigneeId) => ({ assigneeId }));
  await ask('POST', 'tasks', { title: 'Stock count', taskAssignees }, token);
  const { body: week } = await ask<WeeklyProgression>('GET', 'Reports/weekly-progression', undefined, token);
  const listed = week.allProgression?.insights?.topPerformers?.map(({ assigneeId }) => assigneeId);
  // Order and further people don't matter, only that nobody is absent.
  expect(listed).toEqual(expect.arrayContaining(ids));
});

it('leaves a team what a member who has left had finished', async () => {
  const { ask, signIn } = await startForTest({ tasks: 300 });
  const { token } = await signIn();
  const read = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;
  // Takes just the finished counts of each team, since open work may change when a member leaves.
  const finished = async () =>
    (await read<WeeklyProgression>('Reports/weekly-progression')).teamBreakdown?.map(
      ({ completedLastWeek, completedThisWeek }) => [completedLastWeek, completedThisWeek],
    );
  const membersOf = async () => {
    const teams = await read<{ id: number }[]>('teams');
    const lists = await Promise.all(teams.map(({ id }) => read<{ userId: number }[]>(`teams/member/${id}`)));
    return lists.flat().map(({ userId }) => userId);
  };
  const before = await finished();
  const users = await read<{ id: number; userName: string }[]>('user');
  const { id } = users.find(({ userName }) => userName === sampleLogins.user.userName)!;
  // Makes sure that the user was in a team at all. Otherwise the last expectation would hold
  // without the deletion.
  expect(await membersOf()).toContain(id);
  await ask('DELETE', `user?id=${id}`, undefined, token);
  expect(await finished()).toEqual(before);
  expect(await membersOf()).not.toContain(id);
});

it('lists among the work of the day what was begun or finished as it was entered', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const names = ['In Progress', 'Pending Review', 'Completed'];
  const statuses = (await ask<TaskStatus[]>('GET', 'TaskStatus', undefined, token)).body;
  for (const title of names) {
    const status = statuses.find(({ name }) => name === title)!.id;
    // The status is given on entry and never changed afterwards, so the lists can't depend on a
    // later update.
    await ask('POST', 'tasks', { title, status }, token);
  }
  const path = `dashboard/daily-summary?fromDate=${today()}&toDate=${today()}`;
  const { allTask } = (await ask<DailySummary>('GET', path, undefined, token)).body;
  const { startedTasks, pendingReviewTasks, completedTasks } = allTask!;
  // In the same order as the names above, because each list is checked for the title at its own
  // place.
  const lists = [startedTasks, pendingReviewTasks, completedTasks];
  lists.forEach((list, place) => expect(list.map(({ title }) => title)).toContain(names[place]));
});
