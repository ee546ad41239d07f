/*
 * Works the lead pages as a user would, with mouse, keys and files, and checks what the page then
 * shows. One signed-in app with sample data serves all tests in order, so leads added or moved by
 * one are there for the next. Several tests use the app's switches to make the service slow,
 * failing or refusing, and each sets them back before it ends. Counts are therefore compared with
 * what was there before, not with fixed totals.
 */
import type { Locator } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 100 });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
  // Signing in ends with a change of address. Waiting for it keeps that change from overtaking the
  // first test's own.
  await app.page.waitForURL('**tab=**');
});
afterAll(() => app.close());

/**
 * Found by the lead's id, so the same locator follows the card into another column.
 */
const card = (id: string) => app.page.locator(`.board-card[data-lead-id="${id}"]`);

async function carry(from: Locator, to: Locator) {
  const { mouse } = app.page;
  const start = (await from.boundingBox())!;
  // Takes hold near the lower left corner, 4 pixels above the card's edge, to stay off the title,
  // which opens the editor when clicked.
  await mouse.move(start.x + 12, start.y + start.height - 4);
  await mouse.down();
  await mouse.move(start.x + 50, start.y + start.height, { steps: 4 });
  // Measured only after the first short move, since the board may shift its layout once a card is
  // lifted.
  const end = (await to.boundingBox())!;
  await mouse.move(end.x + end.width / 2, end.y + 60, { steps: 8 });
  await mouse.up();
}

it('keeps what was changed in the editor when the card is carried on', async () => {
  const { page, url, switches } = app;
  await page.goto(`${url}/#/leads-board`);
  const group = page.locator('.board-group').first();
  const column = (name: string) => group.getByRole('region', { name, exact: true });
  const id = (await column('New Enquiry').locator('.board-card').first().getAttribute('data-lead-id'))!;
  await card(id).locator('.board-card-title').click();
  await page.getByLabel('Mobile', { exact: true }).fill('+91 98400 55555');
  // The board learns of the change late; its own copy is the old one until then.
  await switches({ delays: [{ path: 'leads', ms: 1500 }] });
  await page.getByRole('button', { name: 'Save and Close' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // The card is carried while the delayed reply is still on its way. A move that sent the board's
  // old copy of the lead would undo the new number.
  await carry(card(id), column('Contacted'));
  await column('Contacted').locator(`[data-lead-id="${id}"]`).waitFor();
  await switches({ delays: [] });
  await card(id).locator('.board-card-title').click();
  await expect.poll(() => page.getByLabel('Mobile', { exact: true }).inputValue()).toBe('+91 98400 55555');
  await page.getByRole('button', { name: 'Close', exact: true }).last().click();
});

it('draws as many cards as a column has room for', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/leads-board`);
  await page.locator('#leads-group-by').fill('Status');
  await page.keyboard.press('Enter');
  await page.locator('.board-group').first().getByText('New Enquiry', { exact: true }).first().waitFor();
  const gaps = await page.locator('.board-column').evaluateAll(
    (columns) =>
      columns.filter((column) => {
        const cards = [...column.querySelectorAll('.board-card')];
        const isWhole = cards.length === Number(column.querySelector('.board-column-count')?.textContent);
        const end = column.querySelector('.board-column-list')!.getBoundingClientRect().bottom;
        return cards.length > 0 && !isWhole && cards.at(-1)!.getBoundingClientRect().bottom < end;
      }).length,
  );
  expect(gaps).toBe(0);
});

it('imports the good rows of 500 leads and lists the 30 others with their reasons', async () => {
  const { page, url } = app;
  // The first 30 rows have no name. The number is padded with zeros, so row 42 gets 9700000042 and
  // no two rows share one.
  const rows = Array.from({ length: 500 }, (_, i) => [
    i < 30 ? '' : `Imported ${i}`,
    `97${String(i).padStart(8, '0')}`,
  ]);
  const buffer = await writeWorkbook([['Name *', 'Mobile *'], ...rows]).toBuffer();
  await page.goto(`${url}/#/leads-board?tab=leadslist`);
  const total = page.locator('.ag-paging-row-summary-panel-number').last();
  // Everything but digits is removed, so a total shown as 1,234 is read as 1234.
  const count = async () => Number((await total.innerText()).replace(/\D/g, ''));
  // It says 0 until the leads are there.
  await expect.poll(count).toBeGreaterThan(0);
  const before = await count();
  await page.getByRole('button', { name: 'Bulk Import' }).click();
  await page.getByLabel('File').setInputFiles({ name: 'leads.xlsx', mimeType: '', buffer });
  await page.getByRole('button', { name: 'Upload & Import Leads' }).click();
  const faults = page.locator('.file-import-faults tbody tr');
  await faults.first().waitFor();
  expect(await faults.count()).toBe(30);
  // The header is row 1 of the sheet, so the last nameless lead, at index 29, stands in row 31.
  expect(await faults.last().innerText()).toMatch(/^31\s+The name is missing\.$/);
  // 500 rows less the 30 faulty ones leaves 470 new leads.
  await expect.poll(count, { timeout: 10_000 }).toBe(before + 470);
});

it("asks before the browser's Back drops a lead that was begun", async () => {
  const { page } = app;
  await page.reload();
  // Reached by clicks, so that the history has a page of the app for Back to return to.
  await page.getByText('Sales', { exact: true }).first().click();
  await page.getByRole('link', { name: 'Lead Board', exact: true }).last().click();
  await page.waitForURL(/leadsboard/);
  // A notification's link sets the address, past the router.
  await page.evaluate(() => void (window.location.hash = '#/leads-board?tab=leadslist'));
  await page.getByRole('button', { name: 'Add Lead' }).click();
  const name = page.getByLabel('Lead Name');
  await name.fill('Sri Traders');
  // A last key draws the form anew before the window is back at its place.
  await name.evaluate((field: HTMLInputElement) => {
    const type = () => {
      // "Sri Traders" has 11 characters, so the mark is put at its end. The event has to be sent
      // by hand, because a change by script raises none.
      field.setRangeText('!', 11, 11);
      field.dispatchEvent(new Event('input', { bubbles: true }));
    };
    // The entry changes as soon as Back is pressed, and the timeout lets the handlers of that
    // change run first. It happens once only, so the second Back below types nothing.
    window.navigation?.addEventListener('currententrychange', () => setTimeout(type), { once: true });
  });
  await page.goBack();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  expect(await name.inputValue()).toBe('Sri Traders!');
  await page.goBack();
  await page.getByRole('button', { name: 'Discard' }).click();
  await page.waitForURL(/leadsboard/);
});

it('shows all leads again when the tag that narrowed the list is deleted', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/leads-board?tab=leadslist`);
  await page.locator('.ag-row a').first().waitFor();
  await page.getByRole('button', { name: 'All Tags' }).click();
  await page.getByLabel('Audit').click();
  // The text "some of all leads" shows that the tag is narrowing the list before it is deleted.
  await page.getByText(/\d+ of \d+ leads/).waitFor();
  await page.locator('.ag-row a').first().click();
  await page.getByTitle('Add / manage tags').click();
  await page.getByLabel('Edit tag Audit').click();
  // The browser's own question blocks the page, so its answer must be ready before the click that
  // raises it.
  page.once('dialog', (question) => void question.accept());
  await page.getByTitle('Delete this tag').click();
  await page.getByText('Tag deleted').waitFor();
  await page.getByRole('button', { name: 'Close', exact: true }).last().click();
  // The button has its general label again, so the filter went with the tag and does not hold on
  // to one that no longer exists.
  await page.getByRole('button', { name: 'All Tags' }).waitFor();
  await page.locator('.ag-row').nth(5).waitFor();
});

it('says that the leads behind a count could not be read, and reads them on request', async () => {
  const { page, url, switches } = app;
  await page.goto(`${url}/#/leads-board?tab=activityreport`);
  await page.locator('button.snapshot-tile').first().waitFor();
  // The tiles with their counts are already drawn. The outage thus hits only the leads behind the
  // count, which are fetched on the click.
  await switches({ outage: true });
  await page.locator('button.snapshot-tile').first().click();
  const retry = page.getByRole('dialog').getByRole('button', { name: 'Try again' });
  await retry.waitFor();
  await switches({ outage: false });
  await retry.click();
  await page.getByRole('dialog').locator('.ag-row').first().waitFor();
});

