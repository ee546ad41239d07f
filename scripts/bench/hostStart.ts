/*
 * Starts the host program repeatedly on a test desktop and reports median times to its window and
 * to its first painted screen, beside those of a bare browser window. Each start is ended before
 * the next begins, because the wait for a window is satisfied by whatever window the desktop
 * already shows. The profile folders stay in place between starts, so the timed ones build on what
 * the untimed first pair left behind.
 */
import { spawn } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { openDesk, waitFor, type Desk } from '../../tests/browser/host/desktopHost';
import { buildPrograms, findBrowser, root } from '../ready.mjs';

const RUNS = 5;

/** From the start of the process to the window on the screen, and to the first screen drawn in it; on a warm machine. */
export async function measureHostStart(): Promise<string[]> {
  buildPrograms();
  const desk = await openDesk();
  try {
    // The first start makes the profile and fills the caches.
    await startOnce(desk);
    await startBare(desk);
    const times: { window: number; screen: number; bare: number }[] = [];
    for (let run = 0; run < RUNS; run++)
      times.push({ ...(await startOnce(desk)), bare: await startBare(desk) });
    // Sorts the five values and takes index 2, the third smallest: 410, 395, 600, 402, 399 gives
    // 402.
    const middle = (values: number[]) => Math.round(values.sort((a, b) => a - b)[Math.floor(RUNS / 2)]!);
    return [
      `Main window on the screen: ${middle(times.map(({ window }) => window))} ms`,
      `An empty window of the same browser, for comparison: ${middle(times.map(({ bare }) => bare))} ms`,
      `First screen drawn in it: ${middle(times.map(({ screen }) => screen))} ms`,
    ];
  } finally {
    await desk.close();
  }
}

async function startOnce(desk: Desk) {
  const profile = join(desk.folder, 'profile');
  const portFile = join(profile, 'window/DevToolsActivePort');
  // A port file left by the former start would be read below as if it were this one's.
  rmSync(portFile, { force: true });
  // Port 0 lets the browser choose a free port, which it writes to the first line of that file.
  const env = { ...desk.env, KESTROVA_BROWSER_FLAGS: '--password-store=basic --remote-debugging-port=0' };
  const started = Date.now();
  const host = spawn(process.execPath, [join(root, 'dist/programs/host.js'), '--profile', profile], {
    cwd: root,
    env,
  });
  const ended = new Promise((resolve) => host.once('exit', resolve));
  await waitFor(() => desk.windows().length);
  const window = Date.now() - started;

  const port = await waitFor(() => readFileSync(portFile, 'utf8').split('\n')[0]);
  const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`);
  const painted = await waitFor(() =>
    browser
      .contexts()[0]!
      .pages()[0]!
      .evaluate(() => {
        // The paint time counts from the page's time origin; the sum of both is a clock time that
        // can be compared with Date.now() out here. A start at 1000, an origin of 1400 and a paint
        // at 250 give 1650, thus 650 ms. Zero keeps the wait going until an https page has
        // painted.
        const [paint] = performance.getEntriesByName('first-contentful-paint');
        return paint && location.protocol === 'https:' ? performance.timeOrigin + paint.startTime : 0;
      }),
  );
  await browser.close();
  host.kill();
  await ended;
  return { window, screen: painted - started };
}

/** What the machine itself needs for a window. */
async function startBare(desk: Desk): Promise<number> {
  const started = Date.now();
  const browser = spawn(
    findBrowser()!,
    [
      `--user-data-dir=${join(desk.folder, 'bare')}`,
      ...['--password-store=basic', '--no-first-run', '--app=data:text/html,'],
      ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
    ],
    { env: desk.env, stdio: 'ignore' },
  );
  const ended = new Promise((resolve) => browser.once('exit', resolve));
  await waitFor(() => desk.windows().length);
  const window = Date.now() - started;
  browser.kill();
  await ended;
  return window;
}
