/*
 * Checks fees, receipts, invoices and advances in the places that show them: the task's payments
 * tab, the billing sheet and the task list. Amounts go in through fill, which makes typing as
 * awkward as real use, and rows are found by task number through row, since their state and place
 * change as money is entered. The tests share one page and leave their fees behind, so each looks
 * for tasks that still have no fee. The window size and filters are shared too and have to be put
 * back.
 */
import type { Locator } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  // Wide enough for all columns of the billing sheet: scrolling closes open menus.
  app = await openApp({ tasks: 200, width: 1920 });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app?.close());

const row = (id: string) => app.page.locator(`[data-task="${id}"]`);
const dialog = () => app.page.getByRole('dialog').last();
/**
 * Enters an amount in a dialog and sends it off with Enter. For 300.30 the pasted text is 'Rs.
 * 300.30/-', a tab and 18, and '/-' is typed after it; the field has to make 300.30 of that.
 */
const fill = async (name: string, amount: string) => {
  const field = dialog().locator(`[name="${name}"]`);
  await field.fill('');
  // As it stands in many a letter, with the next cell of its table.
  await field.evaluate((input, text) => {
    // A paste event made by script puts no text into a field by itself. The amount arrives only if
    // the page handles the event, which is the point of doing it this way.
    const clipboardData = new DataTransfer();
    clipboardData.setData('text', text);
    input.focus();
    input.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
  }, `Rs. ${amount}/-\t18`);
  await field.pressSequentially('/-');
  // Scrolling past the amount leaves it as it was typed, and so do the arrows.
  await dialog().locator(`[name="${name}"]`).press('ArrowDown');
  await dialog().locator(`[name="${name}"]`).hover();
  await app.page.mouse.wheel(0, 100);
  // Nor does the wheel take the keyboard away.
  await app.page.keyboard.press('Enter');
};

it('keeps amounts, balance and both states of the billing sheet in sight in a usual window', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/board?tab=taskbilling`);
  await page.locator('[data-task]').first().waitFor();
  // Ends with the width the app was opened with, which the later tests need.
  for (const width of [1366, 1600, 1920]) {
    await page.setViewportSize({ width, height: 860 });
    const inSight = await page.locator('.billing-table th').evaluateAll((cells) =>
      cells
        .filter((cell) => {
          // A heading is in sight when a point just inside its left edge and one inside its right
          // edge both hit it: from 100 to 180, these are 102 and 178. A point outside the window
          // hits nothing, and one under another element hits that.
          const { left, right, top } = cell.getBoundingClientRect();
          return [left + 2, right - 2].every((x) => cell.contains(document.elementFromPoint(x, top + 4)));
        })
        .map((cell) => cell.textContent),
    );
    const needed = ['Client', 'Task', 'Fee Amt', 'Received Amt', 'Balance', 'Billing Status', 'Payment'];
    // Further columns may be in sight as well; the message names the width that failed.
    expect(inSight, `at ${width}`).toEqual(expect.arrayContaining(needed));
  }
});

it('settles a fee to the paisa and shows it so everywhere', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/board`);
  // The menu's open group closes when the page adds its first tab to the address.
  await page.waitForURL(/tab=/);
  await page.getByRole('button', { name: 'Tasks', exact: true }).click();
  await page.getByRole('link', { name: 'Billing', exact: true }).click();
  // Takes rows whose second cell is not empty, that is, tasks with a client.
  const hasClient = page.locator('td:nth-child(2):not(:empty)');
  const unbilled = page.locator('.sheet-row', { hasText: 'No fee', has: hasClient });
  // The three numbers are read before any money is entered. Afterwards a row no longer says 'No
  // fee', and the same place in the list would mean another task.
  const [id, other, third] = await Promise.all(
    [0, 1, 2].map(async (place) => (await unbilled.nth(place).getAttribute('data-task')) ?? ''),
  );

  // In the task: a fee with a first payment, then two receipts of which the last settles it.
  await page.goto(`${url}/#/task/${id}`);
  await page.locator('.task-rhs-panel').getByRole('button', { name: 'Payments' }).click();
  const tab = page.locator('#task-data-tab-content');
  // Opens an Add menu, in the task's tab unless a row of the sheet is given. The menu item is
  // sought in the whole page.
  const add = async (what: string, from: Locator = tab) => {
    await from.getByRole('button', { name: /^Add/ }).click();
    await page.getByRole('menuitem', { name: what, exact: true }).click();
  };
  await add('Add Payment');
  await fill('feesAmount', '300.30');
  // After 100.10 of 300.30 there are 200.20 open, and the second receipt has to bring that to
  // exactly nothing. A remainder from adding fractions would leave the fee at Partial.
  for (const [amount, status] of [
    ['100.10', 'Partial'],
    ['200.20', 'Fully Paid'],
  ] as const) {
    await tab.getByRole('button', { name: 'Receipt' }).click();
    await fill('amount', amount);
    await tab.getByText(status, { exact: true }).waitFor();
  }

  // An own invoice is charged to the task as a fee, and the fee follows it.
  await add('Add Invoice');
  await dialog().getByLabel('State').fill('Kerala');
  await page.getByRole('option', { name: 'Kerala' }).click();
  await dialog().getByLabel('ITEM 1').fill('Tax audit');
  await dialog().getByLabel('PRICE 1').fill('1000.55');
  await dialog().getByLabel('TAX% 1').fill('18');
  await dialog().getByRole('button', { name: 'Save and Close' }).click();
  const invoice = tab.locator('article', { hasText: 'Invoice #' });
  // 1000.55 with 18% tax is 1180.649, rounded to the paisa.
  await invoice.getByText('₹1,180.65').waitFor();
  await invoice.getByRole('button', { name: 'Invoice #' }).click();
  await dialog().getByLabel('PRICE 1').fill('2000');
  await dialog().getByRole('button', { name: 'Save and Close' }).click();
  // 2000 with 18% tax is 2360: the fee in the tab has to follow the changed invoice.
  await invoice.getByText('₹2,360').waitFor();
  await invoice.getByLabel('Delete fee').click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  // With the invoice's fee gone, the task is left with the settled 300.30, so the sheet below can
  // show it as paid.
  await invoice.waitFor({ state: 'detached' });

  // In the sheet: the same fee; another one typed and settled in place; an advance.
  await page.goto(`${url}/#/board?tab=taskbilling`);
  await row(id!).getByText('Paid', { exact: true }).waitFor();
  // The billing status is set by hand and is separate from the payment state checked just above.
  await row(id!).locator('.sheet-status').click();
  await page.getByRole('option', { name: 'Fully Paid' }).click();
  await row(id!).locator('.sheet-status', { hasText: 'Fully Paid' }).waitFor();
  await row(other!).getByLabel('Fee Amt').fill('100.1');
  // 33.4 of 100.1 leaves 66.7 open, hence part paid.
  await row(other!).getByLabel('Received Amt').fill('33.4');
  await page.keyboard.press('Enter');
  await row(other!).getByText('Part paid').waitFor();
  // The cell holds the total received, not one more receipt: 100.1 replaces 33.4 and equals the
  // fee.
  await row(other!).getByLabel('Received Amt').fill('100.1');
  await page.keyboard.press('Enter');
  await row(other!).getByText('Paid', { exact: true }).waitFor();
  await add('Add Advance', row(third!));
  await fill('paidAmount', '50.05');
  // An advance without a fee gives a negative balance. The fee of 70 entered below brings it to 70
  // - 50.05 = 19.95.
  await row(third!).getByText('-50.05').waitFor();
  // A fee recorded in the task stands at once in the sheet behind it.
  await row(third!).locator('.sheet-title').click();
  await page.locator('.task-rhs-panel').getByRole('button', { name: 'Payments' }).click();
  await add('Add Payment');
  await fill('feesAmount', '70');
  await row(third!).getByText('19.95').waitFor();

  // In the register: nothing is pending.
  await page.goto(`${url}/#/task-list`);
  await row(id!).getByText('Fully Paid').waitFor();
  // The fee is shown without its closing zero, and the amount still open is blank.
  expect(await row(id!).locator('.task-list-amount').allTextContents()).toEqual(['300.3', '']);
});

