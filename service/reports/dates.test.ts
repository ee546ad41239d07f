// @vitest-environment node
import { afterEach, expect, it, vi } from 'vitest';
import type { Badge, LeaderboardEntry } from '@/core/types/achievements';
import type { ActivityLiveRow, ActivitySummary } from '@/core/types/activityReport';
import type { Attendance } from '@/core/types/attendance';
import { LeaveStatus, type LeaveRequest, type TeamLeaveMember } from '@/core/types/leave';
import type { TaskDueAgeRow, TeamEfficiencyResult } from '@/core/types/report';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';
import type { TaskSummary } from '@/core/types/taskSummary';
import { readMasters } from '@/dashboards/shared/taskStages';
import { deadlines } from '../dashboards/statutoryDeadlines';
import { dayOf, readDay, today } from '../http/days';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

/**
 * Only Date is faked, so code that waits on a timer still finishes.
 */
const at = (now: string) => vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) });
// Without this the next test would start at the moved clock.
afterEach(() => vi.useRealTimers());

async function start(userName: string, tasks?: number) {
  // 1e6 seconds are about 11.6 days, more than the four days by which one test moves the clock
  // after signing in.
  const { ask, signIn } = await startForTest({ tasks, switches: true, accessSeconds: 1e6 });
  const { token, userId } = await signIn(userName);
  // Sends the signed-in user's token along; the bare ask sends one only when it is passed.
  const call = async <T>(method: string, path: string, body?: unknown) =>
    (await ask<T>(method, path, body, token)).body;
  return { ask, call, userId, read: <T>(path: string) => call<T>('GET', path) };
}

it('ends yesterday with yesterday, and gives seven days to the last seven', async () => {
  const { read } = await start(sampleLogins.admin.userName, 600);
  const daysAgo = (days: number) => {
    const now = new Date();
    // Local midnight of that day. Date carries a day below 1 into the month before, and
    // daysAgo(-1) is tomorrow.
    return new Date(now.getFullYear(), now.getMonth(), now.getDate() - days);
  };
  const days = async (query: string) =>
    [
      ...new Set(
        (await read<TaskListEntry[]>(`Tasks/completed?${query}`)).map((t) => readDay(t.completedDate)!),
      ),
    ].sort();
  // The range ends one millisecond before tomorrow, so it covers today in full.
  const [from, to] = [daysAgo(20), new Date(daysAgo(-1).getTime() - 1)];
  const all = await days(`fromDate=${from.toISOString()}&toDate=${to.toISOString()}`);
  // Both ends are included, counted in days back from today.
  const between = (first: number, last: number) =>
    all.filter((day) => day >= dayOf(daysAgo(first)) && day <= dayOf(daysAgo(last)));
  // With seven days or fewer, the check of the last seven couldn't show that older ones are left
  // out.
  expect(all.length).toBeGreaterThan(7);
  expect(await days('days=0')).toEqual(between(0, 0));
  // One day means yesterday alone, without today, whereas seven days below are today and the six
  // before it.
  expect(await days('days=1')).toEqual(between(1, 1));
  expect(await days('days=7')).toEqual(between(6, 0));
});

it.each([
  ['a supervisor', 'supervisor', 'teamTask'],
  ['everybody else', 'user', 'myTask'],
] as const)(
  'lists to %s the overdue tasks that the figures beside them count',
  async (_who, login, scope) => {
    const { read } = await start(sampleLogins[login].userName, 300);
    const { [scope]: counted } = await read<TaskSummary>('tasks/summary');
    const masterOf = readMasters(await read<TaskStatus[]>('Filter/TaskStatus'));
    // The report counts people, not tasks: a due task with two assignees adds two, and one without
    // assignees adds none. Tasks due today belong here too, as the report has a column for them.
    const people = counted
      .filter(
        (task) =>
          task.targetDate && task.targetDate.slice(0, 10) <= today() && ![3, 4].includes(masterOf(task) ?? 0),
      )
      .flatMap(({ taskAssignees }) => taskAssignees ?? []);
    const sum = (rows: TaskDueAgeRow[]) =>
      rows.reduce(
        (total, row) =>
          total +
          row.tasksDueToday +
          row.tasks1To5DaysOverdue +
          row.tasks5To10DaysOverdue +
          row.tasksMoreThan10DaysOverdue,
        0,
      );
    const own = sum(await read('Reports/taskdueage?CompanyId=1'));
    expect(own).toBe(people.length);
    // Shows that the report without a scope really is narrowed to the caller's part.
    expect(own).toBeLessThan(sum(await read('Reports/taskdueage?CompanyId=1&scope=all')));
  },
);

