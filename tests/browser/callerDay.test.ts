/*
 * Plays the working day of a caller against one app and one page, which all the tests share. Each
 * test first requests 20 more leads, then records calls from the list, the drawer or the calling
 * mode. The first also signs in as a manager and compares the reports with what was done, so its
 * figures rest on no call having been recorded before it. The others break the connection, the
 * page or the answer at a chosen moment and check that nothing is lost or counted twice.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

const CALLER = sampleLogins.user;

let app: OpenedApp;
let page: Page;
beforeAll(async () => {
  app = await openApp();
  page = app.page;
  await signIn(page, app.url, CALLER.userName, samplePassword());
});
// When the app fails to open there is nothing to close, and the "?." keeps a second error from
// covering the first.
afterAll(() => app?.close());

const toast = (text: string) => page.getByRole('alert').filter({ hasText: text }).last().waitFor();
const rowOf = (lead: string) => page.locator(`[data-lead="${lead}"]`);
const pillOf = (lead: string) => rowOf(lead).locator('.sheet-status').first();
const press = async (...keys: string[]) => {
  for (const key of keys) await page.keyboard.press(key);
};
/**
 * Counts in whole days of UTC: at 2026-01-20T23:30Z, inDays(3) gives 2026-01-23, whatever the
 * local date is.
 */
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);

const request = async () => {
  await page.goto(`${app.url}/#/lead-calls`);
  await page.getByRole('button', { name: 'Request Leads' }).click();
  await toast('20 leads added to your list');
};

it('takes a caller through a day, half of it by keyboard, and its managers see the same', async () => {
  await request();
  // The ids are read once, before any call is recorded, so each row is still found if the list is
  // sorted anew.
  const leads = await page
    .locator('.sheet-row.is-highlighted')
    .evaluateAll((rows) => rows.map((row) => row.dataset.lead ?? ''));
  const [missed = '', declined = '', keen = '', wrong = ''] = leads;

  await pillOf(missed).click();
  await page.getByRole('option', { name: 'Not Picked' }).click();
  await toast('Not Picked recorded');
  await expect.poll(() => rowOf(missed).locator('.call-strikes').textContent()).toBe('1');

  await rowOf(declined).locator('.call-notes button').click();
  await page.getByPlaceholder('Write a note…').fill('Has an auditor in the family');
  await press('Control+Enter');
  await page.getByRole('dialog').getByText('Has an auditor in the family').last().waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click();
  await pillOf(declined).focus();
  // Enter opens the choice, "n" goes to Not Interested, although Not Picked begins with the same
  // letter, and Enter takes it.
  await press('Enter', 'n', 'Enter');
  await toast('Not Interested recorded');
  // The keyboard stays where the work is.
  await expect
    .poll(() => page.evaluate(() => document.activeElement?.closest('tr')?.dataset.lead))
    .toBe(declined);

  await pillOf(keen).focus();
  await press('Enter', 'i', 'Enter');
  // Without the day of the next call, the dialog goes to where it belongs.
  await page.getByRole('button', { name: 'Save and Close' }).click();
  // Both conditions sit in one selector: the field has to be marked as invalid and hold the focus
  // at the same time.
  await page.locator('#nextActionDate[aria-invalid="true"]:focus').waitFor();
  await page.getByLabel('Next Action Date').fill(inDays(3));
  await press('Enter');
  await toast('Interested recorded');

  // A wrong number: typed, and the drawer closed at once.
  await rowOf(wrong).locator('.call-notes button').click();
  await page.getByRole('dialog').getByLabel('Phone Number').fill('98400 12345');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click();
  await rowOf(wrong).getByText('98400 12345').waitFor();

  await page.getByRole('link', { name: 'Calling Mode' }).last().click();
  const number = page.locator('.calling-number');
  /** Does something with the lead that stands there, until the next one does. */
  const call = async (work: () => Promise<void>) => {
    // The number on show tells one lead from the next, so two neighbours must not share one; the
    // poll would then wait in vain.
    const shown = await number.textContent();
    // A press right after the change would be taken for the second half of a double one.
    await page.waitForTimeout(450);
    await work();
    await expect.poll(() => number.textContent()).not.toBe(shown);
  };
  for (let i = 0; i < 6; i++) await call(() => press('1'));
  for (let i = 0; i < 2; i++) {
    await call(async () => {
      // The note holds a "3" on purpose: outside a text field a bare digit records an outcome,
      // inside it has to stay text. Alt with a digit records from within the note.
      await press('n');
      await page.keyboard.type('Uses 3 other tools');
      await press('Alt+6');
    });
  }
  await call(async () => {
    // Interested is not recorded by the digit alone; it first asks for the day of the next call.
    await press('4');
    await page.getByLabel('Next Action Date').fill(inDays(2));
    await press('Enter');
  });
  await call(() => page.getByRole('button', { name: 'Busy' }).click());
  await page.getByRole('link', { name: 'Back to the list' }).click();
  await page.locator('.sheet-row').first().waitFor();

  // The days of calling are those of UTC, the report's those of its reader.
  const manager = await (await app.newContext('UTC')).newPage();
  await signIn(manager, app.url, sampleLogins.admin.userName, samplePassword());
  await manager.goto(`${app.url}/#/lead-calls?tab=team`);
  // The list gave three outcomes and the calling mode ten (6 + 2 + 1 + 1), hence 13 touched. Not
  // picked is 1 + 6, interested 1 + 1, and not interested 1 + 2, the two being those recorded with
  // Alt+6. Busy has no column here, which is why the three add up to 12.
  const line = manager.locator('.sheet-row', { hasText: CALLER.fullName });
  await line.waitFor();
  // Assigned, allocated, action due, temporary, touched, not picked, interested, not interested.
  expect(await line.locator('.team-figure').allTextContents()).toEqual(
    [20, 20, 0, 0, 13, 7, 2, 3].map(String),
  );
  await manager.goto(`${app.url}/#/lead-calls?tab=touched`);
  await manager.getByPlaceholder('Search leads or people').fill(CALLER.fullName);
  // The 20 allocations, a note, a number and 13 outcomes.
  await manager.getByText('20 leads touched · 35 actions').waitFor();
  await manager.goto(`${app.url}/#/leads-board?tab=activityreport`);
  await manager.getByRole('button', { name: 'Today' }).click();
  await manager.locator('#lead-report-owner').fill(CALLER.userName);
  await manager.keyboard.press('Enter');
  // The leads that were called; on some days the sample has a few more.
  await manager.getByText(/^1[3-9] total leads in this period/).waitFor();
}, 90_000);

