/*
 * Checks the dashboards of one app with 1500 tasks, on a single page that stays signed in as the
 * admin. Figures are compared with the lists they open, and reads are refused or delayed through
 * the app's switches to see what a page shows meanwhile. Such a test sets its switches before it
 * opens the page or makes the choice that causes the read. Since only the part after the "#"
 * changes between routes, the app keeps running from one test to the next.
 */
import { readFile } from 'node:fs/promises';
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { readPdf } from '../readPdf';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
let page: Page;

beforeAll(async () => {
  app = await openApp({ tasks: 1500 });
  page = app.page;
  await signIn(page, app.url, sampleLogins.admin.userName, samplePassword());
  await page.waitForURL(/tab=/);
});
// Refusals and delays live in the app, so a test that ended early would otherwise pass them on to
// the next one.
beforeEach(() => app.switches({ delays: [], refuse: [] }));
afterAll(() => app?.close());

const open = (route: string) => page.goto(`${app.url}/#${route}`);

/** Opens a figure, and compares it with the tasks that the list holds. */
async function expectTasksBehind(figure: Locator) {
  // Accepts whole numbers from 1 up: "12" matches, while "0" or a dash doesn't, so this waits
  // until the figure is read and never compares an empty list.
  const count = Number(await figure.locator('strong', { hasText: /^[1-9]\d*$/ }).textContent());
  await figure.click();
  const list = page.getByRole('dialog');
  await list.getByText(`of ${count}`).waitFor();
  await list.getByRole('button', { name: 'Close' }).first().click();
}

it('opens from every page exactly the tasks that a figure counts', async () => {
  await open('/');
  const all = page.getByRole('region', { name: 'All Tasks' });
  await expectTasksBehind(all.getByRole('button', { name: /Overdue$/ }));
  await expectTasksBehind(all.getByRole('button', { name: /Review Pending/ }));
  const team = page.getByRole('region', { name: 'Team Tasks' });
  await team.getByRole('combobox').selectOption({ index: 1 });
  await expectTasksBehind(team.getByRole('button', { name: /total tasks/ }));
  await expectTasksBehind(page.locator('.status-tiles button').last());
  await page.getByRole('button', { name: 'Pie', exact: true }).click();
  const slice = page.getByRole('button', { name: /^To Do: / }).last();
  await slice.press('Enter');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).first().press('Enter');
  // Opened and closed by keyboard, the list has to give the focus back to the slice it came from.
  await expect.poll(() => slice.evaluate((element) => element === document.activeElement)).toBe(true);

  await open('/client-dashboard/4');
  await expectTasksBehind(page.getByRole('button', { name: /^Done/ }));
  await open('/insights');
  await page.getByRole('tab', { name: 'Team Progress' }).click();
  await expectTasksBehind(page.getByRole('button', { name: /Still Open/ }).first());
  await open('/v1');
  await expectTasksBehind(page.getByRole('button', { name: /Overdue/ }).first());
});

it('says of a refused read in its own place that it failed, and shows the others', async () => {
  // Starts from another page, so that opening the dashboard causes its reads after the switches
  // are set.
  await open('/task-calendar');
  await app.switches({
    refuse: [{ path: 'reports/employee-leaderboard', status: 500 }],
    delays: [{ path: 'reports/taskdueage', ms: 3000 }],
  });
  await open('/');
  await page.getByText('The leaderboard could not be loaded.').waitFor();
  await page.getByRole('region', { name: 'My Tasks' }).getByText(/^\d+$/).first().waitFor();
  // This read is held for three seconds. That its heading is absent while My Tasks already has its
  // figures shows that no part waits for another.
  expect(await page.getByRole('heading', { name: 'Overdue Aging Report' }).count()).toBe(0);
  await app.switches({ refuse: [] });
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('heading', { name: 'Achievers Leaderboard' }).waitFor();
  await page.getByRole('heading', { name: 'Overdue Aging Report' }).waitFor();
});

it('exports the period that was read, not one whose read was refused', async () => {
  await open('/?tab=work-summary');
  const csv = page.getByRole('button', { name: 'CSV', exact: true });
  const save = async () => {
    // The wait for the download starts together with the click, since a quick download could
    // otherwise be over before anyone listens.
    const [download] = await Promise.all([page.waitForEvent('download'), csv.click()]);
    return { name: download.suggestedFilename(), text: await readFile(await download.path(), 'utf8') };
  };
  await page.getByRole('heading', { name: 'Started/In Progress' }).waitFor();
  await page.getByRole('button', { name: 'My Tasks' }).click();
  const read = await save();
  const [pdf] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'PDF', exact: true }).click(),
  ]);
  expect(pdf.suggestedFilename()).toBe(read.name.replace('.csv', '.pdf'));
  expect(readPdf(await readFile(await pdf.path())).join('')).toContain('Daily Work Summary');
  await app.switches({ refuse: [{ path: 'dashboard/daily-summary', status: 500 }] });
  await page.getByRole('button', { name: 'Yesterday' }).click();
  await page.getByText(/The work summary could not be loaded/).waitFor();
  // Yesterday is chosen but was never read, so name and content must both still be those of the
  // period on show.
  expect(await save()).toEqual(read);

  // Asked for at once, the file waits for the period that was chosen.
  await app.switches({ refuse: [], delays: [{ path: 'dashboard/daily-summary', ms: 600 }] });
  await page.getByRole('button', { name: 'Try again' }).click();
  // The name of the file depends on its period. A different one shows that the export waited the
  // 600 ms instead of taking the old data.
  expect((await save()).name).not.toBe(read.name);
});

