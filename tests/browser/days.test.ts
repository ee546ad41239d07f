/*
 * Drives the built application at chosen moments, to check which day it shows, stores and fills in
 * by itself. A test opens its own application through `openAt`, which fixes the clock, signs in as
 * administrator and leaves the handle in `app`, where `afterEach` finds it to close it. What was
 * typed is then compared with what the service returns or with what another view shows. Later
 * steps within a test build on what earlier ones have stored, so their order matters.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { askAs, openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
afterEach(() => app?.close());

/** The application as an administrator finds it at that moment. */
async function openAt(now: string) {
  // `app` is set before signing in, so that `afterEach` can close the application even when the
  // sign-in fails.
  app = await openApp({ now });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
  return app.page;
}

// The second and third moments lie on the first day of a year and of a month, where "Yesterday"
// falls into the one before. At 02:00 on 1 January a zone more than two hours ahead of UTC still
// has 31 December as its UTC day, so a day taken from UTC would be the wrong one.
it.each(['2026-12-26T14:00', '2027-01-01T02:00', '2027-04-01T11:00'])(
  'shows under "Today" what was finished on the day of %s',
  async (now) => {
    const page = await openAt(now);
    await page.goto(`${app.url}/#/task/101`);
    const status = page.locator('.task-container-form').getByLabel('Status', { exact: true });
    await status.fill('Completed');
    await page.getByRole('option', { name: 'Completed', exact: true }).click();
    // The wait is set up together with the click, since a quick reply could otherwise pass unseen.
    // Leaving before the PUT has succeeded could show a summary without the change.
    await Promise.all([
      page.waitForResponse((reply) => reply.request().method() === 'PUT' && reply.ok()),
      page.getByRole('button', { name: 'Save Task' }).click(),
    ]);
    await page.goto(`${app.url}/#/?tab=work-summary`);
    await page.getByRole('button', { name: 'Completed Only' }).click();
    // No range is chosen before this, so the task has to stand in the range that the tab opens
    // with.
    const finished = page.locator('.work-summary').getByText('GSTR-3B filing with every paper');
    await finished.waitFor();
    await page.getByRole('button', { name: 'Yesterday' }).click();
    await finished.waitFor({ state: 'detached' });
    // A list that is merely being replaced also lets the row vanish. The row is therefore counted
    // once more when the heading is there.
    await page.getByRole('heading', { name: 'Completed' }).waitFor();
    expect(await finished.count()).toBe(0);
  },
);

it('stores the day that is typed in a task, and nothing past what is no day', async () => {
  const page = await openAt('2026-12-26T14:00');
  await page.goto(`${app.url}/#/task/101`);
  const due = page.getByLabel('Target date');
  const save = () => page.getByRole('button', { name: 'Save Task' }).click();
  // Cuts the stored moment down to its first ten characters, yyyy-mm-dd, and gives null for a task
  // without a date.
  const stored = async () =>
    (await askAs<{ targetDate: string | null }>(page, 'GET', 'tasks/101')).targetDate?.slice(0, 10) ?? null;
  // Types over the whole field key by key, so that whatever the field does at each keystroke takes
  // part.
  const over = (text: string) => async () => {
    await due.press('Control+a');
    await due.pressSequentially(text);
  };
  /** Replaces some of the figures that stand there. */
  const within = (from: number, to: number, text: string) => async () => {
    // Offsets count in dd/mm/yyyy: 0 to 2 is the day, 3 to 5 the month, 8 to 10 the last two
    // figures of the year.
    await due.evaluate((field: HTMLInputElement, range) => field.setSelectionRange(...range), [
      from,
      to,
    ] as const);
    await due.pressSequentially(text);
  };
  // Each `within` case edits what the case before has left: 27/12/2026 becomes 30/12/2026, then
  // 30/11/2026, then 30/11/2027. Moving or removing one changes the days expected after it.
  // Clearing uses `fill`, because typing an empty text would press no key. The last case must stay
  // 2026-12-31, which the refused entries below expect to find still stored.
  const typed: [string, () => Promise<void>, string | null][] = [
    ['27/12/2026', over('27/12/2026'), '2026-12-27'],
    ['30 over its day', within(0, 2, '30'), '2026-12-30'],
    ['11 over its month', within(3, 5, '11'), '2026-11-30'],
    ['27 over the end of its year', within(8, 10, '27'), '2027-11-30'],
    ['28122026', over('28122026'), '2026-12-28'],
    ['301226', over('301226'), '2026-12-30'],
    ['2026-12-29', over('2026-12-29'), '2026-12-29'],
    ['30/12/26', over('30/12/26'), '2026-12-30'],
    ['nothing', () => due.fill(''), null],
    ['31.12.2026', over('31.12.2026'), '2026-12-31'],
  ];
  const found: [string, string | null][] = [];
  for (const [name, type] of typed) {
    await due.focus();
    await type();
    await Promise.all([page.waitForResponse((reply) => reply.request().method() === 'PUT'), save()]);
    found.push([name, await stored()]);
  }
  // Compared after the loop, so that a failure shows the outcome of all the cases together.
  expect(found).toEqual(typed.map(([name, , day]) => [name, day]));

  // February has no 31st, and "soon" has no figures. For both, the text stays as typed, the focus
  // is in the field and the stored day is still that of the last good entry.
  for (const text of ['31/02/2027', 'soon']) {
    await over(text)();
    await save();
    await page.getByRole('alert').filter({ hasText: 'Please enter a date like' }).last().waitFor();
    expect(await due.evaluate((field) => field === document.activeElement)).toBe(true);
    expect([await due.inputValue(), await stored()]).toEqual([text, '2026-12-31']);
  }
});

