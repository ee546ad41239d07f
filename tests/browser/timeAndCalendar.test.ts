/*
 * Covers the screens on which time is booked, handed over and shown by month, with 1500 tasks in
 * the service. The tests share one signed-in page, and before each one the service's delays,
 * refusals and log are cleared, so a fault set by one test does not reach the next. Several tests
 * set a fault, act, and lift it again, and the order of those steps decides which request it
 * meets. Requests are counted by asking the service itself, not the page.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
let page: Page;

beforeAll(async () => {
  app = await openApp({ tasks: 1500 });
  page = app.page;
  await signIn(page, app.url, sampleLogins.admin.userName, samplePassword());
  // Waits until the sign-in has led on to a page with a tab, so that its own change of address
  // cannot cut across the first one opened by a test.
  await page.waitForURL(/tab=/);
});
beforeEach(() => app.switches({ delays: [], refuse: [], clearLog: true }));
afterAll(() => app?.close());

const open = (route: string) => page.goto(`${app.url}/#${route}`);

async function counted(request: string): Promise<number> {
  const reply = await fetch(`${app.url}/api/__switches`);
  const { counts } = (await reply.json()) as { counts: Record<string, number> };
  // The keys are method and path, such as "POST tasks/timesheets". A request that was never made
  // has no entry and counts as 0.
  return counts[request] ?? 0;
}

it('keeps typed time through a refusal, a read and another tab, and books it once', async () => {
  await open('/board?tab=mytask');
  const rows = page.locator('.my-task-row');
  const [first, second] = [rows.nth(0), rows.nth(1)];
  const unsaved = page.getByText('You have unsaved changes');
  await first.getByLabel('Hours').fill('1');
  await first.getByLabel('Minutes').fill('30');
  await second.getByLabel('Minutes').fill('20');
  await second.getByLabel('WORK NOTE').fill('Called the client');

  await app.switches({ refuse: [{ path: 'tasks/timesheets', method: 'POST', times: 1 }] });
  await first.getByRole('button', { name: 'Save' }).click();
  await page.getByText('Refused by a test.').waitFor();
  expect(await first.getByLabel('Hours').inputValue()).toBe('1');

  // The log is cleared after the refused attempt, so that the count below speaks of this save
  // alone. The delay keeps the request on its way during the second click and while the other row
  // is typed in.
  await app.switches({ clearLog: true, delays: [{ path: 'tasks/timesheets*', ms: 400 }] });
  await first.getByRole('button', { name: 'Save' }).dblclick();
  // What is on its way is not sent again with the rest.
  await second.getByLabel('Minutes').fill('25');
  await page.getByText('Timesheet saved successfully').waitFor();
  expect(await counted('POST tasks/timesheets')).toBe(1);
  expect(await first.getByLabel('Hours').inputValue()).toBe('');

  // Leaves the tab and comes back, which must not cost the second row its unsaved minutes and
  // note.
  await open('/board?tab=mytimesheet');
  await page.getByRole('button', { name: 'This Week' }).waitFor();
  await open('/board?tab=mytask');
  await unsaved.waitFor();
  expect(await second.getByLabel('Minutes').inputValue()).toBe('25');
  expect(await second.getByLabel('WORK NOTE').inputValue()).toBe('Called the client');

  // A page for people on their way to a server that is being looked after, with status 200.
  await page.route(
    '**/tasks/timesheets/bulk?*',
    (route) => route.fulfill({ contentType: 'text/html', body: '<h1>Back soon</h1>' }),
    { times: 1 },
  );
  await page.getByRole('button', { name: 'Save All Changes' }).click();
  await page.getByText('Failed to save timesheet').waitFor();
  // The answer had status 200 but was no JSON, so it must be taken as a failure and the typed time
  // kept.
  expect(await second.getByLabel('Minutes').inputValue()).toBe('25');

  await page.getByRole('button', { name: 'Save All Changes' }).dblclick();
  await page.getByText('All timesheets saved successfully').waitFor();
  await unsaved.waitFor({ state: 'detached' });
  // The attempt answered with HTML never reached the service. The one request counted is thus that
  // of the double click.
  expect(await counted('POST tasks/timesheets/bulk')).toBe(1);
  await second.getByRole('button', { name: 'View existing timesheets' }).click();
  const booked = page.getByRole('dialog').getByRole('row', { name: /Called the client/ });
  await booked.first().waitFor();
  expect(await booked.count()).toBe(1);
  expect(await booked.textContent()).toContain('00:25');
  await page.getByTitle('Close').click();
});

