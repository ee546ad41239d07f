/*
 * Drives the task board in a real browser through one app with 300 tasks, which is opened and
 * signed in to once as the admin and shared by all the tests. Before each test the board is loaded
 * afresh, so open dialogs and chosen filters don't carry over. The tests that change a status each
 * take a task of their own (102, 107 and 101), so none depends on where another left its card.
 * Cards are found by project, status and id, never by their place.
 */
import type { Locator } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

/** Of the sample's first project, in this order of status. */
const GST = 'GST Returns';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 300 });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
  // The first page may still be on its way to its own first tab.
  await app.page.waitForLoadState('networkidle');
});
afterAll(() => app.close());

beforeEach(async () => {
  // Changing only what follows the "#" loads no new document, so the reload is needed to drop the
  // state that the last test left in the page.
  await app.page.goto(`${app.url}/#/board?tab=taskboard`);
  await app.page.reload({ waitUntil: 'networkidle' });
});

/**
 * Status names may recur under other projects, so the column is looked for inside the region of
 * its project. The exact names keep out longer ones that contain them.
 */
const column = (status: string) =>
  app.page.getByRole('region', { name: GST, exact: true }).getByRole('region', { name: status, exact: true });
const cardIn = (status: string, id: number) => column(status).locator(`[data-task-id="${id}"]`);

/**
 * Drags with real mouse events. The first short move, 40 px right and 8 px down in four steps,
 * gets the drag going before the target is measured, so a layout that shifts once a card is lifted
 * can't spoil the aim. The card is dropped in the middle of the column, 60 px below its top.
 */
async function carry(card: Locator, target: Locator) {
  const { mouse } = app.page;
  const from = (await card.boundingBox())!;
  await mouse.move(from.x + 20, from.y + from.height - 8);
  await mouse.down();
  await mouse.move(from.x + 60, from.y + from.height, { steps: 4 });
  const to = (await target.boundingBox())!;
  await mouse.move(to.x + to.width / 2, to.y + 60, { steps: 8 });
  await mouse.up();
}

it('moves a card by mouse and on by keyboard, which keeps the focus', async () => {
  const { keyboard } = app.page;
  await carry(cardIn('To Do', 102), column('In Progress'));
  await cardIn('In Progress', 102).waitFor();
  await cardIn('In Progress', 102).focus();
  // Space lifts the card, the arrow takes it one column on, and Space drops it there. The short
  // wait lets the board act on one key before the next comes.
  for (const key of ['Space', 'ArrowRight', 'Space']) {
    await keyboard.press(key);
    await app.page.waitForTimeout(100);
  }
  await cardIn('Waiting for Client', 102).waitFor();
  await app.page.waitForFunction('document.activeElement.dataset.taskId === "102"');
});

it('leaves a refused card where it was and says why', async () => {
  const { page, switches } = app;
  const body = { success: false, errorMessage: ['The period is closed.'] };
  // With "times: 1" just one PATCH is refused.
  await switches({ refuse: [{ path: 'tasks', method: 'PATCH', body, times: 1 }] });
  await carry(cardIn('To Do', 107), column('In Progress'));
  await page.getByText('The period is closed.').waitFor();
  // It first flies back to its place.
  await expect.poll(() => cardIn('To Do', 107).getAttribute('class')).not.toContain('away');
  expect(await cardIn('In Progress', 107).count()).toBe(0);
});

it('asks for what a status needs and completes the move', async () => {
  const { page } = app;
  await page.getByRole('button', { name: 'Show Completed Tasks' }).click();
  await column('Filed').scrollIntoViewIfNeeded();
  await cardIn('In Progress', 101).getByLabel('Status of task 101').selectOption('Filed');
  const dialog = page.getByRole('dialog', { name: 'More information needed' });
  await dialog.getByLabel('Acknowledgement number').fill('AA330125');
  await dialog.getByLabel('Filing date').fill('2026-01-20');
  await dialog.getByRole('button', { name: 'Save and Close' }).click();
  await dialog.waitFor({ state: 'detached' });
  // The card may be missing for a moment while it is redrawn; the "?." then gives undefined and
  // the wait goes on.
  await page.waitForFunction(
    `document.querySelector('[data-task-id="101"] select')?.selectedOptions[0].text === 'Filed'`,
  );
});

it('says why a task that was just created does not stand on the board', async () => {
  const { page } = app;
  await page.getByRole('button', { name: 'Create New Task' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.locator('input[name="title"]').fill('Return of next year');
  // Two years ahead lies outside the period whatever the day of the run: in 2026 this gives
  // 10/01/2028.
  const day = `10/01/${new Date().getFullYear() + 2}`;
  for (const date of await dialog.getByPlaceholder('dd/mm/yyyy').all()) await date.fill(day);
  await dialog.getByRole('button', { name: 'Save and Close' }).click();
  await page.getByText('it falls outside the selected period').waitFor();
});

it('brings a saved view back after a new start', async () => {
  const { page } = app;
  const pill = (label: string) => page.locator('.filter-pill-button', { hasText: label });
  const choose = async (label: string, option: string) => {
    await pill(label).click();
    await page.locator('.filter-pill-option', { hasText: option }).first().click();
  };
  await page.getByRole('button', { name: 'Show filters' }).click();
  await choose('Group By', 'Group by User');
  await choose('Project', GST);
  await choose('Priority', 'High');
  await page.getByRole('button', { name: 'Switch to List View' }).click();
  // The summary serves as the fingerprint of the view. It has to differ after the reload, or its
  // return after loading the view would prove nothing.
  const summary = await page.locator('.board-summary').innerText();

  await page.getByRole('button', { name: 'User Views' }).click();
  await page.getByLabel('Please name this view').fill('மாத GST, high');
  await page.getByText('Yes', { exact: true }).click();
  await page.getByRole('button', { name: 'Save This View' }).click();
  await page.getByText('View saved successfully.').waitFor();

  await page.reload({ waitUntil: 'networkidle' });
  expect(await page.locator('.board-summary').innerText()).not.toBe(summary);
  await page.getByRole('button', { name: 'User Views' }).click();
  await page
    .getByRole('row', { name: 'மாத GST, high' })
    .getByRole('button', { name: 'Load this view' })
    .click();
  await page.getByRole('columnheader', { name: 'Title' }).first().waitFor();
  await expect.poll(() => page.locator('.board-summary').innerText()).toBe(summary);
  expect(await pill('Group By').innerText()).toContain('Group by User');
});

it("keeps a filter's list in a narrow window, and the page where it was", async () => {
  const { page } = app;
  const usual = page.viewportSize()!;
  await page.setViewportSize({ width: 900, height: 600 });
  const filters = page.getByRole('button', { name: 'Show filters' });
  if (await filters.isVisible()) await filters.click();
  for (const pill of await page.locator('.filter-pill-button').all()) {
    await pill.click();
    const { x, y, width, height } = (await page.locator('.filter-pill-list').boundingBox())!;
    // The box is measured from the window's edge, so these limits are those of the window.
    // Compared as one array, a failure shows all four results together.
    expect([await page.evaluate('scrollX'), x >= 0, x + width <= 900, y + height <= 600]).toEqual([
      0,
      true,
      true,
      true,
    ]);
    // The list has to close before the next pill opens, since the locator of the list accepts a
    // single match.
    await page.keyboard.press('Escape');
  }
  await page.setViewportSize(usual);
});
