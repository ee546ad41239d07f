// @vitest-environment node
import type {
  CostAnalysisResult,
  ClientWorkSummaryRow,
  TeamEfficiencyResult,
  TimesheetReportRow,
} from '@/core/types/report';
import type { CompanyUser } from '@/core/types/companyUser';
import type { ClientRevenue } from '@/core/types/clientDashboard';
import type { TaskFee, TaskFeeReportRow } from '@/core/types/taskFee';
import { afterEach, expect, it, vi } from 'vitest';
import { sumMoney } from '@/core/money/paise';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

const sum = (list: readonly number[]) => list.reduce((total, one) => total + one, 0);

// Puts the real clock back even after a failed expectation, so that a set date does not reach the
// next test.
afterEach(() => vi.useRealTimers());

it('gives a client the same hours, cost and fees in every report of a period', async () => {
  // On the first of a month nobody has worked in it yet.
  const now = new Date();
  // The 20th exists in every month, so this cannot spill over into the next one.
  now.setDate(20);
  // Only Date is replaced; timers stay real, so that awaited requests can finish. It comes before
  // the start because the sample counts its dates from the clock.
  vi.useFakeTimers({ toFake: ['Date'], now });
  const { ask, signIn } = await startForTest({ tasks: 300 });
  const { token } = await signIn();
  const read = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;
  // Day 0 of the next month is the last day of this one, whatever its length: for April it gives
  // the 30th.
  const [first, last] = [
    new Date(now.getFullYear(), now.getMonth(), 1),
    new Date(now.getFullYear(), now.getMonth() + 1, 0, 23, 59, 59, 999),
  ];
  const american = (day: Date) => `${day.getMonth() + 1}/${day.getDate()}/${day.getFullYear()}`;
  const days = `startDate=${american(first)}&endDate=${american(last)}`;
  // The work summary and the fees are asked with ISO moments, the other reports with plain days,
  // so both ways of writing a period must mean the same one.
  const moments = [first.toISOString(), last.toISOString()] as const;

  const clients = await read<{ id: number; name: string }[]>('clients');
  const work = await read<ClientWorkSummaryRow[]>(
    `Reports/client-work-summary?startdate=${moments[0]}&enddate=${moments[1]}`,
  );
  // The summary names its clients without an id. A name that two clients share cannot be matched
  // to one of them, so such clients are left out.
  const names = clients.map(({ name }) => name);
  const busy = clients.filter(
    ({ name }) =>
      names.indexOf(name) === names.lastIndexOf(name) && work.some((row) => row.clientName === name),
  );
  // With no busy client the loop below would check nothing and still pass.
  expect(busy.length).toBeGreaterThan(5);
  // The date of a fee can be emptied.
  const { id: taskId } = (await read<{ id: number }[]>(`clientDashboard/${busy[0]!.id}/tasks`))[0]!;
  // The fee goes to a task of the first busy client, which the loop visits, so the fee report and
  // the dashboard must treat a fee without a date alike.
  const added = await ask<{ model: TaskFee }>('POST', 'TaskFee', { taskId, feesAmount: 777.77 }, token);
  await ask('PUT', 'TaskFee', { ...added.body.model, paymentDate: '' }, token);

  for (const { id, name } of busy) {
    const worked = work.find((row) => row.clientName === name)!;
    const minutes = sum(worked.users.map((user) => user.totalMinutesWorked));
    const entries = await read<TimesheetReportRow[]>(`Reports/timesheets?ClientId=${id}&${days}`);
    const efficiency = await read<TeamEfficiencyResult>(`Reports/team-efficiency?ClientId=${id}&${days}`);
    const byTask = await read<CostAnalysisResult>(`CostAnalysis?ClientId=${id}&${days}`);
    const byEntry = await read<CostAnalysisResult>(`CostAnalysis?ClientId=${id}&${days}&isTimeSheet=true`);
    // A task with two people stands under both, each row with that person's own minutes, so the
    // flat list still adds up to the whole.
    const rows = Object.values(efficiency.tasks).flat();
    // Five ways of counting must each give the minutes of the work summary. The client's name is
    // the message that a failure shows.
    expect(
      [
        sum(entries.map((entry) => entry.timeSpent)),
        efficiency.totalMinutes,
        sum(rows.map((row) => row.completedMinutes)),
        byTask.totalMinutes,
        byEntry.totalMinutes,
      ],
      name,
    ).toEqual(Array(5).fill(minutes));
    // Costs are rounded for each row, and the two forms have different numbers of rows, so their
    // sums may differ by some paise. Precision 0 allows less than half a rupee.
    expect(byEntry.totalCost).toBeCloseTo(byTask.totalCost, 0);

    const fees = await read<TaskFeeReportRow[]>(
      `TaskFee?fromDate=${moments[0]}&toDate=${moments[1]}&clientId=${id}`,
    );
    const charged = sumMoney(fees.map((fee) => fee.feesAmount));
    const { month } = await read<ClientRevenue>(`clientDashboard/${id}/revenue`);
    expect(month.billed, name).toBe(charged);
    // A task that was charged must be listed in both forms, even when nobody booked time on it.
    for (const { tasks } of [byTask, byEntry])
      expect(fees.every((fee) => tasks.some((task) => task.id === fee.taskId))).toBe(true);
  }
});

