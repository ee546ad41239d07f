/*
 * Walks one task through creation, comments, time, checklist, documents, filing and completion,
 * then checks that tabs never show what belongs to a task opened before. Both tests use the one
 * app and page opened in beforeAll. The small locator helpers are functions, so each call looks at
 * the page as it is then, across navigations and newly opened dialogs. In the first test every
 * step builds on the task left by the one before, while an unsaved title waits in the form.
 */
import { Buffer } from 'node:buffer';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
let page: Page;

beforeAll(async () => {
  // The voice note step needs the fake microphone and the automatic permission.
  app = await openApp({ args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'] });
  page = app.page;
  await signIn(page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app?.close());

const form = () => page.locator('.task-container-form');
const tab = () => page.locator('#task-data-tab-content');
const openTab = (name: string) =>
  page.locator('.task-rhs-panel').getByRole('button', { name, exact: true }).click();
/**
 * When several dialogs are open, the last one in the document is meant.
 */
const dialog = () => page.getByRole('dialog').last();
const toast = (text: string) => page.getByRole('alert').filter({ hasText: text }).last().waitFor();

/** What the tab says, entered values included. */
const shown = () =>
  tab().evaluate((content) =>
    [content.textContent, ...[...content.querySelectorAll('input')].map((input) => input.value)].join(' '),
  );

/**
 * Types into a field of the task form and picks the first option whose whole name equals the
 * search, so pass the full name, not a part of it. The options are sought in the whole page, not
 * just inside the form.
 */
async function choose(label: string, search: string) {
  await form().getByLabel(label, { exact: true }).fill(search);
  await page.getByRole('option', { name: search, exact: true }).first().click();
}

it('carries a task through a working day', async () => {
  await page.goto(`${app.url}/#/task`);
  await choose('Project', 'GST Returns');
  await choose('Client', 'Sri Murugan Traders');
  const title = 'GST Returns for Sri Murugan Traders';
  // Nobody typed this title: it has to follow from the chosen project and client. It is polled
  // because it may appear a moment after the choice.
  await expect.poll(() => form().getByLabel('Task Title').inputValue()).toBe(title);
  await choose('Assignee', 'Meera Pillai');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Save Task' }).click();
  await toast('Task created successfully');

  await page.goto(`${app.url}/#/board`);
  await page.getByPlaceholder('Search client, project or title').fill(title);
  await page.getByText(title, { exact: true }).first().click();
  await dialog().getByRole('button', { name: 'Open as full page' }).click();
  await page.locator('.task-page').getByRole('heading', { name: title }).waitFor();

  // Something begun in the form must outlast everything that follows.
  await form().getByLabel('Task Title').fill(`${title}, April`);

  await tab().getByRole('combobox', { name: 'Comment' }).pressSequentially('Please start, @mee');
  await page.getByRole('option', { name: /meera/i }).first().click();
  await tab().getByRole('button', { name: 'Save Comment' }).click();
  await tab().locator('strong, b', { hasText: /meera/i }).waitFor();

  await tab().getByRole('button', { name: 'Record voice note' }).click();
  await tab().getByText('0:01').waitFor();
  await tab().getByRole('button', { name: 'Save recording' }).click();
  await tab().getByRole('button', { name: 'Upload Audio' }).click();
  await tab().locator('audio[id^="comment-audio-"]').waitFor();

  await openTab('Time sheet');
  await tab().getByRole('button', { name: 'Add Timesheet' }).click();
  await dialog().getByPlaceholder('hours').pressSequentially('1:25');
  await dialog().getByRole('button', { name: 'Save' }).click();
  // The entry of 1:25 made in the tab has to show up in the form beside it, split into 1 hour and
  // 25 minutes, without a reload that would lose the unsaved title.
  const completed = form().locator('[name="completedHours"], [name="completedMinutes"]');
  await expect
    .poll(() => completed.evaluateAll((parts) => parts.map((part) => (part as HTMLInputElement).value)))
    .toEqual(['1', '25']);

  await openTab('Checklist');
  await tab().getByRole('button', { name: 'Add Checklist Item' }).click();
  await dialog().getByRole('textbox').first().fill('Reconcile the ledger');
  await dialog().getByRole('button', { name: 'Save' }).click();
  // Looking for the unpressed button first proves that the item starts out unticked; the next line
  // then waits for the change.
  await tab().getByRole('button', { name: 'Reconcile the ledger', pressed: false }).click();
  await tab().getByRole('button', { name: 'Reconcile the ledger', pressed: true }).waitFor();

  await openTab('Documents');
  await tab().getByRole('button', { name: 'Attach Documents' }).click();
  // A file dropped beside the field must not take the task's place, nor open a page of its own.
  const devtools = await app.context.newCDPSession(page);
  // The test's own source serves as the dropped file because the browser needs a path that exists
  // on disk. Mask 1 permits copying.
  const file = { items: [], files: [import.meta.filename], dragOperationsMask: 1 };
  // The events come in the order of a real drag. They go through the devtools session because
  // events made by a script in the page would not set off the browser's own handling of a dropped
  // file.
  for (const type of ['dragEnter', 'dragOver', 'drop'] as const)
    await devtools.send('Input.dispatchDragEvent', { type, x: 20, y: 20, data: file });
  await dialog()
    .getByLabel('Document')
    .setInputFiles({ name: 'challan.txt', mimeType: 'text/plain', buffer: Buffer.from('Paid in full') });
  await dialog().getByRole('button', { name: 'Save' }).click();
  await tab().locator('article', { hasText: 'challan.txt' }).getByRole('button').click();
  // The wait begins before the click; a tab that opened sooner would otherwise be missed.
  const opening = app.context.waitForEvent('page');
  await page.getByRole('menuitem', { name: 'View' }).click();
  const opened = await opening;
  expect(await opened.locator('body').textContent()).toContain('Paid in full');
  await opened.close();
  // With the viewed document closed, one page must remain. A second would mean that the dropped
  // file had opened a page.
  expect(app.context.pages()).toHaveLength(1);
  await page.bringToFront();

  // Filing asks for two details in turn. Saving with the number alone brings a toast that names
  // the filing date, and only with the date filled in as well is the task updated.
  await choose('Status', 'Filed');
  await page.getByRole('button', { name: 'Save Task' }).click();
  await dialog()
    .getByLabel(/Acknowledgement number/)
    .fill('AA2912');
  await dialog().getByRole('button', { name: 'Save and Close' }).click();
  await toast('Filing date');
  await dialog()
    .getByLabel(/Filing date/)
    .fill('2026-04-20');
  await dialog().getByRole('button', { name: 'Save and Close' }).click();
  await toast('updated');

  await choose('Status', 'Completed');
  // Listens before the click so that a quick reply is not missed. The history is opened only after
  // this reply, since it should already contain the new status.
  const saved = page.waitForResponse((reply) => reply.request().method() === 'PUT');
  await page.getByRole('button', { name: 'Save Task' }).click();
  await saved;
  await openTab('Task Status History');
  await tab().getByText('Completed', { exact: true }).waitFor();
  await page.reload();
  // The title ending in ", April" was typed before the comments, time sheet and documents. Finding
  // it after a reload shows that it outlasted them and was saved.
  await page.getByRole('heading', { name: `${title}, April` }).waitFor();
}, 120_000);

it('shows no data of a former task, however late its replies come', async () => {
  // Waits for the heading with the task's number, so the steps after it do not act on the task
  // shown before.
  const open = async (id: number, title: string) => {
    await page.goto(`${app.url}/#/task/${id}`);
    await page.getByRole('heading', { name: `${id} | ${title}` }).waitFor();
  };
  // For each tab, a text that task 101 shows and task 106 must not. The space in 'client1 ' is
  // part of the match: 'client12' would not satisfy it.
  const dataOfFirst = {
    Comments: 'missing in GSTR-2B',
    Checklist: 'Reconcile GSTR-2B with purchases',
    'Time sheet': 'Matched GSTR-2B',
    Documents: 'Purchase register.txt',
    'Sub Task': 'Match the purchase register',
    Constraints: 'Filing date',
    Credentials: 'client1 ',
    Contacts: 'accounts1@client.example',
    Messages: 'Papers for your GST return',
    Risk: 'The client may pay late',
  };
  for (const [name, text] of Object.entries(dataOfFirst)) {
    await open(101, 'GSTR-3B filing');
    // Comments is expected to be open already, which is why each round also ends by going back to
    // it.
    if (name !== 'Comments') await openTab(name);
    await expect.poll(shown, { timeout: 5000 }).toContain(text);
    await openTab(name);
    // From here replies are held for 600 ms, so a read begun by the next click is still unanswered
    // when the page moves to the other task.
    await app.switches({ delayMs: 600 });
    // Set up before the click that may cause the request. A tab that sends nothing within 300 ms
    // yields undefined, and the round goes on.
    const reading = page.waitForRequest(/\/api\//, { timeout: 300 }).catch(() => undefined);
    await openTab(name);
    await reading;
    // Lifted once the read is under way, so that requests of task 106 are not slowed as well.
    await app.switches({ delayMs: 0 });
    await open(106, '=SUM(A1:A9)');
    // 700 ms outlasts the 600 ms hold, so the late reply has had its chance to do harm before the
    // text is checked.
    await page.waitForTimeout(700);
    // The tab's name is the failure message, as one loop covers them all.
    expect(await shown(), name).not.toContain(text);
    await openTab('Comments');
  }
}, 120_000);
