// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

it('names who has done a step, not who ticks it once more from an older list', async () => {
  const { ask, signIn } = await startForTest();
  const [admin, user] = [await signIn(), await signIn(sampleLogins.user.userName)];
  const entry = { taskId: 101, title: 'Call the bank', order: 9 };
  const { body } = await ask<{ model: { id: number } }>('POST', 'TaskChecklist/Item', entry, admin.token);
  const tick = async (token: string, checked: boolean) =>
    (await ask('PATCH', 'TaskChecklist/Item', { id: body.model.id, checked, order: 9 }, token)).body;
  const byUser = { model: { checked: true, actionedBy: sampleLogins.user.fullName } };
  expect(await tick(user.token, true)).toMatchObject(byUser);
  expect(await tick(admin.token, true)).toMatchObject(byUser);
  expect(await tick(admin.token, false)).toMatchObject({ model: { checked: false, actionedBy: '' } });
});
