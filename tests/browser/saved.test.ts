/*
 * Breaks off requests and reloads the page in the middle of work, then checks that typed text
 * comes back and that nothing is stored twice. loseAnswer lets the page go on and send again,
 * while loseAnswerAndPage ends the page before a second request gets through. What was really
 * stored is asked of the service through askAs, apart from what the page shows. All tests share
 * one page and one service, so each works on a task or a text of its own, and routes are removed
 * before each.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { askAs, openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
let page: Page;

beforeAll(async () => {
  app = await openApp();
  page = app.page;
  // A reload with something typed is asked about.
  page.on('dialog', (dialog) => void dialog.accept());
  await signIn(page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app?.close());
// A test that failed halfway may have left a route that would break the requests of the next.
beforeEach(() => page.unrouteAll());

/**
 * Several messages with the same words can be up at once; the last is taken.
 */
const toast = (text: string) => page.getByRole('alert').filter({ hasText: text }).last().waitFor();
const title = () => page.locator('.task-container-form').getByLabel('Task Title');
const save = () => page.getByRole('button', { name: 'Save Task' }).click();
const tab = () => page.locator('#task-data-tab-content');

/** The next request is carried out, and its answer gets lost. The page is gone before it has sent it again. */
async function loseAnswerAndPage(address: string, send: () => Promise<void>) {
  // The flag is set only after the service has answered, so the reload below cannot come before
  // the record is stored.
  let isLost = false;
  await page.route(
    (url) => url.pathname.toLowerCase() === `/api/${address}`,
    async (route) => {
      // Only the first request reaches the service. Later tries of the page are cut off as well,
      // so anything stored a second time comes from after the reload.
      if (!isLost) await route.fetch();
      isLost = true;
      await route.abort();
    },
  );
  await send();
  await expect.poll(() => isLost).toBe(true);
  await page.reload();
  // Only after the reload, or a waiting retry of the old page could slip through.
  await page.unrouteAll();
}
/** The next request is carried out, and its answer gets lost. */
const loseAnswer = (address: string, method = 'POST') =>
  page.route(
    (url) => url.pathname.toLowerCase() === `/api/${address}`,
    async (route) => {
      // Reads of the same address go through, and the route stays in place for the request that is
      // meant.
      if (route.request().method() !== method) return route.fallback();
      await route.fetch();
      await route.abort();
      // Removed after one loss, so the page's own next try gets its answer. This takes away all
      // other routes too.
      await page.unrouteAll();
    },
  );
/**
 * The path is compared in lower case above, but here the text goes into the address as it is, so
 * the tests use words without spaces.
 */
const countTasks = async (text: string) =>
  (await askAs<{ totalCount: number }>(page, 'GET', `tasks/paged?page=1&pageSize=9&titleSearch=${text}`))
    .totalCount;

it('gives back a new task when the window ends before the answer, and stores it once', async () => {
  await page.goto(`${app.url}/#/task`);
  await title().fill('Odd-audit');
  let isSent = false;
  // The request is neither passed on nor refused: it hangs, and the service never hears of it.
  await page.route('**/api/tasks?*', () => void (isSent = true));
  await save();
  await expect.poll(() => isSent).toBe(true);
  await page.reload();
  await page.unrouteAll();
  await expect.poll(() => title().inputValue()).toBe('Odd-audit');

  // Now the service does store the task, yet the page cannot know. Saving once more has to end
  // with one task and not two.
  await loseAnswerAndPage('tasks', save);
  await expect.poll(() => title().inputValue()).toBe('Odd-audit');
  await save();
  await toast('Task created successfully');
  expect(await countTasks('Odd-audit')).toBe(1);
  // Once the answer has come, the kept text has to be gone: a new form starts empty.
  await page.reload();
  await page.goto(`${app.url}/#/task`);
  await expect.poll(() => title().inputValue()).toBe('');
});

it('stores a copy of a task once when its answer gets lost', async () => {
  await page.goto(`${app.url}/#/task/104`);
  await page.getByRole('button', { name: 'Clone Task' }).click();
  await title().fill('Copied-audit');
  await loseAnswer('tasks');
  // Pressed once: the message of success can only come from a second request that the page sends
  // by itself.
  await save();
  await toast('Task created successfully');
  expect(await countTasks('Copied-audit')).toBe(1);
});

it('stores a comment once over a reload, and the same words again when they are meant', async () => {
  await page.goto(`${app.url}/#/task/102`);
  const write = () => tab().getByRole('combobox', { name: 'Comment' }).fill('Done');
  const send = () => tab().getByRole('button', { name: 'Save Comment' }).click();
  const count = async () =>
    (await askAs<{ comment: string }[]>(page, 'GET', 'task/102/Comments')).filter(
      ({ comment }) => comment === 'Done',
    ).length;
  await write();
  await loseAnswerAndPage('taskcomments', send);
  // Not typed again: the words have to be back after the reload.
  await send();
  await toast('Comment added');
  expect(await count()).toBe(1);

  await write();
  // The same words, but a new comment. After the outage it is sent by hand, and the count may rise
  // from 1 to 2 only: once for what was meant, not once for each press.
  await app.switches({ outage: true });
  await send();
  await toast('may already have been saved');
  await app.switches({ outage: false });
  await send();
  await expect.poll(count).toBe(2);
});

