// @vitest-environment node
import { expect, it } from 'vitest';
import { startForTest } from '../startForTest';

// Deletes the task, not the document, and then asks for the file itself.
it("takes a task's documents with it: nobody can open them any more", async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const added = await ask<{ model: { id: number } }>('POST', 'tasks', { title: 'Papers' }, token);
  const taskId = added.body.model.id;
  const form = new FormData();
  form.append('file', new Blob(['a return']), 'return.txt');
  const sent = await ask<{ model: { id: number } }>('POST', `taskAttachment?taskId=${taskId}`, form, token);
  const path = `taskAttachment/${sent.body.model.id}`;
  // The address is read while the document still exists; afterwards there would be no record to
  // ask for it.
  const { fileUrl } = (await ask<{ model: { fileUrl: string } }>('GET', path, undefined, token)).body.model;
  // Without this first success, the 404 below could also come from an address that never worked.
  expect((await fetch(fileUrl)).status).toBe(200);
  await ask('DELETE', `tasks?id=${taskId}`, undefined, token);
  expect((await fetch(fileUrl)).status).toBe(404);
});

it('says how large a file may be, in the way that every screen shows', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const form = new FormData();
  // 65 MB is 68,157,440 bytes, one megabyte over the limit that the message names.
  form.append('file', new Blob([new Uint8Array(65 * 1024 * 1024)]), 'scan.pdf');
  const { body } = await ask('POST', 'taskAttachment?taskId=101', form, token);
  expect(body).toMatchObject({ errors: { file: ['The file is larger than 64 MB.'] } });
});
