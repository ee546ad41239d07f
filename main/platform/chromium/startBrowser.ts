import { spawn, type ChildProcess } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Readable, Writable } from 'node:stream';
import { Protocol } from './Protocol';

interface Preferences {
  [name: string]: Preferences | number | boolean;
}

const PREFERENCES: Preferences = {
  // A client's log-in typed into a page must not end in the browser's own store of passwords.
  credentials_enable_service: false,
  credentials_enable_autosignin: false,
  autofill: { profile_enabled: false, credit_card_enabled: false },
  translate: { enabled: false },
  // Our page tells of each file itself; the browser would hang an empty box into it.
  download_bubble: { partial_view_enabled: false },
  // Several files saved with one click all arrive, and nobody is asked; 1 allows.
  profile: { default_content_setting_values: { automatic_downloads: 1 } },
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
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  const stored = readPreferences(file);
  const wanted = merge(stored, PREFERENCES);
  if (JSON.stringify(wanted) !== JSON.stringify(stored)) writeFileSync(file, JSON.stringify(wanted));
}

/** The browser itself begins anew when its file is damaged. */
function readPreferences(file: string): Preferences {
  try {
    return JSON.parse(readFileSync(file, 'utf8')) as Preferences;
  } catch {
    return {};
  }
}

function merge(stored: Preferences, wanted: Preferences): Preferences {
  const merged = { ...stored };
  for (const [name, value] of Object.entries(wanted)) {
    const old = stored[name];
    merged[name] = typeof value === 'object' ? merge(typeof old === 'object' ? old : {}, value) : value;
  }
  return merged;
}
