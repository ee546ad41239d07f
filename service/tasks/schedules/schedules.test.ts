/*
 * Checks the schedules from outside, by sending requests to a started server and reading the
 * results back from the board, the run logs and the schedule list. Every test starts its own
 * server, signs in and works with the active clients it finds there. Saving a schedule that is due
 * makes its tasks within the same request, so most tests can look at the board right after a save;
 * one moves a fake clock instead to let the daily run do it.
 */
import { expect, it, vi } from 'vitest';
import type { Client } from '@/core/types/client';
import type { ClientMessage } from '@/core/types/clientMessage';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskSchedule, TaskScheduleRunLog } from '@/core/types/taskSchedule';
import { plainMessage } from '@/tasks/detail/messages/whatsAppText';
import { today } from '../../http/days';
import { startForTest } from '../../startForTest';

type Logs = { items: TaskScheduleRunLog[]; totalCount: number };
type Saved = { success: boolean; model: TaskSchedule; errorMessage?: string };
type Listed = { id: number; title: string; clientId: number; targetDate: string; createdBy: number };

async function start() {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  // Returns just the body, so a refusal doesn't throw here; it shows as success or errorMessage in
  // the reply.
  const call = async <T>(method: string, path: string, body?: unknown) =>
    (await ask<T>(method, path, body, token)).body;
  return {
    call,
    clients: (await call<{ id: number; name: string; isActive: boolean }[]>('GET', 'Clients')).filter(
      ({ isActive }) => isActive,
    ),
    users: await call<{ id: number }[]>('GET', 'Company/Users'),
    // The newest run comes first, which the indexes in the tests rely on.
    runsOf: async (id: number | undefined) =>
      (await call<Logs>('GET', `TaskSchedules/RunLogs?taskScheduleId=${id}&pageNumber=1&pageSize=20`)).items,
  };
}

it('makes a task for each client once, and anew only when a schedule is saved after its run was deleted', async () => {
  const { call, clients, users, runsOf } = await start();
  const [one, two, three] = clients.map(({ id }) => ({ clientId: id }));
  // With today's day of the month as start day the schedule is due at once: "2026-05-09" gives 9.
  const day = Number(today().slice(8));
  const schedule = {
    taskTitle: 'Rent reminder',
    period: 'monthly',
    startDay: String(day),
    clients: [one, two],
    defaultAssigneeId: users[0]!.id,
  };
  const { model } = await call<Saved>('POST', 'TaskSchedules', schedule);
  // Titles begin with the schedule's title, so the prefix leaves out other tasks, yet still
  // catches those made after the renaming below.
  const board = async () =>
    (await call<Listed[]>('GET', 'tasks/board')).filter(({ title }) => title.startsWith('Rent reminder'));
  expect((await board()).map(({ clientId }) => clientId).sort()).toEqual(
    [one!.clientId, two!.clientId].sort(),
  );

  // A client added on the same day gets its task, the others no second one.
  await call('PUT', 'TaskSchedules', { ...model, clients: [...model.clients!, three] });
  expect(await board()).toHaveLength(3);
  const runs = await runsOf(model.id);
  // The second save found two of three clients served, so it made 1 and skipped 2. The first run
  // made 2 and skipped none.
  expect(runs.map(({ taskCreatedCount, skippedCount }) => [taskCreatedCount, skippedCount])).toEqual([
    [1, 2],
    [2, 0],
  ]);

  // Index 1 is the first run, the one for two clients. Deleting it whole frees both to be served
  // again, while the third client's task stays.
  await call('DELETE', `TaskSchedules/RunLogs/${runs[1]!.id}/Tasks`);
  expect((await board()).map(({ clientId }) => clientId)).toEqual([three!.clientId]);
  await call('PUT', 'TaskSchedules', { ...model, taskTitle: 'Rent reminder by mail' });
  const made = await board();
  expect(made).toHaveLength(3);
  // The latest save added a run in front, so the first run has moved to index 2.
  expect((await runsOf(model.id))[2]).toMatchObject({ deletedTaskCount: 2 });

  // Deleted by itself, a task was not wanted.
  await call('DELETE', `tasks?id=${made.at(-1)!.id}`);
  // The run still lists the deleted task's client as served, so this save makes nothing and two
  // tasks remain.
  await call('PUT', 'TaskSchedules', model);
  expect(await board()).toHaveLength(2);
  // The run that made up for the deleted one created 2 tasks and has lost 1, while the deleted run
  // itself lost both.
  expect((await runsOf(model.id)).map((run) => [run.taskCreatedCount, run.deletedTaskCount])).toContainEqual([
    2, 1,
  ]);
});

