// npm start: sets up, starts the local service and opens Kestrova in its window. `--dev` reloads the UI as it changes.
import { spawn } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { browserHint, buildHost, buildUi, findBrowser, installDependencies, root, tool } from './ready.mjs';

const isDev = process.argv.includes('--dev');
const port = process.env.KESTROVA_PORT ?? '5181';
const children = new Set();
let ending = false;

function dataFolder() {
  const { KESTROVA_DATA, APPDATA, XDG_DATA_HOME } = process.env;
  if (KESTROVA_DATA) return KESTROVA_DATA;
  if (process.platform === 'win32') return join(APPDATA ?? homedir(), 'Kestrova');
  if (process.platform === 'darwin') return join(homedir(), 'Library/Application Support/Kestrova');
  return join(XDG_DATA_HOME ?? join(homedir(), '.local/share'), 'kestrova');
}

function start(args, options = {}) {
  const child = spawn(process.execPath, args, {
    cwd: root,
    stdio: ['ignore', 'pipe', 'inherit'],
    ...options,
  });
  children.add(child);
  child.on('exit', () => children.delete(child));
  return child;
}

/** Ends everything; the service gets the time to write its data. */
function end(code = 0) {
  if (ending) return;
  ending = true;
  const leave = () => process.exit(code);
  if (children.size === 0) leave();
  for (const child of children) {
    child.on('exit', () => children.size === 0 && leave());
    child.kill('SIGTERM');
  }
  setTimeout(leave, 5000).unref();
}
process.on('SIGINT', () => end());
process.on('SIGTERM', () => end());

/** Passes a child's lines on and resolves at the first one that matches. */
const firstLine = (child, pattern) =>
  new Promise((resolve, reject) => {
    let text = '';
    child.stdout.on('data', (part) => {
      process.stdout.write(part);
      const found = pattern.exec((text += part));
      if (found) resolve(found);
    });
    child.on('exit', (code) => reject(new Error(`ended with code ${code}`)));
  });

installDependencies();
if (!isDev) buildUi();
buildHost();

const data = dataFolder();
mkdirSync(data, { recursive: true });
const service = start([
  ...['--import', 'tsx', 'service/serve.ts', '--port', port],
  ...['--data', join(data, 'service.json'), '--ui', 'dist/ui'],
]);
const canOpen = process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY;
const openWindow = (...ui) => {
  const host = start(
    ['dist/host/host.js', ...ui, '--api', `http://127.0.0.1:${port}/api`, '--profile', data],
    { stdio: ['ignore', 'inherit', 'inherit'] },
  );
  host.on('exit', (code) => end(code ?? 0));
};
// The window opens while the service starts; the host loads the first screen when it can be reached.
if (canOpen && findBrowser() && !isDev) openWindow('--ui', 'dist/ui');

try {
  await firstLine(service, /https?:\/\/\S+/);
} catch {
  // Kestrova runs already: its window comes to the front, and the host that we started ends everything here.
  await new Promise((resolve) => setTimeout(resolve, 3000));
  console.error(
    `The local service could not start. Is port ${port} in use? KESTROVA_PORT chooses another one.`,
  );
  end(1);
}
service.on('exit', () => end(1));

let address = `http://127.0.0.1:${port}`;
if (isDev) {
  const env = { ...process.env, VITE_API_URL: `http://127.0.0.1:${port}/api`, VITE_GALLERY: '1' };
  const vite = start([tool('vite', 'bin/vite.js')], { env });
  address = (await firstLine(vite, /http:\/\/[\d.]+:\d+/))[0];
}

if (!canOpen) console.log(`\nThere is no display here. Kestrova runs in a browser at ${address}`);
else if (!findBrowser()) console.log(`\n${browserHint}\nUntil then Kestrova runs at ${address}`);
else if (isDev) openWindow('--dev-ui', address);
console.log('Ctrl+C ends everything.');
