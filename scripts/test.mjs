// npm test: sets up what it needs, then type check, lint, formatting, unit tests and browser tests, with the tests' summary at the end.
import { spawnSync } from 'node:child_process';
import { browserHint, buildUi, findBrowser, installDependencies, root, run, tool } from './ready.mjs';
import { missingPackages } from './testPrograms.mjs';

function installPrograms() {
  const missing = missingPackages();
  if (!findBrowser()) missing.unshift('chromium');
  const mayInstall =
    process.platform === 'linux' && process.getuid?.() === 0 && !spawnSync('apt-get', ['-v']).error;
  if (missing.length && mayInstall) {
    console.log(`Installing ${missing.join(', ')} …`);
    const quiet = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    };
    run('apt-get', ['update', '-qq'], quiet);
    run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...missing], quiet);
  }
  if (!findBrowser()) {
    console.error(browserHint);
    process.exit(1);
  }
  const lacking = missingPackages();
  if (lacking.length)
    console.log(`The tests of the desktop window are left out: they need ${lacking.join(', ')}.`);
}

/** Runs one of the project's tools; the time it took and what became of it stand below its output. */
function check(name, args) {
  const started = Date.now();
  console.log(`\n── ${name}`);
  const { status } = spawnSync(process.execPath, args, { cwd: root, stdio: 'inherit' });
  const seconds = Math.round((Date.now() - started) / 1000);
  console.log(status === 0 ? `✓ passed (${seconds} s)` : `✗ failed (${seconds} s)`);
  return { name, ok: status === 0 };
}

installDependencies();
installPrograms();
buildUi();
const checks = [
  check('Type check', [tool('typescript', 'bin/tsc'), '--noEmit']),
  check('Lint', [tool('eslint', 'bin/eslint.js'), '.', '--max-warnings', '0']),
  check('Formatting', [tool('prettier', 'bin/prettier.cjs'), '--check', '--log-level', 'warn', '.']),
];
console.log('\n── Unit and browser tests');
const tests = spawnSync(process.execPath, [tool('vitest', 'vitest.mjs'), 'run', ...process.argv.slice(2)], {
  cwd: root,
  stdio: 'inherit',
});

// The tests' own summary is the last word, unless something before them failed.
const failed = checks.filter(({ ok }) => !ok);
for (const { name } of failed) console.log(`✗ ${name} failed, see above.`);
process.exit(tests.status === 0 && failed.length === 0 ? 0 : 1);