it('stores what is typed back after a change whose answer was lost', async () => {
  await page.goto(`${app.url}/#/task/106`);
  // Without what was said before.
  await page.reload();
  const stored = () => askAs<{ title: string }>(page, 'GET', 'tasks/106');
  const { title: before } = await stored();
  // Typing before the stored title has arrived could be overwritten by it.
  await expect.poll(() => title().inputValue()).toBe(before);
  await title().fill('Changed');
  // All of them, until the user is told.
  await page.route('**/api/tasks?*', async (route) => {
    // The change is stored each time, but the page sees nothing but failures.
    if (route.request().method() === 'PUT') await route.fetch();
    await route.abort();
  });
  await save();
  await toast('may already have been saved');
  await page.unrouteAll();
  expect(await stored()).toMatchObject({ title: 'Changed' });
  // This is the title the form first loaded. Compared with that alone nothing has changed, yet the
  // service holds "Changed", so the save has to be sent all the same.
  await title().fill(before);
  await save();
  await toast('Task updated successfully');
  expect(await stored()).toMatchObject({ title: before });
  expect(await title().inputValue()).toBe(before);
});

it("warns before a text that was begun, left and rewritten by a colleague goes over the colleague's", async () => {
  await page.goto(`${app.url}/#/task/103`);
  await title().fill('My title');
  await page.goto(`${app.url}/#/board`);
  const stored = await askAs<object>(page, 'GET', 'tasks/103');
  // Written straight to the service, so the text begun in the form rests on an older state.
  await askAs(page, 'PUT', 'tasks', { ...stored, title: 'Their title' });
  await page.goto(`${app.url}/#/task/103`);
  await expect.poll(() => title().inputValue()).toBe('My title');
  // The first save has to warn and leave the colleague's title as it is.
  await save();
  await toast('the title');
  expect(await askAs(page, 'GET', 'tasks/103')).toMatchObject({ title: 'Their title' });

  // What is typed can be given up for good.
  await page.locator('.task-top-bar').getByRole('button', { name: 'Discard' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Discard' }).click();
  await expect.poll(() => title().inputValue()).toBe('Their title');
  // A second look after a reload, as the discarded text could otherwise come back from where it
  // was kept.
  await page.reload();
  await expect.poll(() => title().inputValue()).toBe('Their title');
});

it('books time once though its answer was lost', async () => {
  await page.goto(`${app.url}/#/board?tab=mytask`);
  const rows = page.locator('.my-task-row');
  await rows.first().waitFor();
  // The ids are noted once, so that a row is still the same one if the order changes.
  const ids = await rows.evaluateAll((all) => all.map((row) => row.dataset.task));
  const rowOf = (id?: string) => page.locator(`.my-task-row[data-task="${id}"]`);
  const [one, other] = [rowOf(ids[0]), rowOf(ids[1])];
  const booked = async (id?: string) => {
    const entries = await askAs<{ timeSpent: number }[]>(page, 'GET', `tasks/${id}/timesheets`);
    // Only entries of more than ten hours count, which sets those of this test apart from the
    // others. 11 hours are 660 minutes and come back as 11.
    return entries.filter(({ timeSpent }) => timeSpent > 600).map(({ timeSpent }) => timeSpent / 60);
  };
  const saveAll = () => page.getByRole('button', { name: 'Save All Changes' }).click();

  await one.getByLabel('Hours').fill('11');
  await loseAnswer('tasks/timesheets');
  await one.getByRole('button', { name: 'Save' }).click();
  await expect.poll(() => one.getByLabel('Hours').inputValue()).toBe('');
  await other.getByLabel('Hours').fill('12');
  // The first row was stored before, though its answer got lost. If it were still waiting, this
  // save would book its 11 hours again.
  await saveAll();
  await toast('All timesheets saved');
  expect([await booked(ids[0]), await booked(ids[1])]).toEqual([[11], [12]]);

  await one.getByLabel('Hours').fill('13');
  await other.getByLabel('Hours').fill('14');
  // The same loss for the request that carries both rows at once.
  await loseAnswer('tasks/timesheets/bulk');
  await saveAll();
  for (const row of [one, other]) await expect.poll(() => row.getByLabel('Hours').inputValue()).toBe('');
  // Sorted, since the order of the entries does not matter. The default sort compares as text,
  // which fits numbers of two digits.
  expect([(await booked(ids[0])).sort(), (await booked(ids[1])).sort()]).toEqual([
    [11, 13],
    [12, 14],
  ]);
});

it("offers a timer's time no more once it is stored, though its answer was lost and the page reloaded", async () => {
  await page.goto(`${app.url}/#/task/105`);
  await page.locator('.task-container-form').getByLabel('Start timer').click();
  const countEntries = async () => (await askAs<unknown[]>(page, 'GET', 'tasks/105/timesheets')).length;
  // Taken while the timer runs, so the one entry more is the one saved below.
  const before = await countEntries();
  const timer = page.locator('.pageheader .task-timer');
  await timer.getByLabel('Stop').click();
  const save = page.getByRole('dialog').getByRole('button', { name: 'Save', exact: true });
  await loseAnswerAndPage('tasks/timesheets', () => save.click());
  // Nobody presses Save after the reload: the page finds out by itself that the time is stored,
  // and then lets go of the timer.
  await toast('The time was logged');
  await timer.waitFor({ state: 'detached' });
  expect(await countEntries()).toBe(before + 1);
});

it('brings back the hours, the row and the lead that were being typed, and stores the lead once', async () => {
  await page.goto(`${app.url}/#/board?tab=mytask`);
  const hours = () => page.locator('.my-task-row').first().getByLabel('Hours');
  // Left unsaved, like the row and the lead after it: three texts in different places wait at the
  // same time.
  await hours().fill('3');
  await page.goto(`${app.url}/#/board?tab=tasksheet`);
  await page.locator('.sheet-row').nth(1).getByLabel('Edit row').click();
  const row = page.locator('#tsheet-edit-title');
  await row.fill('Half typed');
  // By the menu's way, without a reload.
  await page.evaluate(() => (window.location.hash = '#/leads'));
  const lead = page.getByLabel('Lead Name');
  await lead.fill('Annai-silks');
  await page.getByLabel('Purpose').fill('Audit');

  // The lead comes back first without having been sent, then again after its answer is lost.
  await page.reload();
  await expect.poll(() => lead.inputValue()).toBe('Annai-silks');
  const close = page.getByRole('button', { name: 'Save and Close' });
  await loseAnswerAndPage('leads', () => close.click());
  await expect.poll(() => lead.inputValue()).toBe('Annai-silks');
  await close.click();
  await toast('Lead created successfully');
  const leads = await askAs<{ name: string }[]>(page, 'GET', 'Leads');
  expect(leads.filter(({ name }) => name === 'Annai-silks')).toHaveLength(1);

  await page.goto(`${app.url}/#/board?tab=tasksheet`);
  // Storing the lead must not clear what was typed elsewhere.
  await expect.poll(() => row.inputValue()).toBe('Half typed');
  await row.press('Escape');
  await page.goto(`${app.url}/#/board?tab=mytask`);
  await expect.poll(() => hours().inputValue()).toBe('3');
  // Emptied again, so that no hours are left waiting in the row.
  await hours().fill('');
});

it('brings back what two windows left in one lead, and warns before it goes over what a colleague wrote', async () => {
  const second = await app.context.newPage();
  second.on('dialog', (dialog) => void dialog.accept());
  // A second window of the same context shares its localStorage but has a sessionStorage of its
  // own, so it needs its own sign-in.
  await signIn(second, app.url, sampleLogins.admin.userName, samplePassword());
  const open = async (window: Page) => {
    await window.goto(`${app.url}/#/leads-list`);
    await window.locator('[col-id=id] a').first().click();
    // The lead has to be loaded before anything is typed into it.
    await expect.poll(() => window.getByLabel('Lead Name').inputValue()).not.toBe('');
  };
  await open(page);
  await open(second);
  // Each window changes another field of the same lead, and neither saves.
  await page.getByLabel('Website').fill('mine.example');
  await second.getByLabel('Language').fill('Tamil');
  // Closing alone runs no beforeunload handlers by default, so the window first leaves the page as
  // a user would.
  await second.goto('about:blank');
  await second.close();
  await page.reload();
  const id = await page.locator('[col-id=id] a').first().innerText();
  const stored = await askAs<object>(page, 'GET', `Leads/${id}`);
  // Only the website differs from what was stored, so the warning has to name that field.
  await askAs(page, 'PUT', `Leads/${id}`, { ...stored, website: 'theirs.example' });

  await open(page);
  const saveLead = () => page.getByRole('button', { name: 'Save and Close' }).click();
  // The first save stops at the warning with the colleague's website kept; the second, made
  // knowingly, goes over it.
  await saveLead();
  await toast('Someone else has changed the website');
  expect(await askAs(page, 'GET', `Leads/${id}`)).toMatchObject({ website: 'theirs.example' });
  await saveLead();
  await toast('Lead updated');
  // The language was typed in the closed window, so both texts were joined.
  expect(await askAs(page, 'GET', `Leads/${id}`)).toMatchObject({
    website: 'mine.example',
    language: 'Tamil',
  });
});
