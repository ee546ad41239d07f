/*
 * Makes one invoice in a browser and compares the list, the printed PDF and the GST workbook with
 * what was typed. The app is opened and signed in once, with the desktop window's content policy
 * put on its page. The number the form proposes is read early, since it is what finds the invoice
 * in the three places. Messages about a broken policy are gathered all along and must be none at
 * the end.
 */
import { readFile } from 'node:fs/promises';
import { format } from 'date-fns';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { contentPolicy } from '../../main/platform/chromium/uiFiles';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { readPdf } from '../readPdf';
import { readWorkbook } from '../readWorkbook';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 20 });
  // The desktop window's page allows less than a browser would.
  await app.page.route(`${app.url}/`, async (route) => {
    // The real reply is passed on with only this header replaced. The route has to stand before
    // signing in, which loads the page.
    const reply = await route.fetch();
    const headers = { ...reply.headers(), 'content-security-policy': contentPolicy(app.url) };
    await route.fulfill({ response: reply, headers });
  });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app.close());

/**
 * The press has already begun when it is handed in. The wait for the download is set up in the
 * same turn, before its event can arrive.
 */
async function saveOf(press: Promise<void>) {
  const [download] = await Promise.all([app.page.waitForEvent('download'), press]);
  return { name: download.suggestedFilename(), bytes: await readFile(await download.path()) };
}

it('makes an invoice whose PDF and GST return say what the form says', async () => {
  const { page, url } = app;
  const refused: string[] = [];
  page.on('console', (message) => /Content Security/.test(message.text()) && refused.push(message.text()));
  await page.goto(`${url}/#/invoice-list?tab=invoices`);
  await page.getByRole('button', { name: 'Create Invoice' }).click();
  const dialog = page.getByRole('dialog');
  const proposed = dialog.getByPlaceholder('Invoice Number');
  await vi.waitFor(async () => expect(await proposed.inputValue()).toMatch(/^INV-\d+$/), 10_000);
  const number = await proposed.inputValue();
  await dialog.getByLabel('Client').fill('லட்சுமி');
  await page.keyboard.press('Enter');
  await dialog.getByLabel('State').fill('Tamil Nadu');
  await page.keyboard.press('Enter');
  for (const [field, value] of [
    ['ITEM 1', 'Statutory audit'],
    ['PRICE 1', '500'],
    ['QTY 1', '2'],
    ['DISC 1', '100'],
    ['TAX% 1', '18'],
    ['ITEM 2', 'தணிக்கை'],
    ['TAX% 2', '18'],
    ['TOTAL 2', '1180.10'],
  ] as const)
    await dialog.getByLabel(field).fill(value);
  await dialog.getByRole('button', { name: 'Save and Close' }).click();
  await dialog.waitFor({ state: 'detached' });

  const row = page.getByRole('row', { name: number });
  await row.getByText('₹2,242.10').waitFor();
  const printed = await saveOf(page.getByTitle('Print Cases').first().click());
  // Line breaks are dropped so that a phrase wrapped in the PDF is still found whole.
  const text = readPdf(printed.bytes).join('').replaceAll('\n', '');
  expect(printed.name).toBe(`invoice-${number.toLowerCase()}.pdf`);
  // 18% of 1900.08 is 342.0144, printed as 342.01. Each half is 171.0072 and rounds to 171.01 by
  // itself, so the two printed halves add up to a paisa more than the printed tax.
  for (const part of [
    `No: ${number}`,
    'Place of Supply: 33-Tamil Nadu',
    'Statutory audit',
    'SGST₹171.01',
    'CGST₹171.01',
    'Total Tax₹342.01',
    'Total₹2,242.10',
    'Two Thousand Two Hundred and Forty Two Rupees and Ten Paise Only',
  ])
    expect(text).toContain(part);

  await page.goto(`${url}/#/invoice-list?tab=reports`);
  // The month has no leading zero in these values: March ends in 3, not 03.
  await page.locator('#gstr1-period').selectOption(format(new Date(), 'yyyy-M'));
  const saved = await saveOf(page.getByRole('button', { name: 'Download' }).first().click());
  const { b2b } = readWorkbook(saved.bytes);
  const line = b2b!.find((cells) => cells[2] === number)!;
  expect([line[4], line[5], line[11]]).toEqual([2242.1, '33-Tamil Nadu', 1900.08]);
  expect(refused).toEqual([]);
});