it('saves no empty file of leads that could not be read', async () => {
  const { page, url, switches } = app;
  await switches({ refuse: [{ path: 'leads', method: 'GET', status: 500 }] });
  await page.goto(`${url}/#/leads-board?tab=leadslist`);
  // A change after the # alone does not load the page anew, and leads read earlier would still be
  // in memory. The reload forces a request, which is then refused.
  await page.reload();
  await page.getByRole('button', { name: 'Try again' }).waitFor();
  const downloads: unknown[] = [];
  // Listens from before the refused press to the end. Exactly one file at the end, the one saved
  // after the retry, means that the refused press saved none.
  page.on('download', (file) => downloads.push(file));
  await page.getByRole('button', { name: 'Export as CSV' }).click();
  // One stands in place of the table, the other answers the press.
  await page.getByRole('alert').filter({ hasText: 'This could not be loaded' }).nth(1).waitFor();
  await switches({ refuse: [] });
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.locator('.ag-row').first().waitFor();
  // The wait starts before the click, otherwise a quick download could be missed.
  const saved = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Export as CSV' }).click();
  await saved;
  expect(downloads).toHaveLength(1);
});

it('takes what is typed after "Add a note" for the note, not for the company\'s name', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/lead-calls`);
  await page.getByText('Add a note', { exact: true }).first().click();
  await page.getByRole('dialog').waitFor();
  // Sent to whatever has the focus, not to a chosen field, so the text ends up in the note only if
  // the dialog put the cursor there.
  await page.keyboard.type('Call after five');
  expect(await page.getByLabel('Write a note…').inputValue()).toBe('Call after five');
});
