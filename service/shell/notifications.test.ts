// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

it('tells nobody of tasks that are hidden from them', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn();
  const { token, userId } = await signIn(sampleLogins.user.userName);
  const { body: clients } = await ask<{ id: number }[]>('GET', 'clients', undefined, admin);
  const { body: users } = await ask<{ id: number }[]>('GET', 'user', undefined, admin);
  const limited = {
    ...users.find(({ id }) => id === userId),
    isClientAccessRestricted: true,
    userClients: [{ clientId: clients[0]!.id }],
  };
  await ask('PUT', 'user', limited, admin);
  const titles = ['Theirs', 'Hidden'];
  for (const [i, title] of titles.entries()) {
    const task = { title, clientId: clients[i]!.id, taskAssignees: [{ assigneeId: userId }] };
    await ask('POST', 'tasks', task, admin);
  }
  const { body: told } = await ask<{ body: string }[]>('GET', 'notifications/unread', undefined, token);
  expect(told.map(({ body }) => body).filter((body) => titles.includes(body))).toEqual(['Theirs']);
});
