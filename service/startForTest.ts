/*
 * Starts a real service for a test and gives functions that talk to it over HTTP. Services started
 * here gather in one list, which the hook empties and closes after each test. A separate helper
 * locks a data file from another thread, for tests of saving.
 */
import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import { afterEach } from 'vitest';
import { sampleLogins, samplePassword } from './sample/sampleLogins';
import { startService, type RunningService, type ServiceOptions } from './startService';

const running: RunningService[] = [];
afterEach(async () => {
  // Taking the services out of the list keeps the next test from closing them again.
  await Promise.all(running.splice(0).map((service) => service.close()));
});

type Json = Record<string, unknown>;

/** A service with few tasks, ended after its test, and ways to ask it. */
export async function startForTest(options: ServiceOptions = {}) {
  const service = await startService({ tasks: 20, clients: 15, ...options });
  running.push(service);
  const ask = async <T = Json>(method: string, path: string, body?: unknown, token = '') => {
    // A form goes out untouched, because fetch itself must write the content type with the form's
    // boundary.
    const isForm = body instanceof FormData;
    const reply = await fetch(`${service.url}/api/${path}`, {
      method,
      headers: {
        authorization: `Bearer ${token}`,
        ...(body && !isForm ? { 'content-type': 'application/json' } : {}),
      },
      body: isForm ? body : body ? JSON.stringify(body) : undefined,
    });
    // An answer that isn't JSON, such as an empty one, gives an undefined body instead of an
    // error.
    return { status: reply.status, body: (await reply.json().catch(() => undefined)) as T };
  };
  const signIn = async (userName: string = sampleLogins.admin.userName) => {
    const { body } = await ask<{ token: string; refreshToken: string; userId: number }>(
      'POST',
      'user/authenticate',
      {
        userName,
        password: samplePassword(),
      },
    );
    return body;
  };
  return { service, ask, signIn };
}

/** Holds a data file for a while, as a backup does; in a thread of its own, since whoever saves stands still. */
export async function holdForTest(path: string, ms: number) {
  // BEGIN IMMEDIATE takes the write lock at once, not at the first write.
  const code = `const file = new (require('libsql'))(${JSON.stringify(path)});
    file.exec('BEGIN IMMEDIATE');
    require('node:worker_threads').parentPort.postMessage('held');
    setTimeout(() => file.exec('COMMIT'), ${ms});`;
  // Resolves when the lock is held, not when it ends.
  await once(new Worker(code, { eval: true }), 'message');
}
