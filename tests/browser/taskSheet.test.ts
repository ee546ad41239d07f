/*
 * Drives the task sheet, mostly by keyboard, and checks what it keeps when requests are refused,
 * lose their answer or scroll a row out of sight. One signed-in page serves all tests, and before
 * each one the sheet is loaded afresh with the cursor in the client field of the draft row. The
 * helpers type and look up rows on that page, so they work only after the setup has opened it.
 * Tasks made by one test stay in the service for the next.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 400 });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app.close());

const draft = '.task-sheet-draft';
const rowOf = (title: string) => app.page.locator('.sheet-row', { hasText: title });
const press = async (...keys: string[]) => {
  for (const key of keys) await app.page.keyboard.press(key);
};
const focusedId = () => app.page.evaluate(() => document.activeElement?.id);
const toast = (text: string) => app.page.getByText(text).first().waitFor();

/** Types a task into the first row, from its client on, up to the title. */
async function typeTask(title: string) {
  const { keyboard } = app.page;
  await keyboard.type('sri');
  await press('Enter', 'Tab');
  await keyboard.type('gst');
  // Control+a selects whatever the title already holds, so that the typed text replaces it instead
  // of being added to it.
  await press('Enter', 'Tab', 'Control+a');
  await keyboard.type(title);
}

beforeEach(async () => {
  const { page, url, switches } = app;
  await switches({ refuse: [] });
  await page.goto(`${url}/#/board?tab=tasksheet`);
  // A change after the hash alone keeps the document, so the reload is what clears drafts, filters
  // and open rows left by the test before.
  await page.reload();
  await page.locator('.sheet-row').first().waitFor();
  // The selector matches only once the field is enabled, so no key is pressed too early.
  await page.locator(`${draft} #tsheet-draft-client:enabled`).focus();
});

