/*
 * Types ahead of a slow service and checks that the app loses no key and acts on what was typed,
 * not on what had loaded by then. Setup signs in and books some time at full speed, then slows the
 * answers for all tests. Each test moves the focus, sends its keys without waiting for the screen,
 * and afterwards compares fields, requests, saved files or stored tasks. The tests share one page
 * and its service, so tasks and delays of one can still be there in the next.
 */
import { readFile } from 'node:fs/promises';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { askAs, openApp, signIn, type OpenedApp } from './openApp';

/** A practised hand, against a service that takes its time. */
const KEY = { delay: 25 };
/**
 * At 25 ms a key, about 12 keys fit into the wait for one answer.
 */
const ANSWER_MS = 300;

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 200 });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
  // The reports show this month, of which today may be the first day.
  await askAs(app.page, 'POST', 'tasks/timesheets', { taskId: 101, timeSpent: 30 });
  await app.switches({ delayMs: ANSWER_MS });
});
afterAll(() => app?.close());

/** Types texts and presses keys (in brackets), without a look at the screen. */
async function type(...keys: string[]) {
  for (const key of keys) {
    // "[Control+a]" loses its brackets and is pressed as one chord. Anything else is typed letter
    // by letter.
    if (key.startsWith('[')) await app.page.keyboard.press(key.slice(1, -1), KEY);
    else await app.page.keyboard.type(key, KEY);
  }
}

it('stores each task as it was typed, though the one before is still on its way', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/board?tab=tasksheet`);
  await page.locator('.sheet-row').first().waitFor();
  await page.locator('#tsheet-draft-client:enabled').focus();
  const titles = ['Prepare 26Q', 'Meet the auditor', 'Third in a row'];
  for (const title of titles) {
    await type('sri', '[Enter]', '[Tab]', 'gst', '[Enter]', '[Tab]', '[Control+a]', title);
    // The last Enter saves the task, and the next round types on at once, while that request is
    // still unanswered.
    await type('[Tab]', 'meera', '[Tab]', '[Enter]');
  }
  await page.locator('.sheet-row', { hasText: titles[2] }).waitFor();
  type Stored = { id: number; title: string; targetDate?: string; taskAssignees: unknown[] };
  const stored = await askAs<Stored[]>(page, 'GET', 'tasks/board');
  // The highest ids belong to the tasks created last. Titles are compared in sorted order, since
  // the three may have been stored in another order than typed.
  const newest = stored.sort((a, b) => b.id - a.id).slice(0, 3);
  expect(newest.map(({ title }) => title).sort()).toEqual([...titles].sort());
  // Title alone would not show a mix-up of fields, so each task must also have its date and
  // exactly one assignee.
  expect(newest.every((task) => task.targetDate && task.taskAssignees.length === 1)).toBe(true);

  // The row is open for the keys right after its pencil, though its task has yet to arrive.
  const row = page.locator('.sheet-row', { hasText: titles[0] });
  await row.getByRole('button', { name: /^Edit row/ }).focus();
  await type('[Enter]', '[Tab]', '[Tab]', '[End]', ' at once', '[Enter]');
  // So is the next one, while the first is being saved.
  await page
    .locator('.sheet-row', { hasText: titles[1] })
    .getByRole('button', { name: /^Edit row/ })
    .focus();
  await type('[Enter]', '[Tab]', '[Tab]', '[End]', ' too', '[Enter]');
  await page.locator('.sheet-row', { hasText: `${titles[0]} at once` }).waitFor();
  await page.locator('.sheet-row', { hasText: `${titles[1]} too` }).waitFor();
});

it('takes the keys right after a row was opened, and a day over the one that stood there', async () => {
  const { page, url } = app;
  for (const address of ['settings?tab=clientGroups', 'schedules']) {
    await page.goto(`${url}/#/${address}`);
    await page
      .getByRole('button', { name: /^View\/Edit/ })
      .first()
      .focus();
    await type('[Enter]', 'Typed at once');
    const name = page.getByRole('dialog').getByRole('textbox').first();
    // The whole value has to match, so a lost first letter fails, and so does the old name left
    // beside the new one.
    expect(await name.inputValue()).toBe('Typed at once');
    await name.press('Enter');
    await page.locator('.ag-row', { hasText: 'Typed at once' }).waitFor();
  }
  await page
    .getByRole('button', { name: /Typed at once/ })
    .first()
    .focus();
  await type('[Enter]');
  const day = page.getByLabel('Start Date', { exact: true });
  // Focus waits here until the field is enabled, as the keys that follow do not wait for anything.
  await day.and(page.locator(':enabled')).focus();
  // Eight digits without slashes must replace the day that is there, giving 15/01/2027, with none
  // of the old digits left over.
  await type('15012027', '[Tab]');
  expect(await day.inputValue()).toBe('15/01/2027');
});

it('takes a number of the own country for one, also typed over one from abroad', async () => {
  const { page, url } = app;
  // The word before the hash makes this a new address, so the page is loaded afresh and nothing
  // from the last test stays open.
  await page.goto(`${url}/?phone#/task/101`);
  await page.getByRole('button', { name: 'Add New Client' }).first().click();
  const phone = page.getByRole('dialog').getByLabel('Mobile');
  await phone.focus();
  // The first number brings a foreign country code. The second has none and must be read as one of
  // the own country, shown in two groups of five.
  await type('+14155552671', '[Control+a]', '9876543210');
  expect(await phone.inputValue()).toBe('98765 43210');
});