it('says that a schedule made while the clock was ahead will not run, and runs it once it is saved again', async () => {
  const at = (time: string) => vi.setSystemTime(new Date(time));
  // Must come before the server starts, so that the intervals it sets are the fake ones. Other
  // timers stay real, or waiting for replies could hang.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval'], now: new Date('2031-05-05T10:00') });
  const { call, clients, runsOf } = await start();
  const { model: leaving } = await call<{ model: { id: number } }>('POST', 'clients', { name: 'Leaving' });
  const { model } = await call<Saved>('POST', 'TaskSchedules', {
    taskTitle: 'Rent',
    startDate: '2026-04-01',
    startDay: 20,
    clients: [{ clientId: leaving.id }],
  });
  const nextRun = async () =>
    (await call<TaskSchedule[]>('GET', 'TaskSchedules')).find(({ id }) => id === model.id)?.nextRunDate;
  // Turns the clock back by more than four years. The schedule was active since 2031-05-05, which
  // is now in the future, so its next run is still counted from there.
  at('2026-12-26T10:00');
  expect(await nextRun()).toBe('2031-05-20T00:00:00');
  await call('DELETE', `clients/${leaving.id}`);
  // Deleting its one client leaves the schedule with nobody to make a task for, so no next run is
  // shown.
  expect(await nextRun()).toBeNull();
  const errorMessage = 'Please choose a client.';
  expect(await call('PUT', 'TaskSchedules', { ...model, clients: [] })).toMatchObject({ errorMessage });
  await call('PUT', 'TaskSchedules', { ...model, clients: [{ clientId: clients[0]!.id }] });
  // Saving pulls the start of its activity back to the present day, 26 December 2026. The 20th of
  // that month has passed, so January is next.
  expect(await nextRun()).toBe('2027-01-20T00:00:00');
  at('2027-01-20T09:00');
  // Setting the time fires no timer; moving on by a minute does. The run isn't awaited by that
  // call, hence the repeated look at the log for up to ten seconds.
  vi.advanceTimersByTime(60_000);
  await vi.waitFor(
    async () => expect(await runsOf(model.id)).toMatchObject([{ taskCreatedCount: 1 }]),
    10_000,
  );
  vi.useRealTimers();
});

it('makes each task of a schedule for very many clients once, though it is saved again', async () => {
  const { call, runsOf } = await start();
  const name = 'Branch';
  for (let i = 0; i < 120; i += 1) await call('POST', 'Clients', { name: `${name} ${i}` });
  const served = (await call<{ id: number; name: string }[]>('GET', 'Clients')).filter((client) =>
    client.name.startsWith(name),
  );
  const { model } = await call<Saved>('POST', 'TaskSchedules', {
    taskTitle: 'Rent',
    startDay: today().slice(8),
    clients: served.map(({ id }) => ({ clientId: id })),
  });
  // Reads the count from the schedule list, which takes it from the last run.
  const countInList = async () =>
    (await call<TaskSchedule[]>('GET', 'TaskSchedules')).find(({ id }) => id === model.id)?.lastRunTaskCount;
  expect(await countInList()).toBe(120);
  await call('PUT', 'TaskSchedules', { ...model, taskTitle: 'Rents' });
  // The second save finds all 120 clients served and returns before it logs anything, so there is
  // still one run.
  expect(await runsOf(model.id)).toMatchObject([{ status: 2, taskCreatedCount: 120 }]);
  const made = (await call<Listed[]>('GET', 'tasks/board')).filter(({ title }) => title.startsWith('Rent'));
  // 120 different clients here and 120 tasks in the next check together prove one task for each.
  // The prefix "Rent" also matches "Rents", so tasks of the second save would be counted.
  expect(new Set(made.map(({ clientId }) => clientId)).size).toBe(120);
  expect(made.filter(({ title }) => title.includes(name))).toHaveLength(120);
});

