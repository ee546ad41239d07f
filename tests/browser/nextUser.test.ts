/*
 * Changes users in one window after the session has ended and checks what the next one gets to
 * see. The service's switches bring about the expired tokens and the refused permissions, and the
 * page is then watched or used as a person would. The tests share one page and one service, so a
 * switch that would disturb the next test is taken back. In the first test every frame of the
 * change is recorded, because a trace of the former user could be gone before a usual check looks.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp();
});
afterAll(() => app.close());

const { admin, user, roleUser } = sampleLogins;

it('shows the next user nothing of the former one, not even for a moment', async () => {
  const { page, url, switches } = app;
  await signIn(page, url, admin.userName, samplePassword());
  await page.goto(`${url}/#/task/101`);
  await page.locator('.bread-crumb').getByText('Task 101').waitFor();
  await page.evaluate(() => {
    const timer = { taskId: 101, startTime: new Date().toISOString(), taskName: 'GST' };
    // A write to sessionStorage raises no event in its own window, so the page is told of the
    // timer by hand.
    sessionStorage.setItem('timerData', JSON.stringify(timer));
    window.dispatchEvent(new Event('taskTimerChanged'));
  });
  await page.locator('.pageheader .task-timer').waitFor();
  await page.getByRole('button', { name: 'Tour' }).click();
  await page.getByText('Task Actions').waitFor();

  // By now the page shows three traces of the administrator: the task's name, a running timer and
  // an open tour.
  await switches({ expireTokens: 'all' });
  // A click sent from within the page reaches the button even if the tour lies over it. A missing
  // button is passed over, and the wait for the password field would then fail.
  await page.evaluate(() => document.querySelector<HTMLElement>('.notification-container button')?.click());
  await page.evaluate(() => document.querySelector<HTMLElement>('.notification-panel-link')?.click());
  await page.locator('#password').waitFor();
  // Where the user was going; its code comes late, so that the header stands alone for a while.
  await page.goto(`${url}/#/notifications`);
  // Holds the page's code back for half a second.
  await page.route('**/NotificationsPage*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    await route.continue();
  });
  // Keeps the text of each frame, and the set stores equal ones once. It has to start before the
  // sign-in, and a reload would lose it, so from here on the page only moves within the same
  // document.
  await page.evaluate(`(function look() {
    (window.seen ??= new Set()).add(document.body.innerText);
    requestAnimationFrame(look);
  })()`);
  await page.getByLabel('User Name').fill(user.userName);
  await page.locator('#password').fill(samplePassword());
  await page.keyboard.press('Enter');
  await page.getByText('Notification Preferences').waitFor();
  // Proves that the recording reached the new user's pages; without it, the empty results below
  // would say nothing.
  await page.waitForFunction(`[...window.seen].some((text) => text.includes('${user.fullName}'))`);
  const seen = await page.evaluate<string[]>('[...window.seen]');
  // The three traces in turn: the task, the tour and a time with seconds, such as 00:01:15.
  expect(seen.filter((text) => /Task 101|Task Actions|\d\d:\d\d:\d\d/.test(text))).toEqual([]);
  // Only a name that ends its line counts; one followed by more words is let through.
  expect(seen.filter((text) => text.includes(`${admin.fullName}\n`))).toEqual([]);
});

it('tells a user with a role that the permissions are missing, and goes on once they are there', async () => {
  const { page, url, switches } = app;
  // Only the permissions are refused, so the sign-in itself still works.
  await switches({ refuse: [{ path: 'user/me/permissions', status: 500, body: {} }] });
  await signIn(page, url, roleUser.userName, samplePassword());
  const again = page.getByRole('button', { name: 'Try again' });
  await again.waitFor();
  // Lifted before the button is pressed, so that the second try can succeed without a new sign-in.
  await switches({ refuse: [] });
  await again.click();
  await page.locator('.side-menu').getByText('Tasks').waitFor();
  expect(await again.count()).toBe(0);
});

it('lets a user in where an administrator was refused, whatever page that was', async () => {
  const { page, url, switches } = app;
  await signIn(page, url, admin.userName, samplePassword());
  await page.goto(`${url}/#/settings`);
  await page.getByRole('button', { name: 'Save Details' }).waitFor();
  await switches({ expireTokens: 'all' });
  // The reload makes the page ask with the expired token, which leads to the form.
  await page.reload();
  await page.locator('#password').waitFor();
  await page.getByLabel('User Name').fill(user.userName);
  await page.locator('#password').fill(samplePassword());
  await page.getByRole('button', { name: 'Sign In' }).click();
  // The user lands on the board and not on the settings the administrator had open.
  await page.waitForURL(/#\/board/);
  await page.locator('.app-shell').waitFor();
});
