/*
 * Follows tasks that are made in bulk, from the form that orders them to the cards on the task
 * board. The first test saves a schedule for a group of clients, counts its tasks on the board and
 * deletes them through the log. The second builds a package with a task and a subtask and assigns
 * it to a client. Both go through the same page, signed in once as administrator, and use
 * openBoard and then cards to see the result.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { addDays, format } from 'date-fns';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 60 });
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app?.close());

/**
 * A function, because app is not set until beforeAll has run; the last dialog is the one on top.
 */
const dialog = () => app.page.getByRole('dialog').last();
const button = (name: string) => dialog().getByRole('button', { name, exact: true });

/**
 * Opens a field and picks from its list. The option is sought in the whole page, not just in the
 * dialog, and the first is taken if several have the same name.
 */
async function choose(label: string, option: string) {
  await dialog().getByLabel(label, { exact: true }).click();
  await app.page.getByRole('option', { name: option, exact: true }).first().click();
}

async function openBoard() {
  const { page, url } = app;
  // The wait is set up before the page is opened, otherwise a quick reply could pass unnoticed.
  const read = page.waitForResponse((reply) => /tasks.board/i.test(reply.url()));
  await page.goto(`${url}/#/board?tab=taskboard`);
  await read;
}

/** The texts of the board's cards whose title holds the words. */
async function cards(words: string, count: number) {
  const { page } = app;
  await page.getByLabel('Search tasks').fill(words);
  const found = page.locator('[data-task-id]', { hasText: words });
  // Asks again for up to ten seconds until the number is exactly right, since the board takes a
  // while to follow the search. Zero serves to show that cards are gone.
  await expect.poll(() => found.count(), { timeout: 10_000 }).toBe(count);
  // Line breaks between the parts of a card become single blanks, so that texts such as 'Due in 5'
  // can be found whole.
  return (await found.allInnerTexts()).map((text) => text.replace(/\s+/g, ' '));
}

it('makes the tasks of a schedule for each client of a group, and deletes them from its log', async () => {
  const { page, url } = app;
  await page.goto(`${url}/#/schedules`);
  await page.getByRole('button', { name: 'Add Task Scheduler' }).click();
  await dialog().getByLabel('Task Title', { exact: true }).fill('Rent agreement');
  await choose('Project', 'Tax Audit');
  await choose('Client Group', 'Murugan group');
  await dialog().locator('.tag-field-tag').first().waitFor();
  // The group's clients are read from the form, so the expected number of tasks follows the sample
  // data.
  const clients = await dialog().locator('.tag-field-tag').allInnerTexts();
  // The tasks are looked for right after saving, so the schedule has to start today.
  await dialog().getByLabel('Start Day', { exact: true }).fill(String(new Date().getDate()));
  await choose('Default Assignee', 'Arjun Menon');
  // Two presses are one schedule.
  await button('Save and Close').dblclick();
  const row = page.getByRole('row', { name: /Rent agreement/ });
  await row.waitFor();
  // A second schedule from the double click would show as a second row here, and as twice the
  // cards on the board.
  expect(await row.count()).toBe(1);

  await openBoard();
  const made = await cards('Rent agreement', clients.length);
  expect(made.every((text) => text.includes('Arjun Menon'))).toBe(true);

  await page.goto(`${url}/#/schedules`);
  await page.getByRole('tab', { name: 'Logs' }).click();
  const run = page.getByRole('button', { name: /Rent agreement/ });
  // The log has to count a task for each client: with three clients it reads '3 of 3'.
  await run.getByText(`${clients.length} of ${clients.length}`).waitFor();
  await run.click();
  await page.getByRole('button', { name: 'Delete tasks created by this run' }).click();
  await page.getByRole('button', { name: 'Yes, delete' }).click();
  // The run is marked once the deletion is through; the board is opened again after that.
  await run.getByText('Tasks Deleted').waitFor();
  await openBoard();
  await cards('Rent agreement', 0);
});

it('writes a package of two levels and gives it to a client, with its people and dates', async () => {
  const { page, url } = app;
  const addTask = async (title: string, minutes: string) => {
    await dialog().getByLabel('Task Title').fill(title);
    await dialog().getByLabel('Estimated Minutes').fill(minutes);
    await button('Save Package task').click();
    // Waits until the task is in the package, so that the next form is not filled while this one
    // is still being saved.
    await page.locator('.package-task', { hasText: title }).waitFor();
  };
  await page.goto(`${url}/#/package`);
  await page.getByRole('button', { name: 'Add Package' }).click();
  await dialog().getByLabel('Enter Service Package Name').fill('Trust registration');
  await choose('Project', 'Tax Audit');
  await button('Save and Close').click();
  await button('Add Task').click();
  await addTask('Draft the deed', '90');
  // What is added next goes beneath the deed, which makes the second level.
  await button('Click here to add sub task').click();
  await addTask('Collect the signatures', '30');
  await button('Close').last().click();

  const row = page.getByRole('row', { name: /Trust registration/ });
  await row.getByRole('button', { name: 'Onboard Client' }).click();
  await dialog().getByLabel('Task Title').first().waitFor();
  await choose('Client', 'Sri Murugan Traders');
  await choose('Assignee', 'Meera Pillai');
  // The subtask has an assignee field of its own, named after its title. Giving it someone else
  // shows that the two are kept apart.
  await choose('Assignee: Collect the signatures', 'Arjun Menon');
  // Five days from today, which the subtask's card has to show as 'Due in 5'.
  const targetDay = format(addDays(new Date(), 5), 'dd/MM/yyyy');
  await dialog().getByLabel('Start Date').fill(format(new Date(), 'dd/MM/yyyy'));
  await dialog().getByLabel('End Date').fill(targetDay);
  await button('Save and Close').click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByText('Service assigned and tasks createds.').waitFor();

  await openBoard();
  const [deed] = await cards('Draft the deed', 1);
  const [signatures] = await cards('Collect the signatures', 1);
  expect(deed).toContain('Meera Pillai');
  expect(deed).toContain('Sri Murugan Traders');
  expect(signatures).toContain('Arjun Menon');
  expect(signatures).toContain('Due in 5');
  // The deed's card text starts with its task number. parseInt reads the leading digits and stops
  // at the first other character, so '123 Draft the deed' gives 123.
  expect(signatures).toContain(`Subtask of: ${parseInt(deed!, 10)}`);

  await page.goto(`${url}/#/package`);
  await page.getByRole('tab', { name: 'Service Package Clients' }).click();
  await page.getByRole('button', { name: '0/2' }).click();
  // The second cell with this date exists only if both tasks of the package got it.
  await dialog().getByRole('gridcell', { name: targetDay }).nth(1).waitFor();
});