it('dates at night an invoice and a fee with the day that has begun, in a list left open since the last year', async () => {
  const page = await openAt('2027-03-31T23:00');
  const dialog = page.getByRole('dialog').last();
  await page.goto(`${app.url}/#/invoice-list?tab=invoices`);
  const fill = async () => {
    await page.getByRole('button', { name: 'Create Invoice' }).click();
    const number = dialog.getByPlaceholder('Invoice Number');
    // The number may arrive after the dialog has opened. It is read once it has its form, because
    // `store` finds the new row by it.
    await expect.poll(() => number.inputValue()).toMatch(/^INV-\d+$/);
    const created = await number.inputValue();
    await dialog.getByLabel('Client').fill('Sri Murugan');
    await page.keyboard.press('Enter');
    await dialog.getByLabel('State').fill('Tamil Nadu');
    await page.keyboard.press('Enter');
    await dialog.getByLabel('ITEM 1').fill('Tax audit');
    await dialog.getByLabel('PRICE 1').fill('500');
    return created;
  };
  const store = async (created: string, day: string) => {
    await dialog.getByRole('button', { name: 'Save and Close' }).click();
    await page.getByRole('row', { name: created }).getByText(day).waitFor();
  };
  const begun = await fill();
  // The date of this process and the clock of the page are separate, so both are moved: 23:00 and
  // three hours make 02:00 on 1 April. The invoice begun before midnight keeps 31/03/2027, while
  // one begun afterwards in the same list gets 01/04/2027.
  vi.setSystemTime(new Date('2027-04-01T02:00'));
  await app.context.clock.fastForward('03:00:00');
  await store(begun, '31/03/2027');
  await store(await fill(), '01/04/2027');

  // Only the part after "#" changes, so the page is not loaded anew and the payment's day comes
  // from an application that was started the evening before.
  await page.goto(`${app.url}/#/task/101`);
  await page.locator('.task-rhs-panel').getByRole('button', { name: 'Payments' }).click();
  const tab = page.locator('#task-data-tab-content');
  await tab.getByRole('button', { name: /^Add/ }).click();
  await page.getByRole('menuitem', { name: 'Add Payment', exact: true }).click();
  expect(await dialog.getByPlaceholder('dd/mm/yyyy').inputValue()).toBe('01/04/2027');
  await dialog.locator('[name="feesAmount"]').fill('777');
  await page.keyboard.press('Enter');
  await tab.locator('article', { hasText: '777' }).getByText('01/04/2027').waitFor();
});
