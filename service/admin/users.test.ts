// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../settings';
import { startForTest } from '../startForTest';

it('leaves the work of a deleted user with nobody to do it', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { body: users } = await ask<{ id: number; userName: string }[]>('GET', 'user', undefined, token);
  const { id } = users.find(({ userName }) => userName === 'suresh')!;
  const status = await ask<{ tasks: { id: number }[] }>(
    'GET',
    `user/${id}/task-assignment-status`,
    undefined,
    token,
  );
  const task = status.body.tasks[0]!;
  expect((await ask('DELETE', `user?id=${id}`, undefined, token)).body.success).toBe(true);
  const { body } = await ask<{ taskAssignees: { assigneeId: number }[] }>(
    'GET',
    `tasks/${task.id}`,
    undefined,
    token,
  );
  expect(body.taskAssignees.map(({ assigneeId }) => assigneeId)).not.toContain(id);
});

it('keeps what colleagues earn, and what belongs to administrators, from a regular user', async () => {
  const { ask, signIn } = await startForTest();
  const { token, userId } = await signIn(sampleLogins.user.userName);
  const { body: users } = await ask<{ id: number }[]>('GET', 'company/users', undefined, token);
  const colleague = users.find(({ id }) => id !== userId)!.id;
  const asked: [string, string, object?][] = [
    ['GET', `EmployeeSettings/search/${colleague}`],
    ['POST', 'Teams', { name: 'Mine' }],
    ['POST', 'ClientGroups', { name: 'Mine' }],
    ['PUT', 'clients/1/status', { isActive: false }],
  ];
  for (const [method, path, body] of asked)
    expect([path, (await ask(method, path, body, token)).status]).toEqual([path, 403]);
  expect((await ask('GET', `EmployeeSettings/search/${userId}`, undefined, token)).status).toBe(200);
});
