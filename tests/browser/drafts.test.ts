/*
 * Checks when the task form counts as changed, when it asks before it is left, and what a save
 * sends over the work of others. One application and one signed-in page serve the whole file, so a
 * switch set by a test has to be set back. The tests that go by number keep to different tasks,
 * 106, 104 and 103. They act through the form and then ask the service with `stored`, while
 * `change` plays a second user who writes past the open form.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { askAs, openApp, signIn, type OpenedApp } from './openApp';

interface StoredTask {
  title: string;
  status: number;
  description?: string;
  completedMinutes: number;
  taskAssignees: { assigneeId: number }[];
}

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp();
  await signIn(app.page, app.url, sampleLogins.admin.userName, samplePassword());
});
afterAll(() => app?.close());

/**
 * These are functions because `app` gets its value in `beforeAll`; a locator made while the file
 * loads would find it undefined.
 */
const form = () => app.page.locator('.task-container-form');
const title = () => form().getByLabel('Task Title');
const bar = () => app.page.locator('.task-top-bar');
const leave = () => app.page.getByRole('link', { name: 'Dashboard' }).first().click();
/**
 * Matches "#/" at the end or before a query, such as "#/?tab=x", but not "#/task/104".
 */
const arrive = () => app.page.waitForURL(/#\/(\?|$)/);
const discard = () => app.page.getByRole('dialog').getByRole('button', { name: 'Discard' });
const toast = (text: string) => app.page.getByRole('alert').filter({ hasText: text }).last().waitFor();
const stored = (id: number) => askAs<StoredTask>(app.page, 'GET', `tasks/${id}`);
/** What a colleague does meanwhile. */
const change = async (id: number, fields: Partial<StoredTask>) =>
  askAs(app.page, 'PUT', 'tasks', { ...(await stored(id)), ...fields });
/**
 * Waits until the title field holds the stored title, since the form can be there before its
 * values, or still show the task opened before.
 */
const open = async (id: number) => {
  await app.page.goto(`${app.url}/#/task/${id}`);
  await expect.poll(() => title().inputValue()).toBe((await stored(id)).title);
};
/**
 * Returns after the message of success, so that a following `stored` reads the saved task.
 */
const save = async () => {
  await bar().getByRole('button', { name: 'Save Task' }).click();
  await toast('Task updated successfully');
};

it('takes what was typed and put back for no change, and leaves what colleagues have made of it', async () => {
  const { taskAssignees } = await stored(106);
  // Gives the task a known start: one hour, no description and at most one assignee.
  await change(106, { completedMinutes: 60, description: '', taskAssignees: taskAssignees.slice(0, 1) });
  await open(106);
  const hours = form().locator('[name=completedHours]');
  await hours.fill('8');
  await bar().getByText('Unsaved changes').waitFor();
  // One hour is the 60 minutes stored above, so the field is back at its start. The description
  // likewise goes from empty to "a" and back, and the mark must vanish although both fields were
  // touched.
  await hours.fill('1');
  const description = form().getByRole('textbox', { name: 'Description' });
  await description.pressSequentially('a');
  await description.press('Backspace');
  await bar().getByText('Unsaved changes').waitFor({ state: 'detached' });

  await form().getByLabel('Assignee', { exact: true }).fill('Anita');
  await app.page.getByRole('option', { name: /Anita/ }).first().click();
  // The colleague writes while the form still holds the older values. Its save may carry just the
  // added assignee: minutes and description stay the colleague's, and the assignee removed
  // meanwhile must not return. From one assignee in the form and none on the server, the addition
  // alone remains, hence the length of 1.
  await change(106, { completedMinutes: 145, description: 'Theirs', taskAssignees: [] });
  await save();
  const newest = await stored(106);
  expect(newest).toMatchObject({ completedMinutes: 145, description: 'Theirs' });
  expect(newest.taskAssignees.map(({ assigneeId }) => assigneeId)).not.toContain(
    taskAssignees[0]?.assigneeId,
  );
  expect(newest.taskAssignees).toHaveLength(1);
}, 120_000);

it('asks before a choice is left unsaved, and never brings back what was discarded', async () => {
  const { status } = await stored(104);
  await open(104);
  await form().getByLabel('Status', { exact: true }).fill('Waiting');
  await app.page
    .getByRole('option', { name: /Waiting/ })
    .first()
    .click();
  await leave();
  await discard().click();
  await arrive();
  await open(104);
  expect(await bar().getByText('Unsaved changes').count()).toBe(0);
  await title().fill('Renamed');
  await save();
  // The title is new but the status is the one read at the start, so the discarded "Waiting" did
  // not travel along with the later save.
  expect(await stored(104)).toMatchObject({ title: 'Renamed', status });

  // A clone in which nothing was typed is left without a question, and fills no other task.
  await bar().getByRole('button', { name: 'Clone Task' }).click();
  await bar().getByText('New Task').waitFor();
  await leave();
  // A question would hold the page where it is, and this wait would run out.
  await arrive();
  await app.page.goto(`${app.url}/#/task`);
  await title().waitFor();
  expect(await title().inputValue()).toBe('');
}, 120_000);

it('asks nothing about what is just being saved', async () => {
  await open(103);
  await title().fill('Saved in time');
  await app.switches({ delayMs: 500 });
  // Clicked directly, because `save` would wait for the message, and the page is to be left while
  // the request is still under way.
  await bar().getByRole('button', { name: 'Save Task' }).click();
  await leave();
  await arrive();
  // Set back for the tests that follow, which use the same application.
  await app.switches({ delayMs: 0 });
  expect(await discard().count()).toBe(0);
  expect(await stored(103)).toMatchObject({ title: 'Saved in time' });
}, 120_000);

it('closes the dialog of a task without a question when it has just been saved', async () => {
  await app.page.goto(`${app.url}/#/board?tab=tasksheet`);
  await app.page.locator('.sheet-row').first().getByLabel('Open task').click();
  const dialog = app.page.getByRole('dialog');
  // The number of the task in the first row isn't known here, so any title serves as the sign that
  // the form is filled.
  await expect.poll(() => title().inputValue()).not.toBe('');
  await title().fill('Saved and closed');
  await app.switches({ delayMs: 500 });
  await bar().getByRole('button', { name: 'Save Task' }).click();
  await dialog.getByRole('button', { name: 'Close', exact: true }).last().click();
  // Met when no dialog at all is left, so a question that came up in place of the closed one would
  // fail the test.
  await dialog.first().waitFor({ state: 'detached' });
  await app.switches({ delayMs: 0 });
}, 120_000);