it('is made for nobody who may not see its clients', async () => {
  const { call, clients } = await start();
  const [one, two] = clients.map(({ id }) => ({ clientId: id }));
  const user = (await call<{ id: number; userName: string }[]>('GET', 'user')).find(
    ({ userName }) => userName === 'meera',
  )!;
  // From here on this user sees the first client and no other.
  await call('PUT', 'user', { ...user, isClientAccessRestricted: true, userClients: [one] });
  const schedule = { taskTitle: 'Rent reminder', clients: [one], defaultAssigneeId: user.id };
  const { success, model } = await call<Saved>('POST', 'TaskSchedules', schedule);
  expect(success).toBe(true);
  const refusal = { errorMessage: expect.stringContaining('may not see') };
  // The user is already on the schedule, but the second client is new to it, so the pair is
  // checked and refused.
  expect(await call('PUT', 'TaskSchedules', { ...model, clients: [one, two] })).toMatchObject(refusal);

  const leaver = { userName: 'leaver', password: 'Welcome2025' };
  const { id } = (await call<{ model: { id: number } }>('POST', 'user', leaver)).model;
  // The far start date keeps the schedule from making tasks, so the transfer is judged by the
  // schedule alone: it would hand the second client's work to the restricted user.
  const later = { startDate: '2099-01-01', clients: [two], defaultAssigneeId: id };
  await call('POST', 'TaskSchedules', { ...schedule, ...later });
  expect(await call('POST', `user/${id}/transfer/${user.id}`)).toMatchObject(refusal);

  // Limited only after the schedule was saved: what the user never sees has to be seen to lack somebody.
  const always = { period: 'daily', customMonth: 'Sun,Mon,Tue,Wed,Thu,Fri,Sat' };
  const known = await call<Saved>('POST', 'TaskSchedules', {
    ...{ ...later, ...always, taskTitle: 'Cash count', clients: [one, two] },
  });
  // Restricts the assignee after the fact. The other user's fields are copied, so id and userName
  // have to be replaced.
  await call('PUT', 'user', {
    ...user,
    id,
    userName: 'leaver',
    isClientAccessRestricted: true,
    userClients: [one],
  });
  // Passes, because a known person is checked just against added clients and there are none.
  // Starting today, the schedule then runs for both clients.
  await call('PUT', 'TaskSchedules', { ...known.model, startDate: today() });
  const { items } = await call<{ items: TaskListEntry[] }>('GET', 'tasks/paged?titleSearch=Cash count');
  // Maps each client to its number of assignees: the second client's task is made all the same,
  // but without the person who may not see it.
  expect(new Map(items.map((task) => [task.clientId, task.taskAssignees?.length]))).toEqual(
    new Map([
      [one!.clientId, 1],
      [two!.clientId, 0],
    ]),
  );
});

it('stays quiet when it is switched off, not due, or out of its period, and refuses what could never run', async () => {
  const { call, clients, runsOf } = await start();
  const daily = { taskTitle: 'Never', period: 'daily', clients: [{ clientId: clients[0]!.id }] };
  // A daily schedule reads weekdays from customMonth, so a month there counts as nothing ticked.
  const refused = await call<Saved>('POST', 'TaskSchedules', { ...daily, customMonth: 'Jan' });
  expect(refused).toMatchObject({ success: false, errorMessage: 'Please tick a weekday.' });

  const customMonth = 'Sun,Mon,Tue,Wed,Thu,Fri,Sat';
  const later = { ...daily, customMonth, startDate: '2999-01-01' };
  const { model } = await call<Saved>('POST', 'TaskSchedules', later);
  expect(await runsOf(model.id)).toEqual([]);
  // Deleting a schedule switches it off and keeps it, which is why it can still be saved below.
  // The isActive: true sent along with the model is ignored.
  await call('DELETE', `TaskSchedules/${model.id}`);
  await call('PUT', 'TaskSchedules', { ...model, startDate: today() });
  expect(await runsOf(model.id)).toEqual([]);
  // Switching it on runs what is due today, with no further save.
  await call('PATCH', `TaskSchedules/${model.id}/Activate`);
  expect(await runsOf(model.id)).toHaveLength(1);
});

it("writes a schedule's reminders once, with the task and its due date", async () => {
  const { call, clients } = await start();
  const client = (await call<Client[]>('GET', 'Clients')).find(({ id }) => id === clients[0]!.id)!;
  // Reminders are switched on for a task just when its client has an email address or a mobile
  // number, so the client needs both here.
  await call('PUT', 'Clients', { ...client, email: 'a@example.com', mobile: '9876543210' });
  const day = today();
  await call('POST', 'TaskSchedules', {
    taskTitle: 'GST <papers>',
    startDay: day.slice(8),
    clients: [{ clientId: client.id }],
    sendReminder: true,
    sendWhatasappReminder: true,
  });
  const { id, title } = (await call<Listed[]>('GET', 'tasks/board')).find((task) =>
    /^GST </.test(task.title),
  )!;
  // Two unchanged saves of the task must not write its reminders again.
  for (let save = 0; save < 2; save += 1)
    expect(await call('PUT', 'tasks', await call('GET', `tasks/${id}`))).toMatchObject({ success: true });
  // The due day defaults to the start day, so the task is due today: "2026-05-09" becomes
  // "09/05/2026".
  const due = day.split('-').reverse().join('/');
  for (const channel of ['', '/whatsapp']) {
    const sent = await call<ClientMessage[]>('GET', `tasks/${id}/clientmessages${channel}`);
    // An array with one entry also fails on a second message. The angle brackets of the title have
    // to come through unchanged.
    expect(sent.map(plainMessage)).toEqual([expect.stringContaining(`papers for ${title}, due on ${due}.`)]);
  }
});
