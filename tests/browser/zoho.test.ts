/*
 * Connects an accounting account from the settings and then raises an invoice in it, all in one
 * browser page. The second half depends on the first: the invoice dialog is used only once the
 * connection is confirmed. The test ends at the invoice's row in the list.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 20 });
  await signIn(app.page, app.url, sampleLogins.roleAdmin.userName, samplePassword());
});
afterAll(() => app.close());

it('connects an account at its own page and raises an invoice there', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/settings?tab=invoice`);
  await page.getByRole('button', { name: 'Connect', exact: true }).last().click();
  await page.getByRole('button', { name: 'Connect to Zoho Books' }).click();
  await page.getByRole('button', { name: 'Accept' }).click();
  await page.getByText('Zoho Books connected successfully.').waitFor();
  await page.getByRole('dialog').getByText('zoho.in').waitFor();
  // Polled, since the address may be tidied a moment after the message appears.
  await expect.poll(() => page.url()).not.toContain('zohobooks');

  await page.goto(`${url}/#/invoice-list?tab=zoho-books`);
  await page.getByRole('button', { name: 'Create in Zoho Books' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Client *').fill('Murugan');
  await page.keyboard.press('Enter');
  await dialog.getByLabel('Item 1', { exact: true }).fill('Audit');
  // Typed key by key, so the field has to cope with the unfinished "1250." on the way.
  await dialog.getByLabel('Rate 1').pressSequentially('1250.5');
  await dialog.getByLabel('Tax % 1').fill('18');
  await dialog.getByRole('button', { name: 'Save and Close' }).click();
  // 1250.5 plus 18 % tax (225.09) makes 1,475.59.
  await page.getByRole('row', { name: 'INV-000001' }).getByText('₹ 1,475.59').first().waitFor();
});