it('brings every word of the drawer through an outage, and says "saved" only then', async () => {
  await request();
  await page.locator('.call-notes button').first().click();
  const drawer = page.getByRole('dialog');
  await app.switches({ outage: true });
  await drawer.getByLabel('Contact Person').fill('Uma Maheswari');
  await drawer.getByText('Some changes were not saved').waitFor();
  // Typed after the first save has already failed, so there are now two unsaved fields to bring
  // through.
  await drawer.getByLabel('Email').fill('uma@mahes.in');
  await drawer.getByRole('button', { name: 'Close' }).last().click();
  await page.getByText('Some changes were not saved').waitFor();
  // Clearing the log together with the end of the outage leaves only the requests that got through
  // to be counted below.
  await app.switches({ outage: false, clearLog: true });
  await page.locator('.sheet-row').first().getByText('Uma Maheswari').waitFor({ timeout: 15_000 });
  await page.locator('.call-notes button').first().click();
  expect(await drawer.getByLabel('Email').inputValue()).toBe('uma@mahes.in');
  const { counts } = (await (await fetch(`${app.url}/api/__switches`)).json()) as {
    counts: Record<string, number>;
  };
  // One request to one lead, counted once: both fields travel together, and nothing is sent again
  // after it succeeded.
  expect(Object.entries(counts).filter(([path]) => path.endsWith('/details'))).toEqual([
    [expect.stringMatching(/^PATCH leadcalls/), 1],
  ]);
}, 60_000);

it('gives back the note on a call that was being written when the window ended', async () => {
  // The test before leaves its drawer open, and request() changes only the part after the "#",
  // which would not close it by a new load.
  await page.reload();
  await request();
  const lead = (await page.locator('[data-lead]').first().getAttribute('data-lead')) ?? '';
  const note = page.getByRole('dialog').getByLabel('Notes');
  // Choosing Interested opens the dialog and records nothing yet. The name must be exact, since
  // "Not Interested" contains it.
  const open = async () => {
    await pillOf(lead).click();
    await page.getByRole('option', { name: 'Interested', exact: true }).click();
  };
  await open();
  await note.fill('Wants a quote for two firms');
  // Follows the typing without a pause, so the note must not depend on a delayed write.
  await page.reload();
  await open();
  expect(await note.inputValue()).toBe('Wants a quote for two firms');
});

it('records a call once though its answer gets lost, and one that is saved after the calling mode was left', async () => {
  await page.reload();
  await request();
  const lead = (await page.locator('[data-lead]').last().getAttribute('data-lead')) ?? '';
  const strikes = () => rowOf(lead).locator('.call-strikes').textContent();
  const strike = async () => {
    await pillOf(lead).click();
    await page.getByRole('option', { name: 'Not Picked' }).click();
  };
  // A lead without strikes shows no text, which Number turns into 0.
  const before = Number(await strikes());
  const outcome = '**/LeadCalls/*/status*';
  // Longer than it is sent again by itself.
  await page.route(outcome, async (route) => {
    await route.fetch();
    await route.abort();
  });
  await strike();
  await toast('may already have been saved');
  await page.unroute(outcome);
  // The same call once more: together with the lost one it counts as one strike. The strike after
  // it is a new call and brings the second.
  await strike();
  await expect.poll(strikes).toBe(String(before + 1));
  await strike();
  await expect.poll(strikes).toBe(String(before + 2));

  await page.getByRole('link', { name: 'Calling Mode' }).last().click();
  const firm = (await page.locator('.calling h2').first().textContent()) ?? '';
  const pill = page.locator('.sheet-row', { hasText: firm }).first().locator('.sheet-status').first();
  // The executor of the promise runs at once, so this placeholder is replaced before anyone can
  // call it.
  let letThrough = () => undefined as void;
  const isLeft = new Promise<void>((resolve) => (letThrough = resolve));
  // Holds back the one save until letThrough is called, which happens only when the list is on
  // show. The answer thus arrives after the calling mode is gone and must still reach the row.
  await page.route(outcome, (route) => isLeft.then(() => route.continue()), { times: 1 });
  await page.waitForTimeout(450);
  await press('3');
  await page.getByRole('link', { name: 'Back to the list' }).click();
  await pill.waitFor();
  letThrough();
  await expect.poll(() => pill.textContent()).toBe('Not Interested');
}, 60_000);
