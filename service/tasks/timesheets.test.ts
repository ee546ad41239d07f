// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

// The entry takes more than is left: of its 300 minutes, 120 come off the remaining time and are
// kept with it as fromRemaining. Removal gives back those 120; giving back the full 300 would
// leave 300 remaining, more than the task began with.
it('gives back to the time left what an entry took of it', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const call = async (method: string, path: string, body?: unknown) =>
    (await ask<{ model: { id: number } }>(method, path, body, token)).body;
  const times = { completedMinutes: 0, remainingMinutes: 120 };
  const { id } = (await call('POST', 'tasks', { title: 'Audit', ...times })).model;
  const entry = (await call('POST', 'tasks/timesheets', { taskId: id, timeSpent: 300 })).model;
  expect(await call('GET', `tasks/${id}`)).toMatchObject({ completedMinutes: 300, remainingMinutes: 0 });
  await call('DELETE', `tasks/timesheets?id=${entry.id}`);
  expect(await call('GET', `tasks/${id}`)).toMatchObject(times);
});

it('lets people remove their own time only, and only when the firm allows it', async () => {
  const { ask, signIn } = await startForTest({ switches: true });
  const [own, other] = [
    (await signIn(sampleLogins.user.userName)).token,
    (await signIn(sampleLogins.supervisor.userName)).token,
  ];
  const { id: taskId } = (await ask<{ model: { id: number } }>('POST', 'tasks', { title: 'Audit' }, own)).body
    .model;
  const entry = { taskId, timeSpent: 30 };
  const { id } = (await ask<{ model: { id: number } }>('POST', 'tasks/timesheets', entry, own)).body.model;
  const remove = async (token: string) =>
    (await ask<{ success: boolean }>('DELETE', `tasks/timesheets?id=${id}`, undefined, token)).body.success;
  const allow = (isOn: boolean) => ask('POST', '__switches', { flags: { DeleteTimeSheetToAll: isOn } });
  await allow(false);
  // The refusal leaves the entry in place, which the two attempts below rely on.
  expect(await remove(own)).toBe(false);
  await allow(true);
  // The stranger has to try before the owner does: once the entry is gone, a failure would say
  // nothing about rights.
  expect(await remove(other)).toBe(false);
  expect(await remove(own)).toBe(true);
});

it('names the task, deleted or hidden since, that keeps the times of all from being saved', async () => {
  const { ask, signIn } = await startForTest();
  const { token, userId } = await signIn();
  const call = async <T>(method: string, path: string, body?: unknown) =>
    (await ask<T>(method, path, body, token)).body;
  // Two clients are needed: the user keeps access to the first and loses the second.
  const [seen, other] = await call<{ id: number }[]>('GET', 'clients');
  const add = async (client = seen) =>
    (await call<{ model: { id: number } }>('POST', 'tasks', { title: 'Audit', clientId: client!.id })).model
      .id;
  // The tasks are made while both clients are still open to the user, so that one can be hidden
  // afterwards.
  const [open, gone, hidden] = [await add(), await add(), await add(other)];
  await call('DELETE', `tasks?id=${gone}`);
  const user = (await call<{ id: number }[]>('GET', 'user')).find(({ id }) => id === userId);
  const userClients = [{ clientId: seen!.id }];
  // The stored user is sent back whole, with just the two access fields changed.
  await call('PUT', 'user', { ...user, isClientAccessRestricted: true, userClients });

  const save = (...ids: number[]) =>
    call(
      'POST',
      'tasks/timesheets/bulk',
      ids.map((taskId) => ({ taskId, timeSpent: 30 })),
    );
  // The good task stands first in the list, so the check has to go past it to find the bad one.
  // The blank after the number keeps Task 10 from passing for Task 101.
  for (const id of [gone, hidden])
    expect(await save(open, id)).toMatchObject({ errorMessage: expect.stringContaining(`Task ${id} `) });
  // The same task goes through alone, so it was the other one that held up the list.
  expect(await save(open)).toMatchObject({ success: true });
});

it('lists the time of a task by day and its comments, the newest first', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const call = async <T>(method: string, path: string, body?: unknown) =>
    (await ask<T>(method, path, body, token)).body;
  const taskId = (await call<{ model: { id: number } }>('POST', 'tasks', { title: 'Audit' })).model.id;
  // The days are out of order and the 03 comes twice, which tells sorting by day from sorting by
  // entry.
  for (const [day, description] of [
    ['02', 'first'],
    ['03', 'second'],
    ['01', 'made up for'],
    ['03', 'last'],
  ]) {
    const startDateTime = `2026-06-${day}T00:00:00.000Z`;
    await call('POST', 'tasks/timesheets', { taskId, timeSpent: 30, startDateTime, description });
    await call('POST', 'taskComments', { taskId, comment: description });
  }
  const entries = await call<{ description: string }[]>('GET', `tasks/${taskId}/timesheets`);
  // Both entries of the 03 lead, the later one first; then come the 02 and the 01, though the 01
  // was entered third.
  expect(entries.map(({ description }) => description)).toEqual(['last', 'second', 'first', 'made up for']);
  const comments = await call<{ comment: string }[]>('GET', `task/${taskId}/comments`);
  // Comments carry no day here, so they come in plain reverse order of entry.
  expect(comments.map(({ comment }) => comment)).toEqual(['last', 'made up for', 'second', 'first']);
});