it('gives what is typed while a record is read to its fields', async () => {
  const { page, url } = app;
  await page.goto(`${url}/?lead#/leads-list`);
  await page
    .getByRole('button', { name: /^View\/Edit/ })
    .first()
    .focus();
  await type('[Enter]');
  await page.getByRole('dialog').waitFor();
  // The dialog is there, but the record may still be on its way. When it arrives it must not
  // overwrite these words.
  await type('Typed early');
  await expect.poll(() => page.getByLabel('Lead Name').inputValue()).toBe('Typed early');

  // Tab leads on from field to field before they are there.
  await page.goto(`${url}/?task#/task-list`);
  await page
    .getByRole('button', { name: /^View\/Edit/ })
    .first()
    .focus();
  // No step waits for the dialog: "tds" is meant for the project, two Tabs further "sri mur" for
  // the client, and the last Tab settles that choice.
  await type('[Enter]', 'tds', '[Tab]', '[Tab]', 'sri mur', '[Tab]');
  await page.getByRole('dialog').getByText('TDS Returns', { exact: true }).waitFor();
  await page.getByRole('dialog').getByText('Sri Murugan Traders', { exact: true }).waitFor();
});

it('records the status whose name was typed, blank and all', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/lead-calls`);
  await page.getByRole('button', { name: 'Request Leads' }).click();
  const pill = page.locator('.sheet-row .sheet-status').first();
  await pill.focus();
  // The blank must count as part of the search. If it picked an option instead, the status
  // recorded could be another one.
  await type('[Enter]', 'not p', '[Enter]');
  await page.getByText('Not Picked recorded').waitFor();
});

it.each([0, 1200])('saves the report that was asked for, its clients known after %i ms', async (ms) => {
  const { page, url, switches } = app;
  await switches({ delays: [{ path: 'clients', ms }] });
  await page.goto(`${url}/?report=${ms}#/reports?tab=timesheet`);
  const client = page.getByLabel('Client').first();
  // With no extra delay the test waits for the first row of the report. With 1200 ms it waits for
  // the field alone and types before the clients are known.
  await (ms ? client : page.locator('.ag-row').first()).waitFor();
  const download = page.waitForEvent('download');
  await client.focus();
  await type('sri', '[Enter]');
  await page.getByRole('button', { name: 'Apply Filters' }).focus();
  await type('[Enter]');
  await page.getByRole('button', { name: 'Export CSV' }).focus();
  await type('[Enter]');
  const [heading, ...lines] = (await readFile(await (await download).path(), 'utf8')).trim().split(/\r?\n/);
  expect(heading).toContain('Client');
  // Without this an empty report would pass the next check, which looks for lines of other clients
  // and finds none.
  expect(lines.length).toBeGreaterThan(0);
  expect(lines.filter((line) => !line.includes('"Sri'))).toEqual([]);
});

it('saves only what passes the filter that was typed a moment ago', async () => {
  const { page, url } = app;
  const saveWith = async (filter: string, button: string) => {
    await page.getByLabel(filter, { exact: true }).focus();
    await type('no such title');
    // Goes from the filter to the button without a pause, so the export may not rely on the filter
    // having been applied already.
    await page.getByRole('button', { name: button }).focus();
    await type('[Enter]');
  };
  await page.goto(`${url}/#/reports?tab=timesheet`);
  await page.locator('.ag-row').first().waitFor();
  const download = page.waitForEvent('download');
  await saveWith('Task Title Filter Input', 'Export CSV');
  // No title matches, so the heading is the one line left in the file.
  expect((await readFile(await (await download).path(), 'utf8')).trim().split(/\r?\n/)).toHaveLength(1);

  await page.goto(`${url}/#/task-list`);
  await page.locator('.task-list tbody tr').first().waitFor();
  const asked = page.waitForRequest(/fetchAll/);
  await saveWith('Title', 'Export as CSV');
  // This list asks the service for its export, so the filter has to be in the address, where a
  // blank is written as %20.
  expect((await asked).url()).toContain('no%20such%20title');
});

it('saves a task with the client and the person that were typed before their lists had come', async () => {
  const { page, url, switches } = app;
  // Both lists come after 1.5 seconds, long after the names below are typed and left with Tab.
  await switches({ delays: ['clients', 'company/users'].map((path) => ({ path, ms: 1500 })) });
  await page.goto(`${url}/?early#/task-list`);
  await page.getByRole('button', { name: 'Add Task' }).focus();
  await type('[Enter]');
  await page.getByLabel('Task Title').fill('Typed early');
  for (const [field, text] of [
    ['client', 'sri'],
    ['assignees', 'meera'],
  ]) {
    await page.locator(`#task-form-${field}`).focus();
    await type(text!, '[Tab]');
  }
  // The pattern wants the address to end after "tasks" or go on with a query, so a POST to
  // tasks/timesheets is not taken for the save.
  const saved = page.waitForRequest(
    (request) => request.method() === 'POST' && /tasks(\?|$)/.test(request.url()),
  );
  await page.getByRole('button', { name: 'Save Task' }).focus();
  await type('[Enter]');
  // The typed beginnings must have become real choices: "sri" the client with id 1 and "meera" the
  // one assignee.
  expect((await saved).postDataJSON()).toMatchObject({
    clientId: 1,
    taskAssignees: [{ assigneeName: 'Meera Pillai' }],
  });
});
