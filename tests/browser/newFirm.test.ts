/*
 * Starts from a firm that has nothing yet and checks that each empty place offers the first entry
 * and goes on with it. foundFirm registers a new firm through the form and signs its founder in,
 * and each test begins with it, so neither depends on what the other stored. One test goes from
 * the first client to a task, its fee and a bank account; the other adds project and client from
 * inside a schedule. The dialogs are found by their place as the last one open, so the same
 * locator follows them as they open and close.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 1 });
});
afterAll(() => app?.close());

/**
 * Counts on over both tests and their repeats, so user name, email and company differ each time:
 * founder1, then founder2.
 */
let firms = 0;

/** Registers a firm of its own for each try of a test, and signs its founder in. */
async function foundFirm() {
  const { page, url } = app;
  await page.goto(url);
  await page.evaluate(() => localStorage.clear());
  // The language is set again by a script that runs when a document loads. Going to another hash
  // loads none, so without the reload the cleared setting would stay empty.
  await page.reload();
  const userName = `founder${++firms}`;
  const firm = { userName, email: `${userName}@example.in`, companyName: `${userName} & Co` };
  await page.goto(`${url}/#/register`);
  // Each key is also the id of its input, so the names in firm must match the form.
  for (const [name, text] of Object.entries({ ...firm, password: 'Opening2026' }))
    await page.locator(`#${name}`).fill(text);
  await page.getByRole('button', { name: 'Register' }).click();
  await page.getByText('Registered successfully').waitFor();
  await signIn(page, url, userName, 'Opening2026');
}

it('leads a firm registered a minute ago to its first task, and to the first fee and bank account', async () => {
  const { page, url } = app;
  await foundFirm();
  await page.goto(`${url}/#/board?tab=tasksheet`);
  // Looked up anew at each use: with one dialog over another it means the later one.
  const dialog = page.getByRole('dialog').last();
  await page.getByRole('button', { name: 'Add your first client' }).click();
  await dialog.getByLabel('Client Name').fill('Sri Traders');
  await dialog.getByRole('button', { name: /^Save/ }).click();
  await page.getByText('Write the next one in the line above').waitFor();

  // The empty list of projects offers the first one.
  await page.locator('#tsheet-draft-project').click();
  await page.getByRole('option', { name: 'Add New Project' }).click();
  await dialog.getByLabel('Project Name').fill('GST Returns');
  await dialog.getByRole('button', { name: /^Save/ }).click();
  // The next press goes to the sheet behind, so the dialog has to be gone first.
  await dialog.waitFor({ state: 'detached' });
  // Both are chosen already.
  await page.locator('#tsheet-draft-title').press('Enter');
  // No title was typed: the text is made of the project and the client that were just added.
  const row = page.locator('.sheet-row', { hasText: 'GST Returns for Sri Traders' });
  await row.waitFor();

  // Pinned columns must not cover one another either: a press would reach the wrong one.
  for (const width of [1366, 1024]) {
    // The columns are tried at two widths, since they may fit at one and overlap at the other.
    await page.setViewportSize({ width, height: 768 });
    for (const part of ['.col-title', '.sheet-status', '.sheet-actions']) {
      const isInSight = await row.locator(part).evaluate((element) => {
        const { left, top, width, height } = element.getBoundingClientRect();
        // Looks 4 pixels inside the right edge, at half the height: for a part from 200 to 500
        // that is 496. The topmost element there has to be the part itself or something within it.
        return element.contains(document.elementFromPoint(left + width - 4, top + height / 2));
      });
      expect(isInSight, `${part} at ${width}`).toBe(true);
    }
  }

  // Once completed, the task leaves the open ones, which the next text confirms.
  await row.locator('.sheet-status').click();
  await page.getByRole('option', { name: 'Completed', exact: true }).click();
  await page.getByText('No open tasks in this period').waitFor();
  await page.goto(`${url}/#/board?tab=taskbilling`);
  // The row is found by its text again, now in the billing tab.
  await row.getByLabel('Fee Amt').fill('1500');
  await page.keyboard.press('Enter');
  await page.getByText('₹ 1,500 outstanding').waitFor();
  await page.goto(`${url}/#/settings?tab=invoice`);
  await page.getByRole('button', { name: 'Add bank account' }).click();
  await page.getByLabel('Bank Name').fill('Sample Bank');
  await page.getByRole('button', { name: 'Save account' }).click();
  await page.getByText('Bank account saved').waitFor();
});

it('adds the first project and client from within a schedule, and chooses them there', async () => {
  const { page, url } = app;
  await foundFirm();
  await page.goto(`${url}/#/schedules`);
  await page.getByRole('button', { name: 'Add Task Scheduler' }).click();
  const dialog = page.getByRole('dialog').last();
  for (const [field, offer, nameField, name] of [
    ['Project', 'Add New Project', 'Project Name', 'GST Returns'],
    ['Client', 'Add New Client', 'Client Name', 'Sri Traders'],
  ] as const) {
    // Exact, because "Project" would also match a label such as "Project Name".
    await dialog.getByLabel(field, { exact: true }).click();
    await page.getByRole('option', { name: offer }).click();
    await dialog.getByLabel(nameField).fill(name);
    await dialog.getByRole('button', { name: /^Save/ }).click();
    // The title field belongs to the schedule, so once it is found the schedule is the last dialog
    // again. Only then does the name looked for next prove that the new entry was chosen there.
    await dialog.getByLabel('Task Title').waitFor();
    await dialog.getByText(name, { exact: true }).waitFor();
  }
  // Nothing here ticks the box, so it has to be ticked from the start.
  expect(await dialog.getByLabel('Mark this task as billable').isChecked()).toBe(true);
});
