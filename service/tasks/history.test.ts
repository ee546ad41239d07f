// @vitest-environment node
import { expect, it, vi } from 'vitest';
import { startForTest } from '../startForTest';

it('sends a client no e-mail without words, and lists the newest one first', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { body: task } = await ask<{ clientId: number }>('GET', 'tasks/101', undefined, token);
  const send = async (body?: string) =>
    (
      await ask(
        'POST',
        'tasks/clientmessages',
        { title: 'GST', body, taskId: 101, clienId: task.clientId },
        token,
      )
    ).body.success;
  // The third has only tags and a hard space, which count as no words. The last has a "<" that
  // opens no tag, so it must not be stripped away.
  const sent = [undefined, '', '<p>&nbsp;<br></p>', '<p>Rent &lt; 5</p>', 'a < b'].map(send);
  expect(await Promise.all(sent)).toEqual([false, false, false, true, true]);
  // Sent after the others are answered, so that it is surely the last one added.
  await send('Newest');
  const { body: listed } = await ask<{ messageBody: string }[]>(
    'GET',
    'tasks/101/clientmessages',
    undefined,
    token,
  );
  expect(listed[0]!.messageBody).toBe('Newest');
});

it('lists a reminder as waiting until its day, and then as sent', async () => {
  const { ask, signIn } = await startForTest();
  // Signs in for each look, so that the one a day later doesn't rest on a token from the day
  // before.
  const newest = async () => {
    const { token } = await signIn();
    const path = 'tasks/101/clientmessages';
    return (await ask<{ status: number }[]>('GET', path, undefined, token)).body[0]!.status;
  };
  const { token } = await signIn();
  const { body: task } = await ask<{ clientId: number }>('GET', 'tasks/101', undefined, token);
  await ask('POST', 'tasks/clientreminder', { title: 'GST', taskId: 101, clienId: task.clientId }, token);
  expect(await newest()).toBe(1);
  // A reminder waits one day, so 25 hours pass it by one. Only Date is replaced; real timers keep
  // running for the requests.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 25 * 60 * 60 * 1000 });
  // The clock is set right even when the request fails, or later tests would run in the future.
  expect(await newest().finally(() => vi.useRealTimers())).toBe(3);
});

it('tells whoever adds something to a task that a colleague has just deleted it', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const add = async (path: string, body: object) =>
    (await ask<{ errorMessage: string; model: { id: number } }>('POST', path, body, token)).body;
  const taskId = (await add('tasks', { title: 'Audit' })).model.id;
  await ask('DELETE', `tasks?id=${taskId}`, undefined, token);
  // Each entry holds the fields that its route requires, so that the missing task is the reason
  // for the refusal. The e-mail names no client, which works because the task is looked up first.
  const entries = {
    taskComments: { comment: 'Done' },
    'tasks/risk': { risk: 'Late' },
    'taskChecklist/item': { title: 'Call' },
    'tasks/clientmessages': { title: 'Papers', body: 'Please send them' },
    taskFee: { fee: 500 },
  };
  // The path stands in both lists so that a failure shows which route it was.
  for (const [path, entry] of Object.entries(entries))
    expect([path, (await add(path, { ...entry, taskId })).errorMessage]).toEqual([
      path,
      `Task ${taskId} does not exist any more.`,
    ]);
});
