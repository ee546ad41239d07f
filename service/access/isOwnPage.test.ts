// @vitest-environment node
import { request } from 'node:http';
import { expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

it.each([
  ['no page', {}, 200],
  ["the desktop window's page", { origin: 'https://ui.kestrova.invalid' }, 200],
  ['the development server', { origin: 'http://localhost:5180' }, 200],
  ['a web site', { origin: 'https://site.example' }, 403],
  ['a framed page without an origin', { origin: 'null' }, 403],
  ['a site whose name leads here', { host: 'site.example:5181', origin: 'http://site.example:5181' }, 403],
  ['a name that only begins as ours', { origin: 'http://localhost.site.example' }, 403],
])('answers a sign-in from %s accordingly', async (_name, headers, expected) => {
  const { service } = await startForTest();
  const status = await new Promise((resolve, reject) => {
    // Node's `request` sends a given `host` header as it stands, so a case can claim another name
    // than the one it connects to.
    const options = { method: 'POST', headers: { 'content-type': 'application/json', ...headers } };
    const sent = request(`${service.url}/api/user/authenticate`, options, (reply) => {
      // Only the status counts, but an unread body would keep the connection busy.
      reply.resume();
      resolve(reply.statusCode);
    });
    sent.on('error', reject);
    // The log-in is right in every case, so the headers alone make the difference between 200 and
    // 403.
    sent.end(JSON.stringify({ userName: sampleLogins.admin.userName, password: samplePassword() }));
  });
  expect(status).toBe(expected);
});