it("shows recorded days to whom they belong and to the person's managers", async () => {
  const { ask, signIn } = await startForTest({ switches: true });
  const { token } = await signIn(sampleLogins.user.userName);
  const read = (path: string) => ask('GET', path, undefined, token);
  // The plain user reads their own days, but is refused the summary.
  expect((await read('activity-tracking/me/daily')).status).toBe(200);
  expect((await read('activity-reports/summary')).status).toBe(403);
  // After the switch, the same request that succeeded above must be refused, with a code that
  // tells this case from a missing permission.
  await ask('POST', '__switches', { activityDisabled: true });
  const refused = await read('activity-tracking/me/daily');
  expect([refused.status, refused.body.code]).toEqual([403, 'activity_tracking_disabled']);
});

it('counts booked time on the day for which it was booked, also west of Greenwich', async () => {
  const zone = process.env.TZ;
  // Midnight UTC on 1 May is 20:00 on 30 April in New York. A service that read the local day
  // would count the entry in April, and both expectations below would fail.
  process.env.TZ = 'America/New_York';
  try {
    const { ask, signIn } = await startForTest();
    const { token, userId } = await signIn();
    const entry = { taskId: 101, userId, timeSpent: 25, description: 'First of May' };
    await ask('POST', 'tasks/timesheets', { ...entry, startDateTime: '2026-05-01T00:00:00.000Z' }, token);
    const of = async (period: string) =>
      (await ask<TimesheetReportRow[]>('GET', `Reports/timesheets?${period}`, undefined, token)).body;
    const isEntry = expect.objectContaining({ description: 'First of May' });
    expect(await of('startDate=5/1/2026&endDate=5/31/2026')).toContainEqual(isEntry);
    expect(await of('startDate=4/1/2026&endDate=4/30/2026')).not.toContainEqual(isEntry);
  } finally {
    process.env.TZ = zone;
  }
});

it('reckons an hour by what its person earns, and by the usual cost when that is unknown', async () => {
  const { ask, signIn } = await startForTest();
  const { token, userId } = await signIn();
  // The exact sums below hold only if no other time lies in May 2031, so the date is far from
  // those of the sample.
  const entry = { taskId: 101, timeSpent: 90, startDateTime: '2031-05-02T00:00:00.000Z' };
  await ask('POST', 'tasks/timesheets', entry, token);
  const costWith = async (monthlyCTC: number) => {
    await ask('POST', 'EmployeeSettings', { userId, totalHoursPerWeek: 40, monthlyCTC }, token);
    const path = 'CostAnalysis?startDate=5/1/2031&endDate=5/31/2031&isTimeSheet=true';
    return (await ask<CostAnalysisResult>('GET', path, undefined, token)).body.totalCost;
  };
  // 52,000 a month for 40 hours a week is 52,000 / (40 × 52 / 12) = 300 an hour, so 90 minutes
  // cost 450. Without pay the usual 450 an hour counts, which makes 675. The calls run in order,
  // the second replacing the pay that the first one set.
  expect([await costWith(52_000), await costWith(0)]).toEqual([450, 675]);
});