it('begins the points of the year anew, and keeps all of them for the badge', async () => {
  const { ask, signIn } = await startForTest({ tasks: 300 });
  const points = async () => {
    // Signs in at each call, because the second one runs with the clock at the end of next year.
    const { token } = await signIn(sampleLogins.user.userName);
    const read = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;
    const board = await read<LeaderboardEntry[]>('Reports/employee-leaderboard');
    const { point } = await read<Badge>('Reports/my-badges');
    return { ofAll: board.reduce((sum, entry) => sum + entry.points, 0), point };
  };
  const { point } = await points();
  // With a total of 0, the later check that the badge keeps its points would prove nothing.
  expect(point).toBeGreaterThan(0);
  // By then the sample's finished work belongs to an earlier year, so the leaderboard is empty
  // while the badge still counts it.
  at(`${new Date().getFullYear() + 1}-12-31T06:00:00Z`);
  expect(await points()).toEqual({ ofAll: 0, point });
});

it('keeps a year of deadlines, and knows what is different in spring', () => {
  // Months count from 0, so this is 24 December 2026.
  const list = deadlines(new Date(2026, 11, 24));
  const due = (day: string) => list.filter(({ dueDate }) => dueDate?.startsWith(day));
  expect(due('2026-11').map(({ urgency }) => urgency)).toEqual(Array(6).fill('overdue'));
  expect(due('2025-12')).not.toEqual([]);
  // The TDS payment for March is due on 30 April, not on the 7th of the following month.
  expect(due('2026-04-07')).toEqual([]);
  expect(due('2026-04-30')).toMatchObject([{ title: 'TDS payment', periodTag: 'March 2026' }]);
  const quarters = list
    .filter(({ formNumber }) => formNumber === '24Q')
    .map(({ dueDate, periodStart, periodEnd }) => [dueDate?.slice(0, 10), periodStart, periodEnd]);
  // The quarter from January to March has two months until its due date, 31 May; the others have
  // one.
  expect(quarters.slice(0, 4)).toEqual([
    ['2026-01-31', '2025-10-01', '2025-12-31'],
    ['2026-05-31', '2026-01-01', '2026-03-31'],
    ['2026-07-31', '2026-04-01', '2026-06-30'],
    ['2026-10-31', '2026-07-01', '2026-09-30'],
  ]);
});

it('gives each year its own days of a leave over New Year, and each half of a day to one leave', async () => {
  const { call, read, userId: admin } = await start(sampleLogins.admin.userName);
  const userId = (await read<{ id: number }[]>('company/users')).find(({ id }) => id !== admin)!.id;
  const ask = async (fromDate: string, toDate: string, numberOfDays: number, half = {}) => {
    const request = { userId, leaveTypeId: 0, fromDate, toDate, numberOfDays, ...half };
    return call<{ success: boolean; model: LeaveRequest }>('POST', 'LeaveRequests', request);
  };
  const taken = async (year: number) =>
    (await read<TeamLeaveMember[]>(`LeaveRequests/team?year=${year}`)).find((row) => row.userId === userId)!
      .taken;
  // The last day counts as a half: 30 and 31 December make 2 days for 2031, and 1 January with the
  // morning of the 2nd makes 1.5 for 2032.
  const { model } = await ask('2031-12-30', '2032-01-02', 3.5, { isEndFirstHalf: true });
  await call('PATCH', 'LeaveRequests', { id: model.id, status: LeaveStatus.Approved });
  expect([await taken(2031), await taken(2032)]).toEqual([2, 1.5]);

  const [first, second] = [{ isEndFirstHalf: true }, { isStartSecondHalf: true }];
  // The approved leave already holds the first half of 2 January. The second half is still free,
  // so the next request passes and then blocks the last one, although the test hasn't approved it.
  expect((await ask('2032-01-02', '2032-01-02', 0.5, first)).success).toBe(false);
  expect((await ask('2032-01-02', '2032-01-03', 1.5, second)).success).toBe(true);
  expect((await ask('2032-01-02', '2032-01-02', 0.5, second)).success).toBe(false);
});

it('shows who has worked on a task since the morning as working', async () => {
  const { ask, call, read, userId } = await start(sampleLogins.admin.userName);
  // While the switch is off, needTracking refuses the activity reports.
  await ask('POST', '__switches', { flags: { ActivityTracking: true } });
  // On a day of which the sample tells nothing.
  const now = Date.now() + 4 * 86_400_000;
  at(new Date(now).toISOString());
  // Moves the moment by 5.5 hours before printing it, so the text shows India's clock and its
  // offset names the same moment.
  const minutesAgo = (count: number) =>
    `${new Date(now - count * 60_000 + 5.5 * 3_600_000).toISOString().slice(0, 19)}+05:30`;
  const events = [
    { type: 'Login', occurredAt: minutesAgo(640) },
    { type: 'TaskStarted', taskId: 101, occurredAt: minutesAgo(639) },
    ...Array.from({ length: 638 }, (_, i) => ({ type: 'Heartbeat', occurredAt: minutesAgo(637 - i) })),
  ];
  // The second batch holds nothing but heartbeats, so the task has to be known from the first
  // batch of the same session.
  for (const batch of [events.slice(0, 400), events.slice(400)])
    await call('POST', 'activity-tracking/events', { sessionId: 's', events: batch });
  // Another computer of theirs.
  const locked = [
    { type: 'Login', occurredAt: minutesAgo(300) },
    { type: 'ScreenLocked', occurredAt: minutesAgo(0) },
  ];
  await call('POST', 'activity-tracking/events', { sessionId: 'other', events: locked });
  const rows = await read<ActivityLiveRow[]>('activity-reports/live');
  // The other computer gave its last sign just now, but Working ranks before Locked.
  expect(rows.find((row) => row.userId === userId)).toMatchObject({ state: 'Working', taskId: 101 });
});

