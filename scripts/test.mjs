// npm test: sets up what it needs, then type check, lint, unit tests and browser tests, with one summary at the end.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { browserHint, buildUi, findBrowser, installDependencies, root, run, tool } from './ready.mjs';

function installBrowser() {
  if (findBrowser()) return;
  const mayInstall =
    process.platform === 'linux' && process.getuid?.() === 0 && !spawnSync('apt-get', ['-v']).error;
  if (mayInstall) {
    console.log('Installing the browser engine …');
    const quiet = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    };
    run('apt-get', ['update', '-qq'], quiet);
    run('apt-get', ['install', '-y', '-qq', 'chromium'], quiet);
  }
  if (!findBrowser()) {
    console.error(browserHint);
    process.exit(1);
  }
}

const steps = [];
function step(name, args) {
  const started = Date.now();
  console.log(`\n── ${name}`);
  const { status } = spawnSync(process.execPath, args, { cwd: root, stdio: 'inherit' });
  steps.push({ name, ok: status === 0, seconds: Math.round((Date.now() - started) / 1000) });
}

installDependencies();
installBrowser();
buildUi();
step('Type check', [tool('typescript', 'bin/tsc'), '--noEmit']);
step('Lint', [tool('eslint', 'bin/eslint.js'), '.', '--max-warnings', '0']);
const report = join(root, '.cache/tests.json');
mkdirSync(join(root, '.cache'), { recursive: true });
rmSync(report, { force: true });
step('Unit and browser tests', [
  tool('vitest', 'vitest.mjs'),
  'run',
  '--reporter=default',
  '--reporter=json',
  `--outputFile.json=${report}`,
]);

console.log('\n── Summary');
for (const { name, ok, seconds } of steps) console.log(`${ok ? '✓' : '✗'} ${name} (${seconds} s)`);
let counts = { numPassedTests: 0, numFailedTests: 0, success: false };
try {
  counts = JSON.parse(readFileSync(report, 'utf8'));
} catch {
  console.error('The tests wrote no report.');
}
console.log(`${counts.numPassedTests} passed, ${counts.numFailedTests} failed`);
process.exit(steps.every(({ ok }) => ok) && counts.numPassedTests > 0 ? 0 : 1);
