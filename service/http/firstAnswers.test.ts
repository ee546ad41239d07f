/*
 * Runs a real service on a database file in a temporary folder and sends it POSTs that carry a
 * `requestId`. The steps build on each other: the grade in `first` and both tokens are used again
 * after a restart on the same file. The moved clock comes last, as both users sign in anew under
 * it.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, vi } from 'vitest';
import { samplePassword } from '../sample/sampleLogins';
import { startService, type RunningService } from '../startService';

it('answers a request as the first time, as long as it is the same one and its record is there', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'kestrova-'));
  const dataFile = join(folder, 'firm.db');
  let service: RunningService = await startService({ tasks: 20, clients: 15, dataFile });
  const ask = async (method: string, path: string, token = '', body?: object) => {
    const reply = await fetch(`${service.url}/api/${path}`, {
      method,
      headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
      body: body && JSON.stringify(body),
    });
    // The status isn't looked at, so a refusal comes back as its JSON body like any other answer.
    return reply.json();
  };
  const signIn = async (userName: string): Promise<string> =>
    (await ask('POST', 'user/authenticate', '', { userName, password: samplePassword() })).token;
  const [priya, arjun] = [await signIn('priya'), await signIn('arjun')];
  const add = (grade: string, token = priya) =>
    ask('POST', 'EmployeeSettings/grades?requestId=a', token, { grade });

  // Refusals are not kept.
  expect((await add('')).success).toBe(false);
  const first = await add('Z');
  expect(first).toMatchObject({ success: true });
  expect(await add('Z')).toEqual(first);
  // The same id "a", but from another user and with another grade.
  expect(await add('X', arjun)).not.toEqual(first);
  const asset = { clientId: 1, assetName: 'Token', expiryDate: '2031-01-01' };
  // Here the id and the user are the same and the path differs: the asset must come back, not the
  // grade.
  expect((await ask('POST', 'Assets?requestId=a', priya, asset)).model).toMatchObject(asset);
  await service.close();

  service = await startService({ tasks: 20, clients: 15, dataFile });
  // Nothing but `dataFile` links the two services, so the first answer must have been kept there.
  expect(await add('Z')).toEqual(first);
  await ask('DELETE', `EmployeeSettings/grades/${first.model.id}`, priya);
  expect((await add('Z')).model.id).toBeGreaterThan(first.model.id);

  // After a week nobody's are kept any longer.
  const write = async (id: string, token: string) => {
    const comment = { taskId: 101, comment: 'Done', contentType: 'text', createdDate: '2031-01-01' };
    return (await ask('POST', `taskComments?requestId=${id}`, token, comment)).model.id as number;
  };
  const written = await write('a', arjun);
  expect(await write('a', arjun)).toBe(written);
  // Only `Date` is moved, by 8 days or 691,200,000 ms; real timers go on for the requests.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 8 * 24 * 3_600_000 });
  await write('b', await signIn('priya'));
  expect(await write('a', await signIn('arjun'))).not.toBe(written);
  vi.useRealTimers();
  await service.close();
  rmSync(folder, { recursive: true });
});
