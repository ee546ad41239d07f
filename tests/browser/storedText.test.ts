/*
 * Serves a task whose description is HTML made to cover the whole window, and checks that the page
 * shows it no wider than its field and leaves the menu free for clicks. The test uses the
 * signed-in page from the setup.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;

beforeAll(async () => {
  app = await openApp();
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app?.close());

it("keeps a description that would cover the window inside the description's field", async () => {
  const { page } = app;
  const cover = '<div style="position: fixed; inset: 0; z-index: 999999">Please sign in again</div>';
  // Set before the page opens the task, since a route does not touch answers already given. The
  // other fields keep what the service sent.
  await page.route('**/api/tasks/101', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), description: cover } });
  });
  await page.goto(`${app.url}/#/task/101`);
  const text = page.getByText('Please sign in again');
  await text.waitFor();
  const [inner, field] = [
    await text.boundingBox(),
    await page.locator('.rich-editor-area').first().boundingBox(),
  ];
  expect(inner!.width).toBeLessThanOrEqual(field!.width);
  // Fails while something lies over the menu.
  await page.locator('.side-menu-brand').click({ trial: true, timeout: 3000 });
});
