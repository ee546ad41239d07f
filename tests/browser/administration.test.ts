/*
 * Plays an administrator's work in the browser and looks for its effect elsewhere in the app. The
 * first test goes through settings without reloading, then signs in as a newly made user with few
 * rights. The second tries to leave a half-edited page in three ways, and the third fills in the
 * import templates and reads back what was stored. All share one app and page, and each signs in
 * for itself. The second leaves the page open and its edit discarded, so the third can go on with
 * it.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { readWorkbook } from '../readWorkbook';
import { askAs, openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
beforeAll(async () => {
  app = await openApp({ tasks: 60 });
});
afterAll(() => app?.close());

/**
 * Reads the page when called, since beforeAll sets app later than this line runs.
 */
const ask = <T>(method: string, path: string, body?: unknown) => askAs<T>(app.page, method, path, body);

it('makes what an administrator sets up count on every other screen', async () => {
  const { page, url } = app;
  // A locator is looked up anew at each use, so this one serves every dialog of the test; the last
  // is the one opened on top.
  const dialog = page.getByRole('dialog').last();
  const save = () => dialog.getByRole('button', { name: 'Save and Close' }).click();
  // The address changes only behind the hash, so goto keeps the loaded document and whatever it
  // has in memory.
  const settings = async (tab: string, add: string) => {
    await page.goto(`${url}/#/settings?tab=${tab}`);
    await page.getByRole('button', { name: add }).click();
  };
  await signIn(page, url, sampleLogins.roleAdmin.userName, samplePassword());
  await page.goto(`${url}/#/board?tab=taskboard`);
  // Waiting for the board first means it has been read before the settings change, so a stale copy
  // would show up later.
  const project = page.getByRole('region', { name: 'GST Returns', exact: true });
  await project.waitFor();

  // From here on nothing is loaded anew.
  await settings('taskStatus', 'Add Task Status');
  await dialog.getByLabel(/Create this under/).selectOption('In progress');
  await dialog.getByLabel(/Task Status Name/).fill('Sent by Courier');
  await save();
  await settings('statusConstraints', 'Add Constraint');
  await dialog.getByLabel(/Constraint Name/).fill('Courier details');
  // The status made a moment ago has to be on offer here already.
  await dialog.getByLabel(/To status/).selectOption('Sent by Courier');
  await dialog.getByRole('button', { name: 'Add Field' }).click();
  await dialog.getByLabel(/Field name/).fill('Docket number');
  await save();
  // The constraint is asked for by name further down, so it has to be stored by then.
  await page.getByRole('gridcell', { name: 'Courier details', exact: true }).waitFor();

  await page.goto(`${url}/#/board?tab=taskboard`);
  await project.getByRole('region', { name: 'Sent by Courier', exact: true }).waitFor();
  const card = project
    .getByRole('region', { name: 'In Progress', exact: true })
    .locator('[data-task-id]')
    .first();
  // The card's locator means the first one in its column, which is another card once this one
  // moves; the number keeps hold of the task.
  const taskId = Number(await card.getAttribute('data-task-id'));
  const { model: rules } = await ask<{ model: { id: number; name: string }[] }>('GET', 'StatusConstraint');
  const rule = rules.find(({ name }) => name === 'Courier details')!;
  // Ties the constraint to this single task through the service. The change of status below then
  // has to ask for the docket number.
  await ask('POST', 'StatusConstraint/links', { constraintId: rule.id, entityType: 1, entityId: taskId });
  await card.getByLabel(`Status of task ${taskId}`).selectOption('Sent by Courier');
  await dialog.getByLabel('Docket number').fill('BD 4471');
  await save();
  // The same task number under the new status shows that the move went through after the dialog
  // was saved.
  await project
    .getByRole('region', { name: 'Sent by Courier', exact: true })
    .locator(`[data-task-id="${taskId}"]`)
    .waitFor();

  await settings('clientGroups', 'Add Client Group');
  await dialog.getByLabel('Group Name').fill('Exporters');
  await save();
  await page.getByRole('gridcell', { name: 'Exporters', exact: true }).waitFor();
  await page.goto(`${url}/#/schedules`);
  await page.getByRole('button', { name: 'Add Task Scheduler' }).click();
  await dialog.getByLabel('Client Group').click();
  await page.getByRole('option', { name: 'Exporters' }).waitFor();
  // Escape closes the list of options, and the dialog is then left without saving: that the group
  // is on offer was all there was to see.
  await page.keyboard.press('Escape');
  await dialog.getByRole('button', { name: 'Close' }).last().click();

  await page.goto(`${url}/#/settings?tab=features`);
  const workTime = page.getByTitle('Your work time is');
  await workTime.waitFor();
  await page.getByLabel('Time Progress').click();
  // Switching the feature off has to take the display away in the open page, without a reload.
  await workTime.waitFor({ state: 'detached' });

  await settings('roles', 'Add Role');
  await dialog.getByLabel('Role Name').fill('Reader');
  // With the billing comes the right to see the tasks, without which no menu leads there.
  for (const feature of ['Fees, Payments and Billing', 'Dashboard'])
    await dialog.getByLabel(`${feature}: View`, { exact: true }).check();
  // Two rights were ticked, and the third in the count is the one that came along.
  await dialog.getByText('3 of').waitFor();
  await save();
  await page.getByRole('gridcell', { name: 'Reader', exact: true }).waitFor();
  const reader = { userName: 'newcomer', password: samplePassword() };
  await settings('users', 'Add User');
  await dialog.getByLabel('User Name').fill(reader.userName);
  await dialog.getByLabel('Password', { exact: true }).fill(reader.password);
  // These two fields open a list of options when clicked, so selectOption, used for the status
  // fields above, does not fit them.
  for (const [field, choice] of [
    ['Role', 'Reader'],
    ['Task Permission', 'All Task'],
  ] as const) {
    await dialog.getByLabel(field).click();
    await page.getByRole('option', { name: choice, exact: true }).click();
  }
  await dialog.getByLabel(/Work Hours/).fill('40');
  await save();
  // The new user signs in next, so the account has to be stored before the page is reloaded.
  await page.getByText('User & Employee details saved').waitFor();

  // Ends the administrator's session, and the reload drops what the page held in memory. The
  // reader thus sees what the service gives, not what was left over.
  await page.evaluate(() => sessionStorage.clear());
  await page.reload();
  await signIn(page, url, reader.userName, reader.password);
  await page.goto(`${url}/#/board?tab=taskboard`);
  await project.waitFor();
  const menu = page.locator('.side-menu');
  await menu.getByRole('button', { name: 'Tasks' }).click();
  await menu.getByRole('link', { name: 'Billing' }).waitFor();
  // A count does not wait, so the menu link above has to be there first; zero in a menu not yet
  // drawn would prove nothing.
  expect(await menu.getByText('Admin').count()).toBe(0);
  expect(await menu.getByText('Finance').count()).toBe(0);
  expect(await page.getByRole('button', { name: 'Add Task' }).count()).toBe(0);
  await page.goto(`${url}/#/settings?tab=roles`);
  // Settings opened by address must send the reader elsewhere, not merely be missing from the
  // menu.
  await page.waitForURL((address) => !address.hash.startsWith('#/settings'));
});