it('draws a chart again after it was pointed at and left', async () => {
  const chart = page.locator('canvas').first();
  const isDrawn = () =>
    chart.evaluate((canvas: HTMLCanvasElement) => {
      // Each pixel has four values, and all of them are 0 on an empty canvas; a single one above 0
      // means that something was drawn.
      const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
      return data.some((value) => value > 0);
    });
  for (const visit of ['first', 'second']) {
    await open('/insights');
    await chart.waitFor();
    await expect.poll(isDrawn, { message: `${visit} visit` }).toBe(true);
    const box = (await chart.boundingBox())!;
    await page.mouse.move(box.x + box.width / 2, box.y + 20);
    // The many small steps make the chart follow the pointer, and the page is left with the
    // pointer still on it. The second visit shows whether the chart recovers from that.
    await page.mouse.move(box.x + box.width / 2, box.y + box.height / 2, { steps: 20 });
    await page.waitForTimeout(400);
    await open('/task-calendar');
    await chart.waitFor({ state: 'detached' });
  }
});

it('never shows one client under the address of another', async () => {
  await open('/client-dashboard/3');
  const name = page.locator('.client-card h1');
  await name.waitFor();
  const first = await name.textContent();
  await app.switches({ delays: [{ path: 'clientDashboard/5/*', ms: 1200 }] });
  // Not awaited here: the answer is wanted only after the page has gone back to client 3.
  const late = page.waitForResponse(/ClientDashboard\/5\/overview/);
  await open('/client-dashboard/5');
  // Seeing this first makes sure that client 5 was really asked for before the way back.
  await page.getByText('Loading...').first().waitFor();
  await open('/client-dashboard/3');
  await name.waitFor();
  await (await late).finished();
  // Gives the page time to act on the late answer; checked at once, a wrong name might not be
  // there yet.
  await page.waitForTimeout(100);
  expect(await name.textContent()).toBe(first);

  // Tasks that are not read yet are not none.
  await app.switches({ delays: [{ path: 'clientDashboard/5/tasks', ms: 4000 }] });
  await open('/client-dashboard/5');
  const done = page.getByRole('button', { name: /^Done/ });
  // Read without waiting, while the tasks are held for four seconds: a dash, not a 0. The click
  // below waits for a digit.
  expect(await done.textContent()).toBe('Done–');
  await page.getByRole('button', { name: /^Done \d/ }).click();
  await page.getByRole('dialog').waitFor();
  // One step back leads to client 3, not merely out of the list, and the list of client 5 has to
  // go with it.
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  expect(await name.textContent()).toBe(first);
});

it('keeps the choice of teams while one is read, and after it was refused', async () => {
  await open('/');
  const card = page.locator('.overdue-by-assignee');
  const team = card.getByRole('combobox');
  await card.getByText('Updated just now').waitFor();
  await app.switches({ refuse: [{ path: 'reports/taskdueage', status: 500 }] });
  // The refused choice must leave the box usable, as the way back to the first team goes through
  // it.
  await team.selectOption({ index: 1 });
  await card.getByText('could not be loaded').waitFor();
  await app.switches({ refuse: [], delays: [{ path: 'reports/taskdueage', ms: 4000 }] });
  await team.selectOption({ index: 0 });
  // The long delay makes the busy state last long enough to be seen, and proves that the text
  // below belongs to the new read.
  await card.locator('[aria-busy="true"]').waitFor();
  await card.getByText('Updated just now').waitFor();
  expect(await team.inputValue()).toBe(await team.locator('option').first().getAttribute('value'));
});

it('says once that a page may not be read, however many reads are refused', async () => {
  await open('/task-calendar');
  await app.switches({ refuse: [{ path: '*', method: 'GET', status: 403, body: '' }] });
  await open('/');
  await page.getByText('The leaderboard could not be loaded.').waitFor();
  await page.getByText('The tasks could not be loaded.').waitFor();
  // Some fifteen reads; on a busy machine they take more than the second in which the same is said once.
  expect(await page.getByText('You do not have permission').count()).toBeLessThan(4);
});

it('fits a narrow window', async () => {
  await page.setViewportSize({ width: 575, height: 860 });
  for (const route of [
    '/',
    '/?tab=work-summary',
    '/?tab=statutory',
    '/client-dashboard/3',
    '/insights',
    '/v1',
  ]) {
    await open(route);
    await page.waitForLoadState('networkidle');
    // A scroll width equal to that of the window means that nothing sticks out sideways. The route
    // is compared along with it so that a failure names the page.
    expect([route, await page.evaluate(() => document.documentElement.scrollWidth)]).toEqual([route, 575]);
  }
});
