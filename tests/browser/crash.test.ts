/*
 * Crashes the browser page twice and checks what a new page in the same context brings back. Pages
 * of one context share their storage, so drafts written by one can be found by the next. The first
 * page begins five things, the second finds them again, saves the comment and closes the invoice,
 * and the third must still have the title but neither of those two.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 60 });
});
afterAll(() => app?.close());

/** A pause in typing, after which everything is written down. */
const PAUSE_MS = 1000;

it('brings back what was begun when the window crashed, and nothing that was saved', async () => {
  const open = async () => {
    const page = await app.context.newPage();
    await signIn(page, app.url, sampleLogins.admin.userName, samplePassword());
    // The app moves to its first tab by itself; going elsewhere before that could be overridden by
    // it.
    await page.waitForURL(/tab=/);
    const go = (address: string) => page.goto(`${app.url}/#${address}`);
    return {
      page,
      go,
      title: page.locator('.task-container-form').getByLabel('Task Title'),
      comment: page.getByRole('combobox', { name: 'Comment' }),
      row: page.locator('.task-sheet-draft').getByRole('textbox').first(),
      invoiced: async () => {
        await page.goto(`${app.url}/#/invoice-list`);
        await page.getByRole('button', { name: 'Create Invoice' }).click();
        return page.getByLabel('ITEM 1');
      },
      crash: async () => {
        await page.waitForTimeout(PAUSE_MS);
        const session = await app.context.newCDPSession(page);
        // Listening starts before the command is sent, or the event could pass unnoticed.
        const crashed = page.waitForEvent('crash');
        // The page that would answer is gone.
        session.send('Page.crash').catch(() => undefined);
        await crashed;
        await page.close();
      },
    };
  };

  const first = await open();
  await first.go('/task');
  await first.title.fill('Audit of the trust');
  await first.go('/board?tab=tasksheet');
  await first.row.fill('Notice of March');
  await first.go('/task/101');
  await first.comment.fill('Called, will send the ledger');
  await first.page.getByRole('button', { name: 'Start timer' }).first().click();
  await (await first.invoiced()).fill('Fee for the audit');
  await first.crash();

  const second = await open();
  // The timer that was started has to be offered again as well.
  await second.page.locator('.pageheader').getByRole('button', { name: 'Resume' }).waitFor();
  await second.go('/task');
  await expect.poll(() => second.title.inputValue()).toBe('Audit of the trust');
  await second.go('/board?tab=tasksheet');
  await expect.poll(() => second.row.inputValue()).toBe('Notice of March');
  expect(await (await second.invoiced()).inputValue()).toBe('Fee for the audit');
  // Closing the form gives up the invoice, so the third page has to find it empty.
  await second.page.getByRole('button', { name: 'Close', exact: true }).last().click();
  await second.go('/task/101');
  await expect.poll(() => second.comment.inputValue()).toContain('will send the ledger');
  await second.page.getByRole('button', { name: 'Save Comment' }).click();
  await second.page.getByText('Comment added').waitFor();
  await second.crash();

  const third = await open();
  await third.go('/task/101');
  await third.page.getByText('Called, will send the ledger').waitFor();
  // Once saved, the comment stands on the task and its draft must be gone, or it could be sent
  // twice.
  expect(await third.comment.inputValue()).toBe('');
  expect(await (await third.invoiced()).inputValue()).toBe('');
  await third.go('/task');
  await expect.poll(() => third.title.inputValue()).toBe('Audit of the trust');
});
