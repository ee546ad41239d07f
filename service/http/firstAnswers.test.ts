import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { samplePassword } from '../sample/sampleLogins';
import { startService, type RunningService } from '../startService';

it('answers a request as the first time, after a restart too, to its own user and once it went well', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'kestrova-'));
  const start = () => startService({ tasks: 20, clients: 15, dataFile: join(folder, 'firm.db') });
  let service: RunningService = await start();
  const ask = async (method: string, path: string, token = '', body?: object) => {
    const reply = await fetch(`${service.url}/api/${path}`, {
      method,
      headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
      body: body && JSON.stringify(body),
    });
    return { said: reply.headers.get('request-ids'), body: await reply.json() };
  };
  const signIn = async (userName: string): Promise<string> =>
    (await ask('POST', 'user/authenticate', '', { userName, password: samplePassword() })).body.token;
  const [priya, arjun] = [await signIn('priya'), await signIn('arjun')];
  const add = (grade: string, token = priya) =>
    ask('POST', 'EmployeeSettings/grades?requestId=a', token, { grade });

  expect((await add('')).body.success).toBe(false);
  const first = await add('Z');
  expect(first).toMatchObject({ said: 'remembered', body: { success: true } });
  expect(await add('Z')).toEqual({ said: 'repeated', body: first.body });
  expect((await add('Z', arjun)).said).toBe('remembered');
  await service.close();
  service = await start();
  expect(await add('Z')).toEqual({ said: 'repeated', body: first.body });
  await service.close();
  rmSync(folder, { recursive: true });
});
