// npm start: sets up, starts the local service and opens Kestrova in its window. `--dev` reloads the UI as it changes.
// With VITE_API_URL the window works with the server at that address, and no local service is started.
import { spawn } from 'node:child_process';
import { homedir } from 'node:os';
import { join, resolve } from 'node:path';
import {
  browserHint,
  buildPrograms,
  buildUi,
  findBrowser,
  installDependencies,
  root,
  tool,
} from './ready.mjs';
import { dataFault, portFault, serverFault } from './startFaults.mjs';
import { wakeRunning } from '../main/platform/wakeRunning.mjs';

const END_LIMIT_MS = 5000;
const RESTART_MS = 1000;
const MOST_RESTARTS = 3;
const isWindows = process.platform === 'win32';
const isDev = process.argv.includes('--dev');
const port = process.env.KESTROVA_PORT || '5181';
const server = process.env.VITE_API_URL?.trim().replace(/\/+$/, '');
const api = server || `http://127.0.0.1:${port}/api`;
// What was begun in one firm must not come back in another.
const data = resolve(
  dataFolder(),
  server ? `at ${server.replace(/^\w+:\/\//, '').replace(/[^\w.-]+/g, '_')}` : '',
);
const canOpen = process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY;
const children = {};
let isEnding = false;
let restarts = 0;

function dataFolder() {
  const { KESTROVA_DATA, APPDATA, XDG_DATA_HOME } = process.env;
  if (KESTROVA_DATA) return KESTROVA_DATA;
  if (isWindows) return join(APPDATA ?? homedir(), 'Kestrova');
  if (process.platform === 'darwin') return join(homedir(), 'Library/Application Support/Kestrova');
  return join(XDG_DATA_HOME ?? join(homedir(), '.local/share'), 'kestrova');
}

/** A child that the terminal's Ctrl+C doesn't reach: each is ended in its turn. */
function start(name, args, env = {}) {
  const child = spawn(process.execPath, args, {
    cwd: root,
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
    detached: !isWindows,
    env: { ...process.env, ...env },
  });
  child.stdout.pipe(process.stdout, { end: false });
  child.ended = new Promise((done) => child.once('exit', done));
  children[name] = child;
  return child;
}

/** The last one first: the window's page still sends its last events, and the service writes its data. */
async function end(code = 0) {
  if (isEnding) return;
  isEnding = true;
  for (const child of Object.values(children).reverse()) {
    child.kill('SIGTERM');
    const limit = setTimeout(
      () => (isWindows ? child.kill() : process.kill(-child.pid, 'SIGKILL')),
      END_LIMIT_MS,
    );
    await child.ended;
    clearTimeout(limit);
  }
  process.exit(code);
}
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => void end());

/** The first match in a child's output; nothing when it ends before. */
const firstMatch = (child, pattern) =>
  new Promise((found) => {
    let text = '';
    const look = (part) => {
      const match = pattern.exec((text += part));
      if (!match) return;
      child.stdout.off('data', look);
      found(match[0]);
    };
    child.stdout.on('data', look);
    void child.ended.then(() => found(undefined));
  });

function giveUpOn(reason) {
  if (!reason) return;
  console.error(reason);
  process.exit(1);
}

if (await wakeRunning(data)) {
  console.log('Kestrova is open already: its window has come to the front.');
  process.exit();
}
if (server) {
  const page = isDev
    ? `http://127.0.0.1:${process.env.KESTROVA_UI_PORT ?? 5180}`
    : 'https://ui.kestrova.invalid';
  giveUpOn(await serverFault(server, page));
  if (!isDev && !canOpen) giveUpOn('There is no display here for the window of Kestrova.');
  if (!isDev && !findBrowser()) giveUpOn(browserHint);
  console.log(`Kestrova works with the server at ${server}`);
} else giveUpOn(await portFault(port));
giveUpOn(dataFault(data));
installDependencies();
if (!isDev) buildUi();
buildPrograms();

const openWindow = (...ui) => {
  const host = start('host', ['dist/programs/host.js', ...ui, '--api', api, '--profile', data]);
  void host.ended.then((code) => {
    // No code: it was killed, and its user hasn't closed the window.
    if (code !== null || isEnding || restarts++ === MOST_RESTARTS) return end(code ?? 1);
    setTimeout(() => isEnding || openWindow(...ui), RESTART_MS);
  });
};
const hasWindow = canOpen && findBrowser();
/** Once it was there it is started again until it is back: with the window would go what is being typed there. */
async function serve(wasServed = false) {
  const service = start('service', [
    ...['dist/programs/service.js', '--port', port],
    ...['--data', join(data, 'service.db'), '--ui', 'dist/ui'],
  ]);
  const isServed = firstMatch(service, /https?:\/\/\S+/);
  let fault = 'The local service has ended unexpectedly. Please start Kestrova again.';
  service.once('message', (message) => ({ fault } = message));
  service.once('close', async () => {
    const isKnown = wasServed || (await isServed);
    if (isEnding) return;
    if (isKnown) {
      console.error('The local service has ended unexpectedly and starts again.');
      setTimeout(() => isEnding || serve(true), RESTART_MS);
    } else if (children.host?.connected) {
      // The window tells why there is no service; everything ends when its user closes it.
      children.host.send({ fault: (await portFault(port)) ?? fault });
    } else void end(1);
  });
  await isServed;
}
const served = !server && serve();
// The window opens while the service starts; the host loads the first screen when it can be reached.
if (hasWindow && !isDev) openWindow('--ui', 'dist/ui');
await served;

let address = `http://127.0.0.1:${port}`;
if (isDev) {
  const vite = start('vite', [tool('vite', 'bin/vite.js')], { VITE_API_URL: api, VITE_GALLERY: '1' });
  address = await firstMatch(vite, /http:\/\/[\d.]+:\d+/);
  void vite.ended.then(() => end(1));
  console.log(`The widget gallery is at ${address}/#/gallery`);
}

if (!isEnding) {
  if (!canOpen) console.log(`\nThere is no display here. Kestrova runs in a browser at ${address}`);
  else if (!findBrowser()) console.log(`\n${browserHint}\nUntil then Kestrova runs at ${address}`);
  else if (isDev) openWindow('--dev-ui', address);
  console.log('Ctrl+C ends everything.');
}
