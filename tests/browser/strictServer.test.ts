/*
 * Runs the page from one server and its data from a second one in strict mode, and walks the app
 * through its main work there. Setup starts both and plants a script that points the page to the
 * second server, so it must finish before the first sign-in loads anything. The two tests share
 * one page: the first takes a task from creation to invoice as the sample admin, the second
 * registers a new firm and opens its empty screens.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { startService, type RunningService } from '../../service/startService';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
let server: RunningService;

beforeAll(async () => {
  app = await openApp({ tasks: 20 });
  server = await startService({ tasks: 20, switches: true });
  await fetch(`${server.url}/api/__switches`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ strict: true }),
  });
  // As the desktop window names the server to its page, before the page's own scripts run.
  await app.page.addInitScript((api) => {
    const name = () => document.querySelector('meta[name="kestrova-api"]')?.setAttribute('content', api);
    // The init script runs before the document is parsed, when the meta tag cannot be found yet.
    // The first change of state comes at the end of parsing, ahead of deferred and module scripts,
    // and once is enough.
    document.addEventListener('readystatechange', name, { once: true });
  }, `${server.url}/api`);
});
afterAll(async () => {
  await app?.close();
  await server?.close();
});

it('carries a task from its creation to its invoice with a server elsewhere that answers no more than it must', async () => {
  const { page, url } = app;
  const faults: string[] = [];
  // Collects uncaught errors from the start, so that one thrown on any screen along the way fails
  // the comparison at the end.
  page.on('pageerror', ({ message }) => faults.push(message));
  await signIn(page, url, sampleLogins.admin.userName, samplePassword());

  await page.goto(`${url}/#/task`);
  const form = page.locator('.task-container-form');
  const title = form.getByLabel('Task Title');
  for (const [field, search] of [
    ['Project', 'GST Returns'],
    ['Client', 'Sri Murugan Traders'],
    ['Assignee', 'Meera Pillai'],
  ] as const) {
    await form.getByLabel(field, { exact: true }).fill(search);
    await page.getByRole('option', { name: search, exact: true }).first().click();
  }
  await page.keyboard.press('Escape');
  await form.locator('[name="estimatedHours"]').fill('2');
  const save = page.getByRole('button', { name: 'Save Task' });
  await title.fill('Return of the trust');
  await save.click();
  await page.getByText('Task created successfully').waitFor();
  await title.fill('Return of the trust, corrected');
  await save.click();
  await page.getByText('Task updated successfully').waitFor();

  const tab = page.locator('#task-data-tab-content');
  await tab.getByRole('combobox', { name: 'Comment' }).fill('Ledger received');
  await tab.getByRole('button', { name: 'Save Comment' }).click();
  const written = await tab.locator('.comment-item', { hasText: 'Ledger received' }).textContent();
  const [, day, month, year, time] = /(\d\d)\/(\d\d)\/(\d{4}) (\d\d:\d\d [AP]M)/.exec(written!)!;
  // A stamp that begins 14/02 is turned into 02/14, because the month is read first here. With
  // +0530, 02:30 PM means 09:00 UTC, whatever zone the test machine is in.
  const age = Date.now() - Date.parse(`${month}/${day}/${year} ${time} GMT+0530`);
  expect(age).toBeLessThan(5 * 60_000);

  await page.locator('.task-rhs-panel').getByRole('button', { name: 'Time sheet', exact: true }).click();
  await tab.getByRole('button', { name: 'Add Timesheet' }).click();
  const dialog = page.getByRole('dialog').last();
  await dialog.getByPlaceholder('mins').fill('25');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await tab.locator('.time-sheet-item', { hasText: '0:25' }).waitFor();

  await page.goto(`${url}/#/task-list`);
  await page.getByText('Return of the trust, corrected').waitFor();
  // The second save has to change the task just created. Had it created another, two titles would
  // match.
  expect(await page.getByText(/^Return of the trust/).count()).toBe(1);

  await page.goto(`${url}/#/invoice-list?tab=invoices`);
  await page.getByRole('button', { name: 'Create Invoice' }).click();
  // A locator is looked up anew at each use, so this one, made for the time sheet, now finds the
  // invoice's dialog.
  const number = dialog.getByPlaceholder('Invoice Number');
  // The number may appear after the dialog does. An empty field does not match, so the poll waits
  // for a final digit before the value is read.
  await expect.poll(() => number.inputValue()).toMatch(/\d$/);
  const made = await number.inputValue();
  await dialog.getByLabel('Client').fill('Sri Murugan');
  await page.keyboard.press('Enter');
  await dialog.getByLabel('ITEM 1').fill('Return');
  await dialog.getByLabel('PRICE 1').fill('500');
  await dialog.getByRole('button', { name: 'Save and Close' }).click();
  await page.getByRole('row', { name: made }).getByText('₹500.00').waitFor();
  expect(faults).toEqual([]);
});

it('shows a firm that has nothing yet its reports and lists, though each empty one comes as null', async () => {
  const { page, url } = app;
  await page.evaluate(() => sessionStorage.clear());
  await page.goto(`${url}/#/register`);
  // The address before it differs from the last one only after the hash, which loads no new
  // document. Without the reload the app would run on with what it held in memory.
  await page.reload();
  const firm = { userName: 'founder', email: 'founder@example.in', companyName: 'Founder & Co' };
  // The keys double as the ids of the form's inputs.
  for (const [name, text] of Object.entries({ ...firm, password: 'Opening2026' }))
    await page.locator(`#${name}`).fill(text);
  await page.getByRole('button', { name: 'Register' }).click();
  await page.getByText('Registered successfully').waitFor();
  await signIn(page, url, firm.userName, 'Opening2026');
  for (const [address, shown] of [
    ['?tab=work-summary', 'No completed tasks'],
    ['leads-board?tab=activityreport', 'No activity in this range'],
    ['task-list', 'No tasks yet'],
  ]) {
    await page.goto(`${url}/#/${address}`);
    await page.getByText(shown!).first().waitFor();
  }
});