it('shows the work of the chosen user, not that of a late answer', async () => {
  await open('/board?tab=tasktransfer');
  const choose = async (name: string) => {
    await page.locator('#task-transfer-from').fill(name);
    await page.locator('#task-transfer-from').press('Enter');
  };
  const users = sampleLogins;
  await choose(users.supervisor.fullName);
  const held = page.getByRole('heading', { name: /^Tasks \(/ });
  // The heading goes on after "Tasks (", so its whole text is kept to tell one user's work from
  // the other's.
  const heldBefore = await held.textContent();

  await app.switches({ delays: [{ path: 'user/*/task-assignment-status', ms: 900 }] });
  const late = page.waitForResponse(/task-assignment-status/);
  const asked = page.waitForRequest(/task-assignment-status/);
  await choose(users.user.fullName);
  // The delay may be lifted only when this request is out, or it would not be the slow one. The
  // next choice is then answered without it.
  await asked;
  await app.switches({ delays: [] });
  await choose(users.supervisor.fullName);
  await held.waitFor();
  expect(await held.textContent()).toBe(heldBefore);
  await (await late).finished();
  await page.waitForTimeout(100);
  expect(await held.textContent()).toBe(heldBefore);
});

it.each([
  ['/board?tab=tasktransfer', 'From User', 'Company/Users', sampleLogins.user.fullName],
  ['/Time-Sheet', 'Choose A Project', 'Projects', 'GST Returns'],
])('offers at %s what could not be read at first', async (route, select, path, choice) => {
  // No number of times is given, so the refusal holds through the opening and the reload, until it
  // is lifted below.
  await app.switches({ refuse: [{ path, method: 'GET', status: 500 }] });
  await open(route);
  // The wait starts before the reload, or a quick answer could be missed.
  const refused = page.waitForResponse((reply) => reply.url().includes(`/api/${path}`));
  await page.reload();
  await refused;
  await app.switches({ refuse: [] });
  await page.getByLabel(select).click();
  // The option can appear only if the list is read again after the refusal.
  await page.getByRole('option', { name: choice }).waitFor();
});

it('exports the month as UTF-8 without formulas, and fits a narrow window', async () => {
  await open('/task-calendar');
  // The wait for the download starts together with the click, so that it cannot come unnoticed.
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Export as CSV' }).click(),
  ]);
  const text = await readFile(await download.path(), 'utf8');
  // On the 30th of a month with 31 days this gives the 2nd of the next, and the titles are then
  // not looked for in this month's file.
  const due = new Date(Date.now() + 3 * 86_400_000);
  // The odd titles of the sample are due in three days, perhaps next month.
  if (due.getMonth() === new Date().getMonth()) {
    expect(text).toContain('"வருமான வரி தாக்கல்"');
    // The apostrophe in front makes a spreadsheet take the cell for text.
    expect(text).toContain(`"'=SUM(A1:A9) check of the ledger"`);
  }
  // Looks at the first character inside the quotes of each field, at the start of a line or after
  // a comma. A field that begins "'= passes, one that begins "= does not.
  expect(text).not.toMatch(/(^|,)"[=+@]/m);

  await page.setViewportSize({ width: 767, height: 860 });
  const today = page.locator('.calendar-day.today');
  // In place of single tasks stands their number.
  await expect.poll(() => today.getByRole('button').count()).toBe(1);
  // The button's text is the number itself, and the dialog it opens must list just as many rows.
  const count = Number(await today.getByRole('button').textContent());
  expect(count).toBeGreaterThan(10);
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBeLessThanOrEqual(767);
  await today.getByRole('button').click();
  expect(await page.getByRole('dialog').locator('tbody tr').count()).toBe(count);
});