it('counts the work of a computer that stays on over the weekend, and not its nights', async () => {
  // The sample is made at this clock, a Monday, so its own activity ends before the Friday under
  // test.
  at('2027-01-11T12:00:00+05:30');
  const { ask, call, read, userId } = await start(sampleLogins.admin.userName);
  await ask('POST', '__switches', { flags: { ActivityTracking: true } });
  const [friday, sunday, monday] = ['2027-01-15', '2027-01-17', '2027-01-18'] as const;
  const events = [
    [friday, '16:00', 'Login'],
    [friday, '16:30', 'TaskStarted'],
    [friday, '18:00', 'ScreenLocked'],
    [sunday, '12:00', 'Heartbeat'],
    [monday, '09:00', 'ScreenUnlocked'],
    [monday, '12:00', 'Logout'],
  ].map(([day, clock, type]) => ({ type, taskId: 101, occurredAt: `${day}T${clock}:00+05:30` }));
  await call('POST', 'activity-tracking/events', { sessionId: 's', events });
  const summary = async (from: string, to: string) =>
    (await read<ActivitySummary>(`activity-reports/summary?from=${from}&to=${to}`)).users.find(
      (user) => user.userId === userId,
    );
  // Sunday's lone heartbeat leaves locked time at most, and stretchesOf drops a day without any
  // time at the computer.
  expect(await summary(sunday, sunday)).toBeUndefined();
  expect(await summary(monday, monday)).toMatchObject({ minutes: { online: 180, working: 180 } });
  // Friday gives 120 minutes online, 90 of them worked, and Monday 180 of both. The averages are
  // those of 16:00 and 09:00, and of 18:00 and 12:00.
  expect(await summary(friday, monday)).toMatchObject({
    daysActive: 2,
    minutes: { online: 300, working: 270 },
    avgFirstActivity: '12:30',
    avgLastActivity: '15:00',
  });
});

it('checks out the evening of who signs out after midnight, and no forgotten day', async () => {
  at('2026-03-05T12:00:00Z');
  const { call, read, userId } = await start(sampleLogins.user.userName);
  const checkIn = (checkInTime: string) => call('POST', 'Attendance', { userId, checkInTime });
  // In India this is 09:00 on 4 March, the forgotten day; the next check-in is at 18:30 on the
  // 5th.
  await checkIn('2026-03-04T03:30:00.000Z');
  await checkIn('2026-03-05T13:00:00.000Z');
  // Half past midnight in India.
  vi.setSystemTime(new Date('2026-03-05T19:00:00Z'));
  await call('PATCH', 'Attendance/checkout-on-logout', {});
  // A repeated sign-out must neither move the time already set nor go on to close the forgotten
  // day.
  await call('PATCH', 'Attendance/checkout-on-logout', {});
  const rows = await read<Attendance[]>(`Attendance?userId=${userId}&fromDate=3/4/2026&toDate=3/6/2026`);
  expect(rows.map(({ checkOutTime }) => checkOutTime)).toEqual([null, '2026-03-05T19:00:00.000Z']);
});

it.each([
  ['2027-01-01T02:00', false],
  ['2026-12-31T23:30', true],
])('counts a task due on 31 December and finished at %s in time: %s', async (now, isInTime) => {
  // A time without an offset is read in the machine's zone. In India 02:00 on 1 January is still
  // 31 December in UTC, so the local day has to decide.
  at(now);
  const { call, read, userId } = await start(sampleLogins.admin.userName);
  const done = (await read<TaskStatus[]>('Filter/TaskStatus')).find(({ masterId }) => masterId === 3)!.id;
  const points = async () => (await read<Badge>('reports/my-badges')).point;
  const before = await points();
  const { model } = await call<{ model: { id: number } }>('POST', 'tasks', {
    title: 'Audit',
    targetDate: '2026-12-31',
    taskAssignees: [{ assigneeId: userId }],
  });
  await call('PATCH', 'tasks', { id: model.id, status: done });
  // Comparing with the points from before leaves out what the sample already earned; finishing in
  // time brings 5 more than finishing late.
  expect((await points()) - before).toBe(isInTime ? 15 : 10);
  const { tasks } = await read<TeamEfficiencyResult>('Reports/team-efficiency');
  const row = Object.values(tasks)
    .flat()
    .find(({ id }) => id === model.id);
  expect(row?.isCompletedOnTime).toBe(isInTime);
});
