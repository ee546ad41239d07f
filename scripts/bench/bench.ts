// npm run bench: how fast Kestrova is on this machine. `npm run bench -- board` runs only what has that name.
// BENCH_SCALE=4 takes 20,000 tasks in place of 5,000.
// BENCH_UI names the folder of another build, to compare the board, the task sheet and the register with.
import { join } from 'node:path';
import { openApp } from '../../tests/browser/openApp';
import { buildUi, root, run, tool } from '../ready.mjs';
import { measureBoard } from './board';
import { measureCallSheet } from './callSheet';
import { measureFirstLoad } from './firstLoad';
import { measureHostStart } from './hostStart';
import { measurePages } from './pages';
import { measureRegister } from './register';
import { measureReopenedSheet } from './reopenedSheet';
import { measureSelects } from './selects';
import { measureBillingSheet, measureTaskSheet } from './taskSheet';

async function selects(): Promise<string[]> {
  const uiDir = join(root, '.cache/gallery');
  run(process.execPath, [tool('vite', 'bin/vite.js'), 'build', '--logLevel', 'warn', '--outDir', uiDir], {
    env: { ...process.env, VITE_GALLERY: '1' },
  });
  const app = await openApp({ uiDir });
  try {
    await app.page.goto(`${app.url}/#/gallery`);
    return (await measureSelects(app.page)).map(
      ({ name, ms }) => `${name}: ${ms} ms to the slowest next frame`,
    );
  } finally {
    await app.close();
  }
}

const benches: Record<string, () => string[] | Promise<string[]>> = {
  'first load': measureFirstLoad,
  'host start': measureHostStart,
  pages: measurePages,
  selects,
  'task sheet': measureTaskSheet,
  'task sheet opened again': measureReopenedSheet,
  'billing sheet': measureBillingSheet,
  'call sheet': measureCallSheet,
  register: measureRegister,
  board: measureBoard,
};

buildUi();
const wanted = process.argv.slice(2).join(' ');
for (const [name, measure] of Object.entries(benches)) {
  if (wanted && !name.includes(wanted)) continue;
  console.log(`\n── ${name}`);
  try {
    for (const line of await measure()) console.log(line);
  } catch (error) {
    console.error(`failed: ${error instanceof Error ? error.message : error}`);
    process.exitCode = 1;
  }
}