it('leaves a row where it is until both its amounts are typed, though the first takes it out of the filter', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/board?tab=taskbilling`);
  const hasClient = page.locator('td:nth-child(2):not(:empty)');
  const unbilled = page.locator('.sheet-row', { hasText: 'No fee', has: hasClient }).first();
  // Keeps the number, because the locator above moves on to another row once this one has a fee.
  const id = (await unbilled.getAttribute('data-task'))!;
  await page.getByRole('button', { name: 'No fee entry' }).click();
  await row(id).getByLabel('Fee Amt').fill('100');
  // The fee is stored here, and from then on the row no longer fits the chosen filter.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Tab');
  await row(id).getByText('Unpaid', { exact: true }).waitFor();
  // What is typed next would reach another client's row.
  await page.waitForTimeout(500);
  // Typed to wherever the keyboard is, not into a named field, so the amount lands in this row
  // only if the row and its focus stayed put.
  await page.keyboard.type('40');
  await page.keyboard.press('Enter');
  await row(id).getByText('Part paid').waitFor();
  // Leaving the row ends its stay, and the filter may now take it out.
  await page.getByPlaceholder('Search client').focus();
  await row(id).waitFor({ state: 'detached' });

  // Another choice finds it as it is stored, also while the keyboard is there.
  await page.getByRole('button', { name: 'Partly paid' }).click();
  // 100 received equals the fee of 100, so the row stops fitting 'Partly paid' while the keyboard
  // is still in it.
  await row(id).getByLabel('Received Amt').fill('100');
  await page.keyboard.press('Enter');
  await row(id).getByText('Paid', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Fully paid' }).click();
  await row(id).waitFor();
  // The next test looks for rows without a fee in the same page, and a filter left on could hide
  // them.
  await page.getByText('Clear filters').click();
});

it('lets receipts be recorded one after the other while the fees are still being read', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/board?tab=taskbilling`);
  const hasClient = page.locator('td:nth-child(2):not(:empty)');
  const unbilled = page.locator('.sheet-row', { hasText: 'No fee', has: hasClient }).first();
  const id = await unbilled.getAttribute('data-task');
  await row(id!).getByLabel('Fee Amt').fill('100');
  await page.keyboard.press('Enter');
  await row(id!).getByText('Unpaid', { exact: true }).waitFor();
  await page.goto(`${url}/#/task/${id}`);
  await page.locator('.task-rhs-panel').getByRole('button', { name: 'Payments' }).click();
  const receipt = page.locator('#task-data-tab-content').getByRole('button', { name: 'Receipt' });
  await receipt.waitFor();
  const fees = `**/Tasks/${id}/TaskFee`;
  // Holds back each reading of the fees by 800 milliseconds, so that the second receipt is begun
  // while the list is still being fetched after the first.
  await page.route(fees, (route) => new Promise((go) => setTimeout(go, 800)).then(() => route.continue()));
  for (const amount of ['10', '20']) {
    await receipt.click();
    await fill('amount', amount);
    // Waits for the dialog to go, but not for the fees: the next receipt has to be possible before
    // they are back.
    await dialog().waitFor({ state: 'detached' });
  }
  // The page outlives this test, so the delay is taken off again.
  await page.unroute(fees);
});
