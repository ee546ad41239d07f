// @vitest-environment node
import { expect, it } from 'vitest';
import { startForTest } from '../startForTest';

it("takes a task's documents with it: nobody can open them any more", async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const added = await ask<{ model: { id: number } }>('POST', 'tasks', { title: 'Papers' }, token);
  const taskId = added.body.model.id;
  const form = new FormData();
  form.append('file', new Blob(['a return']), 'return.txt');
  const sent = await ask<{ model: { id: number } }>('POST', `taskAttachment?taskId=${taskId}`, form, token);
  const path = `taskAttachment/${sent.body.model.id}`;
  const { fileUrl } = (await ask<{ model: { fileUrl: string } }>('GET', path, undefined, token)).body.model;
  expect((await fetch(fileUrl)).status).toBe(200);
  await ask('DELETE', `tasks?id=${taskId}`, undefined, token);
  expect((await fetch(fileUrl)).status).toBe(404);
});