it('types, edits, filters and moves tasks with the keyboard alone', async () => {
  const { page } = app;
  await typeTask('Typed by keyboard');
  await press('Enter');
  await rowOf('Typed by keyboard').waitFor();
  // The next one can be typed at once.
  expect(await focusedId()).toBe('tsheet-draft-client');
  await typeTask('Typed next');
  await press('Enter');
  await rowOf('Typed next').waitFor();

  // From the title down to the newest task, and on to its edit button.
  await page.locator('#tsheet-draft-title').focus();
  await press('ArrowDown');
  expect(await page.evaluate(() => document.activeElement?.textContent)).toBe('Typed next');
  await press('Tab', 'Tab', 'Tab', 'Enter');
  await page.locator('.task-sheet-edit').waitFor();
  expect(await focusedId()).toBe('tsheet-edit-client');
  // Two Tabs lead from the client to the title, and End puts the cursor behind the text, so that
  // the next words are added to it.
  await press('Tab', 'Tab', 'End');
  await page.keyboard.type(', then edited');
  await press('Enter');
  await rowOf('Typed next, then edited').waitFor();

  await page.getByRole('button', { name: 'Filter by Title' }).focus();
  await press('Enter');
  await page.keyboard.type('typed ');
  await press('Escape');
  // Both tasks made above begin with "Typed", the edited one included, so two rows remain.
  await page.getByText('Showing 2 of').waitFor();
  await page.getByLabel('Select all rows').focus();
  await press('Space');
  await page.getByText('2 selected').waitFor();
  await page.locator('#tsheet-bulk-status').focus();
  await page.keyboard.type('in prog');
  // One is changed without an answer.
  await page.route(
    ({ pathname }) => pathname === '/api/tasks',
    async (route) => {
      // The service carries out the change before the page sees its request fail. The route works
      // once, so the other task gets its answer.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await press('Enter', 'Tab', 'Enter');
  // The toast must count both tasks, the one whose answer was lost as well.
  await toast('Updated 2 task(s)');
  await page.locator('.sheet-row .sheet-status', { hasText: 'In Progress' }).nth(1).waitFor();
  await page.getByText('Clear filters').focus();
  await press('Enter');
  // More than ten rows prove the filter gone, since it let two through.
  await expect.poll(() => page.locator('.sheet-row').count()).toBeGreaterThan(10);
});

it('keeps what was typed when the service refuses or fails', async () => {
  const { page, switches } = app;
  await typeTask('Refused at first');
  for (const [status, reason] of [
    [200, 'Refused by a test.'],
    [500, 'Could not create the task'],
  ] as const) {
    // With status 200 the reason comes from the service's answer. With 500 the body is empty, and
    // the page has to show a text of its own.
    await switches({
      refuse: [{ path: 'tasks', method: 'POST', status, body: status === 500 ? {} : undefined, times: 1 }],
    });
    await press('Enter');
    await toast(reason);
    expect(await page.locator('#tsheet-draft-title').inputValue()).toBe('Refused at first');
  }
  // Both refusals were good for one request, so the same draft now goes through without being
  // typed again.
  await press('Enter');
  await rowOf('Refused at first').waitFor();

  await rowOf('Refused at first').getByLabel('Edit row').click();
  await page.locator('#tsheet-edit-title').fill('Edited in vain');
  await switches({ refuse: [{ path: 'tasks', method: 'PUT', times: 1 }] });
  await press('Enter');
  await toast('Refused by a test.');
  expect(await page.locator('#tsheet-edit-title').inputValue()).toBe('Edited in vain');
  // A filter may hide the row for a while.
  await page.locator('#tsheet-search').fill('no such task');
  await page.getByText('No tasks match the current filters').waitFor();
  await page.locator('#tsheet-search').fill('');
  expect(await page.locator('#tsheet-edit-title').inputValue()).toBe('Edited in vain');
  // Escape gives up the edit, and the row shows the title it had before.
  await page.locator('#tsheet-edit-title').press('Escape');
  await rowOf('Refused at first').waitFor();

  const pill = rowOf('Refused at first').locator('.sheet-status');
  // Read before the click, as the value the pill must return to when its change is refused.
  const before = await pill.textContent();
  await switches({ refuse: [{ path: 'tasks', method: 'PATCH', times: 1 }] });
  await pill.click();
  await page.getByRole('option', { name: 'Waiting for Client' }).click();
  await expect.poll(() => pill.textContent()).toBe(before);
});

it('reads on to the last of many tasks and keeps a row that is edited out of sight', async () => {
  const { page } = app;
  // The browser limits scrollTop to the real height, so 1e9 means the very end.
  const scrollTo = (top: number) =>
    page.locator('.sheet-scroller').evaluate((box, to) => void (box.scrollTop = to), top);
  await page.locator('.sheet-row').nth(1).getByLabel('Edit row').click();
  await page.locator('#tsheet-edit-title').fill('Half typed');
  await scrollTo(1e9);
  const ids = () => page.locator('.sheet-row').evaluateAll((rows) => rows.map((row) => row.dataset.task));
  // The newest task stands first, the oldest last.
  await expect.poll(async () => (await ids()).at(-1)).toBe('101');
  // A missing row gives 0 for its bottom, far from the scroller's edge, so the check below fails
  // instead of passing by chance.
  const { bottom, end } = await page.evaluate(() => ({
    bottom: document.querySelector('[data-task="101"]')?.getBoundingClientRect().bottom ?? 0,
    end: document.querySelector('.sheet-scroller')?.getBoundingClientRect().bottom ?? 0,
  }));
  expect(Math.abs(end - bottom)).toBeLessThan(3);
  await scrollTo(0);
  // The edited row stood second from the top and was far out of sight at the end of the list. Its
  // text must have outlived that.
  expect(await page.locator('#tsheet-edit-title').inputValue()).toBe('Half typed');
  await page.locator('#tsheet-edit-title').press('Escape');
});
