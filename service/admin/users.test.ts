// @vitest-environment node
import { expect, it } from 'vitest';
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
