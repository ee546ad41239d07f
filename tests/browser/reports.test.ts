/*
 * Compares figures that the app shows in more than one place. A client's hours are read from the
 * summary and looked for again in the grouped timesheet and in the exported file; a person's day
 * is added up from its bars and compared with the chart. The last test holds a report back and
 * leaves it by the menu. All share one signed-in page, and the first books time itself so that
 * there is something to compare.
 */
import { readFile } from 'node:fs/promises';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { askAs, openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 200 });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app?.close());

it('shows the hours of a client alike in the reports and in a saved file', async () => {
  const { page, url } = app;
  // On the first of a month nobody has worked in it yet.
  const clients = await askAs<{ id: number; name: string }[]>(page, 'GET', 'clients');
  // Picks a client whose name belongs to it alone, since the file is searched by name.
  const clientId = clients.find(({ name }) => !name.startsWith('Sri Murugan'))?.id;
  const { model } = await askAs<{ model: { id: number } }>(page, 'POST', 'tasks', {
    title: 'Audit',
    clientId,
  });
  // 75 minutes, so at least one row of the summary has hours.
  await askAs(page, 'POST', 'tasks/timesheets', { taskId: model.id, timeSpent: 75 });
  await page.goto(`${url}/#/reports?tab=clientWorkSummary`);
  // Two clients have this name.
  const row = page.locator('.client-work-table .sheet-row').filter({ hasNotText: 'Sri Murugan' }).first();
  // Whichever client comes first is taken; its name and hours are what the other two views have to
  // show.
  const client = await row.locator('td').first().innerText();
  const hours = await row.locator('td').last().innerText();
  // Refuses 00:00, as comparing zeros would prove nothing. 01:15 passes, and so does 120:05.
  expect(hours).toMatch(/^(?!00:00)\d+:\d\d$/);

  await page.goto(`${url}/#/reports`);
  await page.getByText('Timesheet', { exact: true }).click();
  await page.getByLabel('Group by').fill('by client');
  await page.getByRole('option', { name: 'Group by Client' }).click();
  // The exact heading keeps out clients whose names merely contain this one.
  const panel = page
    .locator('.report-accordion')
    .filter({ has: page.getByRole('heading', { name: client, exact: true }) });
  expect(await panel.locator('li', { hasText: 'Total Hours' }).locator('span').textContent()).toBe(hours);

  await page.goto(`${url}/#/reports?tab=timesheet`);
  await page.locator('.ag-row').first().waitFor();
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Export CSV' }).click();
  const lines = (await readFile(await (await download).path(), 'utf8')).split(/\r?\n/);
  // The quotes around the name make it match a whole field. The third field holds the minutes: cut
  // at the separators, "a","b","75","c" gives 75 there, without quotes.
  const minutes = lines
    .filter((line) => line.includes(`"${client}"`))
    .reduce((sum, line) => sum + Number(line.split('","')[2]), 0);
  // Back to minutes: 01:15 is 1 × 60 + 15 = 75.
  const [whole, rest] = hours.split(':').map(Number);
  expect(minutes).toBe(whole! * 60 + rest!);
});

it("adds the bars of a day up to the person's worked time", async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/activity`);
  await page.getByRole('button', { name: 'Meera Pillai' }).click();
  const card = page.locator('.activity-card', { hasText: 'Meera Pillai' });
  // The busiest day of the week, by the chart's own figures.
  const days = card.locator('.chart-table tbody tr');
  // Attached is enough, as the chart's table need not be visible. For the same reason the click
  // below is sent as an event.
  await days.first().waitFor({ state: 'attached' });
  const worked = await days.evaluateAll((rows) =>
    rows.map((row) => Number(row.querySelector('td')?.textContent)),
  );
  // On a tie this is the first of the busiest days.
  const place = worked.indexOf(Math.max(...worked));
  await days.nth(place).getByRole('button').dispatchEvent('click');
  const bars = card.locator('.activity-table tr', { hasText: 'Working' });
  // Repeated, because the bars of the chosen day come some time after the click.
  await expect
    .poll(async () => {
      const texts = await bars.locator('td:last-child').allInnerTexts();
      const minutes = texts.map((text) => {
        // "2h 5m" gives 125 and "45m" gives 45, the missing hour counting as 0.
        const [, hour = 0, minute = 0] = /(?:(\d+)h )?(\d+)m/.exec(text) ?? [];
        return Number(hour) * 60 + Number(minute);
      });
      // The chart speaks in hours with two decimals: 125 + 45 = 170 minutes become 2.83.
      return Math.round((minutes.reduce((sum, one) => sum + one, 0) / 60) * 100) / 100;
    })
    .toBe(worked[place]);
});

it('lets its user go elsewhere while a report does not come', async () => {
  const { page, url, switches } = app;
  await page.goto(`${url}/#/activity`);
  // Long enough for the spinner to be still there when the menu is pressed.
  await switches({ delays: [{ path: '*Reports/team-efficiency', ms: 20_000 }] });
  await page.goto(`${url}/#/reports?tab=teamEfficiency`);
  await page.locator('.spinner-screen').waitFor();
  // Pressed in the menu and not opened by address, since it is the page that has to react while it
  // waits.
  await page.getByRole('navigation').getByText('Dashboard').first().click();
  await page.waitForURL((address) => !address.hash.includes('reports'));
  // Otherwise the delay would stay on in the service.
  await switches({ delays: [] });
});
