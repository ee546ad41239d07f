/*
 * Takes one application through its sign-in, a reload and the sign-out, then through an expired
 * token. Both tests share the page: the first leaves it signed out, and the second signs in again.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp();
});
afterAll(() => app.close());

it('signs in, stays signed in over a reload, and signs out', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/notifications?x=1`);
  await page.getByLabel('User Name').fill(sampleLogins.admin.userName);
  // The failed attempt comes first, so the page asked for has to outlast it and still be reached
  // with the right password.
  await page.locator('#password').fill('wrong');
  await page.keyboard.press('Enter');
  await page.getByText('Invalid user name or password.').waitFor();
  await page.locator('#password').fill(samplePassword());
  await page.keyboard.press('Enter');
  // The page that was asked for, without its query.
  await page.waitForURL('**/#/notifications');
  await page.getByText(sampleLogins.admin.fullName).first().waitFor();

  await page.reload();
  await page.getByText(sampleLogins.admin.fullName).first().waitFor();
  expect(page.url()).toContain('#/notifications');

  await page.getByText(sampleLogins.admin.fullName).first().click();
  await page.getByText('Logout').click();
  await page.getByLabel('User Name').waitFor();
  await page.goto(`${url}/#/board`);
  await page.getByLabel('User Name').waitFor();
});

it('makes one refresh for all the requests that meet an expired token', async () => {
  const { page, url, switches } = app;
  await signIn(page, url, sampleLogins.admin.userName, samplePassword());
  // Requests of the sign-in are left to finish, so that none of them meets the expiry and adds to
  // the count.
  await page.waitForLoadState('networkidle');
  await switches({ expireTokens: true });
  const refreshes: string[] = [];
  // Listens before the reload, whose first requests can already lead to a refresh.
  page.on('request', (request) => request.url().includes('refresh-token') && refreshes.push(request.url()));
  await page.reload();
  await page.getByText(sampleLogins.admin.fullName).first().waitFor();
  await expect.poll(() => refreshes.length).toBeGreaterThan(0);
  // One refresh has been seen by now. The quiet network gives a second one time to show before the
  // exact count.
  await page.waitForLoadState('networkidle');
  expect(refreshes).toHaveLength(1);
});
