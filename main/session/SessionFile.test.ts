// @vitest-environment node
import { existsSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeEach, expect, it } from 'vitest';
import type { KeyStore } from '../platform/platform';
import { TestPlatform } from '../platform/testPlatform';
import { SessionFile } from './SessionFile';

let path: string;
let isAvailable: boolean;
let session: SessionFile;

beforeEach(() => {
  path = join(mkdtempSync(join(tmpdir(), 'kestrova-session-')), 'session.bin');
  isAvailable = true;
  // `isAvailable` is read at each call, so a test can switch encryption off after the store was
  // made.
  const store: KeyStore = { ...new TestPlatform().keyStore, available: async () => isAvailable };
  session = new SessionFile(path, store);
});

it('gives back what was set until it is cleared', async () => {
  expect(await session.read()).toBeNull();
  await session.write({ token: 'a', at: new Date(0) });
  // The record goes through JSON, so a date comes back as text.
  expect(await session.read()).toEqual({ token: 'a', at: '1970-01-01T00:00:00.000Z' });
  // `undefined` has no JSON text; the write fails before it touches the file, and the next call
  // still gets its turn.
  await expect(session.write(undefined)).rejects.toThrow();
  expect(await session.read()).toMatchObject({ token: 'a' });
  // Both are asked for at once; the clearing waits for the write, so nothing is left.
  await Promise.all([session.write({ token: 'b' }), session.clear()]);
  expect(await session.read()).toBeNull();
});

it('reads a damaged file as no record', async () => {
  writeFileSync(path, 'no JSON');
  expect(await session.read()).toBeNull();
});

it('leaves the file alone while nothing can be encrypted, but still clears it', async () => {
  await session.write('old');
  const before = readFileSync(path);
  isAvailable = false;
  await session.write('new');
  // The record is still on the disk but can't be decrypted now, which reads as none.
  expect(await session.read()).toBeNull();
  expect(readFileSync(path)).toEqual(before);
  await session.clear();
  expect(existsSync(path)).toBe(false);
});
