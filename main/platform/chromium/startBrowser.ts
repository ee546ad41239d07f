import { spawn, type ChildProcess } from 'node:child_process';
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Readable, Writable } from 'node:stream';
import { Protocol } from './Protocol';

/** A client's log-in typed into a page must not end in the browser's own store of passwords. */
const PREFERENCES = {
  credentials_enable_service: false,
  credentials_enable_autosignin: false,
  autofill: { profile_enabled: false, credit_card_enabled: false },
  translate: { enabled: false },
};

export interface Browser {
  protocol: Protocol;
  process: ChildProcess;
  /** Settles when the process has ended. */
  ended: Promise<void>;
}

export function startBrowser(program: string, profile: string, flags: string[]): Browser {
  prepareProfile(profile);
  const child = spawn(
    program,
    [
      `--user-data-dir=${profile}`,
      '--remote-debugging-pipe',
      '--no-first-run',
      '--no-default-browser-check',
      // The browser can't build its sandbox for root; everybody else keeps it.
      ...(process.getuid?.() === 0 ? ['--no-sandbox', '--test-type'] : []),
      // For the tests: a key store of their own, the certificate of a stand-in site.
      ...(process.env.KESTROVA_BROWSER_FLAGS?.split(' ').filter(Boolean) ?? []),
      ...flags,
    ],
    { stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'] },
  );
  const ended = new Promise<void>((resolve) => {
    child.once('exit', () => resolve());
    child.once('error', () => resolve());
  });
  const [toBrowser, fromBrowser] = [child.stdio[3] as Writable, child.stdio[4] as Readable];
  return { protocol: new Protocol(toBrowser, fromBrowser), process: child, ended };
}

function prepareProfile(profile: string): void {
  const folder = join(profile, 'Default');
  const file = join(folder, 'Preferences');
  if (existsSync(file)) return;
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  writeFileSync(file, JSON.stringify(PREFERENCES));
}
