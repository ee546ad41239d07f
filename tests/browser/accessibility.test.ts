/*
 * Runs axe over the screens of the app in a real browser, then checks how the keyboard moves
 * through two settings pages. One app with an administrator signed in serves all tests. The
 * addresses come from the route and tab tables, so a new entry there is covered without a change
 * here. They are split between two extra pages that work side by side, and what they find is
 * gathered into one list that has to be empty.
 */
import { join } from 'node:path';
import type { AxeResults, RunOptions } from 'axe-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { root } from '../../scripts/ready.mjs';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { shellRoutes } from '../../ui/shell/routes/shellRoutes';
import { boardTabs } from '../../ui/shell/tabs/boardTabs';
import { settingsTabs } from '../../ui/shell/tabs/settingsTabs';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 120 });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app.close());

/**
 * A route with a parameter gets the number 1 in its place, except the task page, which opens task
 * 101.
 */
const addresses = [
  ...shellRoutes
    // The first tabs of these two are among the tabs.
    .filter(({ page, path }) => page && path !== '/board' && path !== '/settings')
    .map(({ path }) => (path === '/task/:id' ? '/task/101' : path.replace(/:\w+/, '1'))),
  ...Object.keys(boardTabs).map((key) => `/board?tab=${key}`),
  ...Object.keys(settingsTabs).map((key) => `/settings?tab=${key}`),
];

const options: RunOptions = {
  resultTypes: ['violations'],
  elementRef: false,
  // The signs on the editor's tools are pictures, made of letters.
  rules: { 'label-content-name-mismatch': { enabled: false } },
};

/** The serious faults of some screens, looked at one after the other. */
async function faultsOf(screens: string[]): Promise<string[]> {
  // A page of its own lets two calls run at the same time without steering each other.
  const page = await app.context.newPage();
  // An init script runs again in each document the page loads, so axe is there after every goto.
  await page.addInitScript({ path: join(root, 'node_modules/axe-core/axe.min.js') });
  // Counts the requests under way: up at the start, down at the end, whether that is success or
  // failure.
  let running = 0;
  page.on('request', () => running++);
  page.on('requestfinished', () => running--);
  page.on('requestfailed', () => running--);
  const faults: string[] = [];
  for (const screen of screens) {
    // A request of the last screen whose end was not reported would otherwise keep the loop below
    // waiting. The number put before the hash makes the address differ by more than its hash,
    // which is what forces a real load.
    running = 0;
    // Loaded anew: otherwise the screen before stays until the next one's code is there.
    await page.goto(`${app.url}/?${screens.indexOf(screen)}#${screen}`);
    await page.locator('main').waitFor();
    // Waits at least once, because a screen may ask for its data only after main is there, and
    // goes on until nothing is under way.
    do await page.waitForTimeout(150);
    while (running > 0);
    // The function runs inside the page and can't reach variables here, so the options are handed
    // over as an argument.
    const { violations } = await page.evaluate(
      (given) => (window as never as { axe: { run: (given: object) => Promise<AxeResults> } }).axe.run(given),
      options,
    );
    for (const { id, impact, nodes } of violations) {
      if (impact === 'serious' || impact === 'critical') {
        // Three places for a rule and 200 characters for a place keep a failure readable.
        faults.push(...nodes.slice(0, 3).map(({ html }) => `${screen} ${id}: ${html.slice(0, 200)}`));
      }
    }
  }
  return faults;
}

it('can be read and worked with by everybody, on every screen', async () => {
  // Neighbours go to different pages: of five addresses, one page takes 0, 2 and 4, the other 1
  // and 3.
  const [even, odd] = [0, 1].map((rest) => addresses.filter((_, at) => at % 2 === rest));
  expect((await Promise.all([faultsOf(even!), faultsOf(odd!)])).flat()).toEqual([]);
}, 240_000);

it('leads the keyboard past the menu to the first row of a list', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/settings?tab=teams`);
  await page.locator('.ag-row button').first().waitFor();
  await page.locator('.skip-link').press('Enter');
  expect(await page.locator(':focus').getAttribute('title')).toBe('View/Edit Team');
});

it('brings what the keyboard reaches out from under the header, and moves no page under the mouse', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/settings?tab=features`);
  const choice = page.getByText('Status Constraints', { exact: true });
  const top = () => choice.evaluate((element) => element.getBoundingClientRect().top);
  await choice.waitFor();
  // Brings the choice to 75 pixels below the window's top: from 500 it scrolls by 425. A page that
  // moved on the click would show another value below.
  await page.evaluate((by) => window.scrollBy(0, by), (await top()) - 75);
  await choice.click();
  expect(await top()).toBeCloseTo(75, 0);

  // Going backwards reaches something above the choice, where the header could cover it.
  await page.keyboard.press('Shift+Tab');
  expect(
    await page.evaluate(() => document.activeElement!.getBoundingClientRect().top),
  ).toBeGreaterThanOrEqual(60);
});
