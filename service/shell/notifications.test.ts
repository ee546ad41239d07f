// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

it('gives nobody a task that is hidden from them, nor tells them of it or of a deleted one', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn();
  const { token, userId } = await signIn(sampleLogins.user.userName);
  // Acts as the admin unless another token is given.
  const call = async <T>(method: string, path: string, body?: unknown, as = admin) =>
    (await ask<T>(method, path, body, as)).body;
  const [open, hidden] = await call<{ id: number }[]>('GET', 'clients');
  const user = (await call<{ id: number }[]>('GET', 'user')).find(({ id }) => id === userId);
  const userClients = [{ clientId: open!.id }];
  // From here on the user sees the first client only, so tasks of the second are hidden from them.
  await call('PUT', 'user', { ...user, isClientAccessRestricted: true, userClients });

  const add = (title: string, clientId: number, taskAssignees = [{ assigneeId: userId }]) =>
    call<{ model: { id: number } }>('POST', 'tasks', { title, clientId, taskAssignees });
  expect(await add('Theirs', open!.id)).toMatchObject({ success: true });
  // Assigning has already told the user of this task; deleting it must take that news away again.
  await call('DELETE', `tasks?id=${(await add('By mistake', open!.id)).model.id}`);
  // A hidden task can't be assigned to the user at all.
  expect(await add('Hidden', hidden!.id)).toMatchObject({
    errorMessage: expect.stringContaining('may not see'),
  });
  // Without an assignee the same task is accepted, and a mention in a comment is then the other
  // way by which its title could reach the user.
  const { id: taskId } = (await add('Hidden', hidden!.id, [])).model;
  await call('POST', 'taskComments', { taskId, comment: 'Look', mentionedUserIds: [userId] });
  const told = await call<{ title: string; body: string }[]>('GET', 'notifications/unread', undefined, token);
  // Shows that news does arrive, as the check for hidden titles below would also pass on an empty
  // list.
  expect(told).toContainEqual(
    expect.objectContaining({ title: 'Assigned to you: Theirs', body: 'Priya Raman' }),
  );
  expect(told.filter(({ title }) => /Hidden|By mistake/.test(title))).toEqual([]);
});
