// @vitest-environment node
import { expect, it } from 'vitest';
import { startForTest } from '../startForTest';

// Each row holds the type sent, the type expected back and how the file is to be opened.
it.each([
  ['image/png', 'image/png', 'inline'],
  ['text/html', 'application/octet-stream', 'attachment'],
  ['image/svg+xml', 'application/octet-stream', 'attachment'],
  // Browsers take the last type of a list.
  ['image/png, text/html', 'image/png', 'inline'],
  ['text/plain;x, text/html', 'text/plain', 'inline'],
])('never shows an upload of type "%s" as a page of ours', async (sent, type, disposition) => {
  const { signIn, service } = await startForTest();
  const { token } = await signIn();
  // Written by hand so that the type arrives just as the row has it, lists included.
  const part = `content-disposition: form-data; name="file"; filename="a"\r\ncontent-type: ${sent}`;
  const reply = await fetch(`${service.url}/api/taskComments/audio/upload?taskId=101`, {
    method: 'POST',
    headers: { authorization: `Bearer ${token}`, 'content-type': 'multipart/form-data; boundary=cut' },
    body: `--cut\r\n${part}\r\n\r\n<script></script>\r\n--cut--\r\n`,
  });
  // Fetched without the token, as `serveFile` asks for nothing but the id.
  const { headers } = await fetch(((await reply.json()) as { url: string }).url);
  expect(headers.get('content-type')).toBe(type);
  // Only a part of the header is compared, as the file name follows it.
  expect(headers.get('content-disposition')).toMatch(disposition);
  expect(headers.get('x-content-type-options')).toBe('nosniff');
});
