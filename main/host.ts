/*
 * Starts the host as a process: reads the options, finds a browser, makes the profile folder and
 * leaves with code 0 if isFirstStart says no. Otherwise it builds the platform and hands it to
 * startHost. The parent process can send the reason for a missing service, and losing that parent
 * quits the platform, as a signal does.
 */
import { mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { browserHint, findBrowser } from './platform/chromium/findBrowser.mjs';
import { hostFile } from './platform/hostFile';
import { ChromiumPlatform } from './platform/chromium/ChromiumPlatform';
import { isFirstStart } from './platform/firstStart';
import { startHost } from './startHost';

const { values } = parseArgs({
  options: {
    ui: { type: 'string', default: 'dist/ui' },
    api: { type: 'string', default: '' },
    profile: { type: 'string' },
    'dev-ui': { type: 'string' },
  },
});

const program = findBrowser();
if (!program) {
  console.error(browserHint);
  process.exit(1);
}

/**
 * The option has no default, and resolve throws without one.
 */
const profile = resolve(values.profile!);
// The mode keeps other users out of a new folder; one that exists keeps its own.
mkdirSync(profile, { recursive: true, mode: 0o700 });

if (!(await isFirstStart(profile, () => host.reactivate()))) process.exit(0);

/** Why there is no service: whoever started it beside us says so. */
const fault = new Promise<string>((tell) => {
  process.on('message', (message: { fault?: string }) => message.fault && tell(message.fault));
});

const platform = new ChromiumPlatform({
  program,
  profile,
  version: (JSON.parse(hostFile('../package.json').toString()) as { version: string }).version,
  uiFolder: resolve(values.ui),
  apiUrl: values.api,
  devUrl: values['dev-ui'],
  fault,
});
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => platform.quit());
// With whoever started us the service has gone.
process.on('disconnect', () => platform.quit());
const host = startHost(platform, join(profile, 'session.bin'));
