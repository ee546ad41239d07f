// Sets the project up with nothing but Node's own modules. Run by itself it installs the dependencies; who needs the built UI asks for it.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export { browserHint, findBrowser } from '../main/platform/chromium/findBrowser.mjs';

export const root = fileURLToPath(new URL('..', import.meta.url));
const cache = join(root, '.cache');

export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options });
  if (error || status !== 0) {
    console.error(`\n"${command} ${args.join(' ')}" failed${error ? `: ${error.message}` : ''}.`);
    process.exit(status || 1);
  }
}

/** npm as the one that started us, or the one on the path; on Windows it is a script and needs a shell. */
const npm = (args) =>
  process.env.npm_execpath?.endsWith('.js')
    ? run(process.execPath, [process.env.npm_execpath, ...args])
    : run(process.platform === 'win32' ? 'npm.cmd' : 'npm', args, { shell: process.platform === 'win32' });

/** The tool's script in node_modules, run by this very Node. */
export const tool = (name, bin) => join(root, 'node_modules', name, bin);

const same = (stamp, value) =>
  existsSync(join(cache, stamp)) && readFileSync(join(cache, stamp), 'utf8') === value;
const remember = (stamp, value) => {
  mkdirSync(cache, { recursive: true });
  writeFileSync(join(cache, stamp), value);
};
const hash = (text) => createHash('sha256').update(text).digest('hex');

export function installDependencies() {
  const lock = hash(readFileSync(join(root, 'package-lock.json')) + process.version + process.platform);
  if (existsSync(join(root, 'node_modules')) && same('dependencies', lock)) return;
  console.log('Installing dependencies …');
  npm(['ci', '--no-fund', '--no-audit', '--loglevel=error']);
  remember('dependencies', lock);
}

function sourceState(folder) {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
    .map((entry) => join(entry.parentPath ?? entry.path, entry.name))
    .sort()
    .map((file) => `${file}:${statSync(file).size}:${statSync(file).mtimeMs}`)
    .join('\n');
}

/** The settings that a build takes from the environment. */
const buildSettings = () =>
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('VITE_'))
    .sort()
    .join('\n');

export function buildUi() {
  const state = hash(
    sourceState(join(root, 'ui')) +
      readFileSync(join(root, 'vite.config.ts')) +
      readFileSync(join(root, 'package-lock.json')) +
      buildSettings(),
  );
  if (existsSync(join(root, 'dist/ui/index.html')) && same('ui', state)) return;
  console.log('Building the user interface …');
  // The test runner names its own environment, in which the libraries would be built for development.
  run(process.execPath, [tool('vite', 'bin/vite.js'), 'build', '--logLevel', 'warn'], {
    env: { ...process.env, NODE_ENV: 'production' },
  });
  remember('ui', state);
}

/** Bundled, the host and the service start in less than half the time that the compiler on the fly takes. */
export function buildPrograms() {
  const sources = ['main', 'service', 'scripts', 'ui/core'].map((folder) => sourceState(join(root, folder)));
  const state = hash(sources.join('\n') + root);
  if (existsSync(join(root, 'dist/programs/host.js')) && same('programs', state)) return;
  run(process.execPath, [join(root, 'scripts/buildPrograms.mjs')]);
  remember('programs', state);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) installDependencies();
