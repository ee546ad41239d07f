// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

// The admin's tick stands for a click on a list that was loaded before the user's: it finds the
// step done and must leave the name alone.
it('names who has done a step, not who ticks it once more from an older list', async () => {
  const { ask, signIn } = await startForTest();
  const [admin, user] = [await signIn(), await signIn(sampleLogins.user.userName)];
  // Sent without "checked", as a new line starts unticked anyway.
  const entry = { taskId: 101, title: 'Call the bank', order: 9 };
  const { body } = await ask<{ model: { id: number } }>('POST', 'TaskChecklist/Item', entry, admin.token);
  const tick = async (token: string, checked: boolean) =>
    (await ask('PATCH', 'TaskChecklist/Item', { id: body.model.id, checked, order: 9 }, token)).body;
  // Both ticks are held against this same answer, so a second one that put in the admin's name
  // would fail.
  const byUser = { model: { checked: true, actionedBy: sampleLogins.user.fullName } };
  expect(await tick(user.token, true)).toMatchObject(byUser);
  expect(await tick(admin.token, true)).toMatchObject(byUser);
  // Taking the tick away is a real change, whoever does it, and so empties the name.
  expect(await tick(admin.token, false)).toMatchObject({ model: { checked: false, actionedBy: '' } });
});

it('says why a step of a checklist that was replaced meanwhile takes no tick', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  // The id is read before the replacement, which deletes every line of the task and adds none.
  const [step] = (await ask<{ id: number }[]>('GET', 'TaskChecklist?taskId=101', undefined, token)).body;
  await ask('POST', 'TaskChecklist', { taskId: 101, isReplace: true, checklistItems: [] }, token);
  const { body } = await ask('PATCH', 'TaskChecklist/Item', { id: step!.id, checked: true }, token);
  // The only reasons that the task's page shows for it.
  expect(body).toMatchObject({ errors: { record: [expect.stringContaining('changed this checklist')] } });
});