it('asks before a link of the menu, the sign-out or the closing of the tab drops what was typed in a page', async () => {
  const { page, url } = app;
  const { userName, fullName } = sampleLogins.admin;
  await signIn(page, url, userName, samplePassword());
  await page.goto(`${url}/#/settings?tab=company`);
  const address = page.getByLabel('Address');
  await address.fill('15, Cathedral Road');
  // The first of three attempts to leave. Each is turned down, so the typed address has to outlast
  // all of them.
  await page.getByRole('link', { name: 'Dashboard' }).click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await page.getByRole('button', { name: fullName }).click();
  await page.getByRole('menuitem', { name: 'Logout' }).click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  // The browser's own question comes while the page is closing, so the wait for it has to start
  // together with the close. Without runBeforeUnload the page would close unasked.
  const [question] = await Promise.all([page.waitForEvent('dialog'), page.close({ runBeforeUnload: true })]);
  // Dismissing means staying, which keeps the page for the checks below and for the next test.
  await question.dismiss();
  expect([question.type(), await address.inputValue()]).toEqual(['beforeunload', '15, Cathedral Road']);
  await page.getByRole('link', { name: 'Dashboard' }).click();
  await page.getByRole('button', { name: 'Discard' }).click();
  // Matches the bare start address, with or without a query: #/ and #/?tab=x fit, #/settings does
  // not.
  await page.waitForURL(/#\/(\?|$)/);
});

it('imports what was filled into the template that each import offers', async () => {
  const { page, url } = app;
  const { admin, user } = sampleLogins;
  await signIn(page, url, admin.userName, samplePassword());
  const dialog = page.getByRole('dialog').last();
  // Another one for each try: a client or lead that is known is left out.
  const mark = String(Date.now()).slice(-6);
  // Values that more than one import is expected to store. The email and address are not filled in
  // below, so they have to come from the template's own example row.
  const example = {
    mobile: `+919000${mark}`,
    email: 'accounts@annai.example',
    address: '12, Gandhi Road, Chennai',
  };
  // For each import: where its list is, the path to read it back from, the name of its upload
  // button, the cells to overwrite and the record expected. Some values change on the way:
  // 'aaafv1234k' is stored in capitals, 'Out' becomes isIn false, and 05/04/2026 is read day first
  // as 2026-04-05. The lead's owner is given by user name and comes back with the full name.
  const imports: [
    list: string,
    path: string,
    upload: string,
    filled: Record<string, string>,
    stored: object,
  ][] = [
    [
      'settings?tab=clients',
      'clients',
      'Upload & Import Clients',
      {
        'Name *': 'Vaigai',
        Code: mark,
        Mobile: example.mobile,
        PAN: 'aaafv1234k',
        GSTIN: '',
        Priority: 'Low',
      },
      {
        ...example,
        name: 'Vaigai',
        code: mark,
        priority: 'low',
        pan: 'AAAFV1234K',
        contactPersonName: 'Uma Ganesan',
      },
    ],
    [
      'asset?tab=assetRegister',
      'assetRegister',
      'Upload & Import Entries',
      { 'In/Out *': 'Out', 'Date *': '05/04/2026', Description: mark },
      { assetName: 'Digital signature token', isIn: false, inOutDate: '2026-04-05', description: mark },
    ],
    [
      'leads-board?tab=leadslist',
      'leads',
      'Upload & Import Leads',
      {
        'Mobile *': example.mobile,
        Website: 'annai.example',
        Owner: user.userName,
        'Next Action Date': '06/04/2026',
      },
      {
        ...example,
        name: 'Annai Silks',
        contactPerson: 'Uma Ganesan',
        website: 'annai.example',
        purpose: 'GST registration',
        language: 'Tamil',
        country: 'India',
        state: 'Tamil Nadu',
        ownerUserName: user.fullName,
        nextAction: 'Call back',
        nextActionDate: '2026-04-06T00:00:00',
      },
    ],
  ];
  for (const [list, path, upload, filled, stored] of imports) {
    await page.goto(`${url}/#/${list}`);
    await page.getByRole('button', { name: 'Bulk Import' }).click();
    // Clients alone have a choice to make before the upload appears.
    if (path === 'clients') await page.getByText('Upload an Excel file of clients').click();
    const link = dialog.getByRole('link', { name: 'Download this spreadsheet template' });
    const template = await page.request.get((await link.getAttribute('href'))!);
    // The first sheet of the template holds the headings in its first row and an example in its
    // second.
    const [headings = [], row = []] = Object.values(readWorkbook(await template.body()))[0]!;
    // Keeps the template's columns in their order and replaces just the cells named in filled. An
    // empty string counts as filled, so GSTIN: '' clears the example's number instead of keeping
    // it.
    const buffer = await writeWorkbook([
      headings.map(String),
      headings.map((heading, i) => filled[heading!] ?? String(row[i] ?? '')),
    ]).toBuffer();
    await dialog.getByLabel('File').setInputFiles({ name: 'filled.xlsx', mimeType: '', buffer });
    await dialog.getByRole('button', { name: upload }).click();
    // It closes only when each column was read.
    await dialog.waitFor({ state: 'detached' });
    // Compares the listed fields only, so ids and other stored fields do not matter.
    expect(await ask<object[]>('GET', path)).toContainEqual(expect.objectContaining(stored));
  }
});
