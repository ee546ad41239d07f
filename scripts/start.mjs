// npm start: sets up, starts the local service and opens Kestrova in its window. `--dev` reloads the UI as it changes.
import { spawn } from 'node:child_process';
import { accessSync, constants, mkdirSync } from 'node:fs';
import { createServer } from 'node:net';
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
import { wakeRunning } from '../main/platform/wakeRunning.mjs';

const END_LIMIT_MS = 5000;
const isWindows = process.platform === 'win32';
const isDev = process.argv.includes('--dev');
const port = process.env.KESTROVA_PORT || '5181';
const data = resolve(dataFolder());
const api = `http://127.0.0.1:${port}/api`;
const children = [];
let isEnding = false;

function dataFolder() {
  const { KESTROVA_DATA, APPDATA, XDG_DATA_HOME } = process.env;
  if (KESTROVA_DATA) return KESTROVA_DATA;
  if (isWindows) return join(APPDATA ?? homedir(), 'Kestrova');
  if (process.platform === 'darwin') return join(homedir(), 'Library/Application Support/Kestrova');
  return join(XDG_DATA_HOME ?? join(homedir(), '.local/share'), 'kestrova');
}

/** A child that the terminal's Ctrl+C doesn't reach: each is ended in its turn. */
function start(args, env = {}) {
  const child = spawn(process.execPath, args, {
    cwd: root,
    stdio: ['ignore', 'pipe', 'inherit'],
    detached: !isWindows,
    env: { ...process.env, ...env },
  });
  child.stdout.pipe(process.stdout, { end: false });
  child.ended = new Promise((done) => child.once('exit', done));
  children.push(child);
  return child;
}

/** The last one first: the window's page still sends its last events, and the service writes its data. */
async function end(code = 0) {
  if (isEnding) return;
  isEnding = true;
  for (const child of children.reverse()) {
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

/** Why the port can't be taken; nothing when it can. */
const portFault = () =>
  new Promise((found) => {
    const server = createServer();
    server.once('error', ({ code, message }) =>
      found(code === 'EADDRINUSE' ? `Port ${port} is in use. Is Kestrova running already?` : `${message}.`),
    );
    server.listen(Number(port), '127.0.0.1', () => server.close(() => found()));
  });

function dataFault() {
  try {
    mkdirSync(data, { recursive: true });
    accessSync(data, constants.W_OK);
    return undefined;
  } catch ({ code }) {
    return `Kestrova can't write to its data folder ${data} (${code}). KESTROVA_DATA chooses another folder.`;
  }
}

function giveUp(reason) {
  console.error(reason);
  process.exit(1);
}

if (!/^\d+$/.test(port) || Number(port) < 1 || Number(port) > 65535)
  giveUp(`KESTROVA_PORT is "${port}", which is no port: it takes a number from 1 to 65535.`);
if (await wakeRunning(data)) {
  console.log('Kestrova is open already: its window has come to the front.');
  process.exit();
}
const fault = await portFault();
if (fault) giveUp(`${fault} KESTROVA_PORT chooses another port.`);
const lack = dataFault();
if (lack) giveUp(lack);
installDependencies();
if (!isDev) buildUi();
buildPrograms();

const service = start([
  ...['dist/programs/service.js', '--port', port],
  ...['--data', join(data, 'service.db'), '--ui', 'dist/ui'],
]);
const canOpen = process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY;
const openWindow = (...ui) => {
  const host = start(['dist/programs/host.js', ...ui, '--api', api, '--profile', data]);
  void host.ended.then((code) => end(code ?? 1));
};
// The window opens while the service starts; the host loads the first screen when it can be reached.
if (canOpen && findBrowser() && !isDev) openWindow('--ui', 'dist/ui');

void service.ended.then(() => end(1));
await firstMatch(service, /https?:\/\/\S+/);

let address = `http://127.0.0.1:${port}`;
if (isDev) {
  const vite = start([tool('vite', 'bin/vite.js')], { VITE_API_URL: api, VITE_GALLERY: '1' });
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
