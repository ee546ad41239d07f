/*
 * Works on the list of tasks in a large sample firm: filter, sort, edit, export and import. The
 * tests share one signed-in page and run in order, and each takes the number shown above the list
 * as its measure, read by count. The first therefore clears its filters at the end, since the
 * export is compared with the full number. The exported workbook is opened down to its XML,
 * because only there a number, a text and a formula can be told apart.
 */
import { readFile } from 'node:fs/promises';
import { afterAll, beforeAll, expect, it } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { readSheet } from '../../service/sheets/readSheet';
import { unzip } from '../../service/sheets/unzip';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 5000 });
  const { page, url } = app;
  await signIn(page, url, sampleLogins.admin.userName, samplePassword());
  // The first page is the board, which puts its first tab into the address.
  await page.waitForURL('**tab=**');
  // Leaving the board any sooner, its late change of the address could take the page away from the
  // list again.
  await page.goto(`${url}/#/task-list`);
  await page.locator('.task-list-row').first().waitFor();
});
afterAll(() => app.close());

/**
 * The text has to be plain digits: "5,000" would become NaN.
 */
const count = async () => Number(await app.page.locator('.task-list-count b').innerText());

it('filters by keyboard, sorts and opens a task, whose new title shows in its row', async () => {
  const { page } = app;
  const all = await count();
  // Focused and not clicked, so the filter is worked by keys alone.
  await page.locator('#tlist-filter-status').focus();
  await page.keyboard.type('progress');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Space');
  await page.keyboard.press('Escape');
  // Waits until the number is another one; before that the old rows may still be there.
  await page.locator('.task-list-count b', { hasNotText: String(all) }).waitFor();
  const statuses = await page.locator('[data-tour="tlist-row-status"]').allInnerTexts();
  // Also fails on an empty list, as at least one status has to be left.
  expect([...new Set(statuses)]).toEqual(['In Progress']);
  // None of the keys, Space and Escape among them, may have opened a task.
  expect(await page.getByRole('dialog').count()).toBe(0);

  await page.getByRole('button', { name: 'Id', exact: true }).click();
  const first = page.locator('.task-list-row').first();
  const ids = () =>
    page.locator('.task-list-row').evaluateAll((rows) => rows.map((r) => Number(r.dataset.task)));
  // Equal neighbours do not count as rising: 3, 5, 5 fails. The first id has nothing before it and
  // passes.
  const isRising = (list: number[]) => list.every((id, i) => i === 0 || id > (list[i - 1] ?? 0));
  await expect.poll(async () => isRising(await ids())).toBe(true);

  // The list is sorted by id, so a new title does not move the row, and "first" still means the
  // same task afterwards.
  await first.locator('.task-list-title').click();
  const title = page.locator('.side-modal input[name="title"]');
  await title.fill('Read the notice again');
  await page.getByRole('button', { name: 'Save and Close' }).click();
  await first.getByText('Read the notice again').waitFor();

  await page.getByRole('button', { name: 'Clear filters' }).click();
  await expect.poll(count).toBe(all);
});

it('exports every task, not only those of the page, as a workbook with numbers and plain texts', async () => {
  const { page } = app;
  // Not awaited yet: the wait has to be in place before the click that starts the download.
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Export as CSV' }).click();
  const file = await download;
  expect(file.suggestedFilename()).toBe('task_register.xlsx');
  const workbook = await readFile(await file.path());

  const { rows } = readSheet(workbook, ['Id', 'Client'], Infinity);
  expect(rows).toHaveLength(await count());
  const clients = new Set(rows.map(({ cells }) => cells.client));
  expect(clients).toContain('शर्मा एंड सन्स');
  // A name that would be a formula is a text; the id and the fees are numbers.
  expect(clients).toContain('=Equal Opportunities Foundation');
  // With the sheet missing, the empty text passes the check for formulas but fails the two
  // patterns after it.
  const sheet = unzip(workbook)('xl/worksheets/sheet1.xml') ?? '';
  expect(sheet).not.toContain('<f>');
  // A cell of text would carry a type attribute after its address. The value following at once
  // means a number.
  expect(sheet).toMatch(/<c r="A2"><v>\d+<\/v>/);
  expect(sheet).toMatch(/<c r="M2"><v>[\d.]+<\/v>/);
});

it('shows imported tasks behind the dialog, which names what was left out', async () => {
  const { page } = app;
  const all = await count();
  // The first row holds the headings; "GST No" is the one that will be left out.
  const sheet = [
    ['Title', 'GST No'],
    ['Brought by a sheet', '27'],
  ];
  await page.getByRole('button', { name: 'Bulk Import' }).click();
  const [name, mimeType] = ['tasks.xlsx', 'application/octet-stream'];
  const buffer = await writeWorkbook(sheet).toBuffer();
  // The type given is a general one, so the upload has to manage without a telling one.
  await page.locator('.task-upload input').setInputFiles({ name, mimeType, buffer });
  await page.getByRole('button', { name: 'Save & Generate' }).click();
  // Counted while the dialog is still open: the list behind it has to grow by one without being
  // reloaded by hand.
  await expect.poll(count).toBe(all + 1);
  await page.getByRole('cell', { name: 'These columns were not imported: GST No.' }).waitFor();
});
