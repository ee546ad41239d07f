import { afterEach, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
afterEach(() => app?.close());

/** The application as an administrator finds it at that moment. */
async function openAt(now: string) {
  app = await openApp({ now });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
  return app.page;
}

it.each(['2026-12-26T14:00', '2027-01-01T02:00', '2027-04-01T11:00'])(
  'shows under "Today" what was finished on the day of %s',
  async (now) => {
    const page = await openAt(now);
    await page.goto(`${app.url}/#/task/101`);
    const status = page.locator('.task-container-form').getByLabel('Status', { exact: true });
    await status.fill('Completed');
    await page.getByRole('option', { name: 'Completed', exact: true }).click();
    await Promise.all([
      page.waitForResponse((reply) => reply.request().method() === 'PUT' && reply.ok()),
      page.getByRole('button', { name: 'Save Task' }).click(),
    ]);
    await page.goto(`${app.url}/#/?tab=work-summary`);
    await page.getByRole('button', { name: 'Completed Only' }).click();
    const finished = page.locator('.work-summary').getByText('GSTR-3B filing with every paper');
    await finished.waitFor();
    await page.getByRole('button', { name: 'Yesterday' }).click();
    await finished.waitFor({ state: 'detached' });
    await page.getByRole('heading', { name: 'Completed' }).waitFor();
    expect(await finished.count()).toBe(0);
  },
);