it('names nobody else over costs that are not theirs, and leaves no counted task out of the panels', async () => {
  const { ask, signIn } = await startForTest();
  const { token, userId } = await signIn(sampleLogins.user.userName);
  const admin = (await signIn()).token;
  const read = async <T>(path: string, who = admin) => (await ask<T>('GET', path, undefined, who)).body;
  const costsOf = async (id: number) =>
    (await read<CostAnalysisResult>(`CostAnalysis?assignedTo=${id}`, token)).totalTask;
  expect(await costsOf(userId)).toBeGreaterThan(0);
  // Asking for somebody else gives an empty result, not the caller's own costs under that person's
  // id.
  expect(await costsOf(userId + 1)).toBe(0);

  const { tasks, totalTask } = await read<TeamEfficiencyResult>('Reports/team-efficiency');
  // A task with several people stands in several groups, so its id is counted once before it is
  // compared with the total.
  expect(new Set(Object.values(tasks).flatMap((rows) => rows.map(({ id }) => id))).size).toBe(totalTask);

  // A person has as many tasks when chosen as among all, also where only somebody else has booked time.
  const booked = Object.values(tasks)
    .flat()
    .slice(0, 30)
    .map(({ id }) => ({ taskId: id, timeSpent: 30, startDateTime: '2031-05-02T00:00:00.000Z' }));
  // Sent with the plain user's token, so tasks of other people get time that is not their own.
  // These are the ones a report for a chosen person could lose.
  await ask('POST', 'tasks/timesheets/bulk', booked, token);
  const period = 'startDate=5/1/2031&endDate=5/31/2031';
  const all = (await read<TeamEfficiencyResult>(`Reports/team-efficiency?${period}`)).tasks;
  for (const { id, fullName, userName } of await read<CompanyUser[]>('Company/Users')) {
    const name = fullName || userName;
    const chosen = await read<TeamEfficiencyResult>(`Reports/team-efficiency?${period}&assignedTo=${id}`);
    // Somebody without tasks in the period has no group at all: the length is then undefined on
    // both sides, while the total must be 0.
    expect([chosen.tasks[name]?.length, chosen.totalTask]).toEqual([
      all[name]?.length,
      all[name]?.length ?? 0,
    ]);
  }
});

it('gives a person nobody else in their cost analysis, also for a charged task without time', async () => {
  const { ask, signIn } = await startForTest();
  const { token, userId } = await signIn();
  const read = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;
  const colleague = (await read<CompanyUser[]>('Company/Users')).find(({ id }) => id !== userId)!;
  // The colleague comes first on purpose: a row that took its name from the task's first assignee
  // would show the colleague and fail below.
  const taskAssignees = [colleague.id, userId].map((assigneeId) => ({ assigneeId }));
  const task = await ask<{ model: { id: number } }>(
    'POST',
    'tasks',
    { title: 'Audit', taskAssignees },
    token,
  );
  // The fee lies in the period while nobody books time on the task, so only the fee can bring it
  // into the analysis.
  const fee = { taskId: task.body.model.id, feesAmount: 500, paymentDate: '2031-05-02' };
  await ask('POST', 'TaskFee', fee, token);
  // Rows for each task and rows for each person are built by different keys, so both forms are
  // checked.
  for (const origin of ['', '&isTimeSheet=true']) {
    const path = `CostAnalysis?startDate=5/1/2031&endDate=5/31/2031&assignedTo=${userId}${origin}`;
    const { tasks } = await read<CostAnalysisResult>(path);
    expect(tasks.map(({ id }) => id)).toContain(fee.taskId);
    const people = tasks.flatMap((row) => row.taskAssignees!.map(({ assigneeId }) => assigneeId));
    expect(new Set(people)).toEqual(new Set([userId]));
    expect(tasks.map(({ userName }) => userName)).not.toContain(colleague.fullName);
  }
});
