// @vitest-environment node
import { expect, it } from 'vitest';
import { startForTest } from '../startForTest';

/**
 * Hides TypeScript's built-in Record within these tests. It types only the id, though the replies
 * carry more fields.
 */
interface Record {
  id: number;
}
type Reply = { success: boolean; errorMessage?: string; model: Record };

it('refuses a form that names what was deleted since it was opened, and keeps what was named before', async () => {
  const { ask, signIn } = await startForTest();
  const { token, userId } = await signIn();
  // Returns only the body, as refusals are checked by success and errorMessage. Calls run as the
  // signed-in user unless another token is given.
  const call = async <T = Reply>(method: string, path: string, body?: unknown, as = token) =>
    (await ask<T>(method, path, body, as)).body;
  const add = async (path: string, record: object) => (await call('POST', path, record)).model.id;
  const password = 'Welcome2025';
  // The full name matters: the refusal further down must still say "Asha Leaver" after the
  // deletion, which works because named recalls deleted users.
  const leaver = await add('user', { userName: 'leaver', fullName: 'Asha Leaver', password });
  const status = await add('CrmStatus', { name: 'Lukewarm', order: 9 });
  const type = await add('leavetypes', { type: 'Study', totalPerYear: 5 });
  const clientId = await add('clients', { name: 'Short Lived' });
  const [entity] = await call<Record[]>('GET', 'invoiceSettings/entities');
  const account = await add('invoiceBankAccount', { invoiceSettingsId: entity!.id, upiId: 'firm@upi' });
  // Names neither the status nor the user about to be deleted, so the later changes can't pass as
  // keeping what was there before.
  const lead = await add('leads', { name: 'Caller', ownerUserId: userId });
  // Each deletion has to succeed, or the refusals below would prove nothing; the path is the label
  // that shows which one failed.
  for (const path of [
    `user?id=${leaver}`,
    `CrmStatus/${status}`,
    `leavetypes/${type}`,
    `clients/${clientId}`,
    `invoiceBankAccount/${account}`,
  ])
    expect(await call('DELETE', path), path).toMatchObject({ success: true });

  // A day in the next year, so the forms never lie in the past, whenever the test runs.
  const day = `${new Date().getFullYear() + 1}-03-01`;
  const [client] = await call<Record[]>('GET', 'clients');
  const invoice = { invoiceNumber: 'X-1', invoiceDate: day, clientId: client!.id, invoiceItems: [] };
  const schedule = { taskTitle: 'Rent', clients: [{ clientId: client!.id }], startDate: day };
  // Each form names one deleted record, and the pattern is tied to the start of the message, so a
  // refusal for some other reason does not count.
  const forms: [method: string, path: string, body: object, gone: RegExp][] = [
    ['PUT', `leads/${lead}`, { name: 'Caller', statusId: status }, /^The status/],
    ['PUT', `leads/${lead}`, { name: 'Caller', ownerUserId: leaver }, /^The user Asha Leaver/],
    ['POST', 'leads/activity', { leadId: lead, leadStatusId: status }, /^The status/],
    ['POST', 'tasks', { title: 'Audit', taskAssignees: [{ assigneeId: leaver }] }, /^The user/],
    ['POST', 'tasks', { title: 'Audit', clientId }, /^The client/],
    ['POST', 'EmployeeSettings', { userId, totalHoursPerWeek: 40, leadUserId: leaver }, /^The user/],
    ['POST', 'teams', { name: 'Audit', leadUserId: leaver }, /^The user/],
    ['POST', 'taskSchedules', { ...schedule, defaultAssigneeId: leaver }, /^The user/],
    ['POST', 'invoice', { ...invoice, bankAccountId: account }, /^The bank account/],
    ['POST', 'invoice', { ...invoice, clientId }, /^The client/],
    ['POST', 'leaverequests', { userId, fromDate: day, toDate: day, leaveTypeId: type }, /^The leave type/],
  ];
  for (const [method, path, body, errorMessage] of forms)
    expect(await call(method, path, body), JSON.stringify(body)).toMatchObject({
      success: false,
      errorMessage: expect.stringMatching(errorMessage),
    });
});

it('lets nobody name a client, an invoice or a task that is hidden from them, nor lose one that is named', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn();
  const call = async <T = Reply>(method: string, path: string, body: unknown, token = admin) =>
    (await ask<T>(method, path, body, token)).body;
  // The first client stays visible to meera and the second becomes the hidden one.
  const [seen, hidden] = await call<Record[]>('GET', 'clients', undefined);
  const colleagues = await call<{ id: number; userName: string }[]>('GET', 'user', undefined);
  const meera = colleagues.find(({ userName }) => userName === 'meera')!;
  const parent = (await call('POST', 'tasks', { title: 'Hidden', clientId: hidden!.id })).model.id;
  // An open task below a hidden parent: meera may see the task itself but not what it names as its
  // parent.
  const own = { title: 'Open', clientId: seen!.id, parentTaskId: parent };
  const { model: task } = await call('POST', 'tasks', own);
  // The opposite case, a hidden child below the open task, which the detail must leave out of
  // childTasks.
  await call('POST', 'tasks', { title: 'Secret step', clientId: hidden!.id, parentTaskId: task.id });
  const userClients = [{ clientId: seen!.id }];
  // Comes after the tasks are made, so the task already names its hidden parent when the
  // restriction begins.
  await call('PUT', 'user', { ...meera, isClientAccessRestricted: true, userClients });

  // This token is meera's, while call still falls back to the admin's, so her requests must pass
  // it explicitly.
  const { token } = await signIn('meera');
  for (const fields of [{ clientId: hidden!.id }, { parentTaskId: parent }])
    expect(await call('POST', 'tasks', { title: 'Curious', ...fields }, token)).toMatchObject({
      success: false,
    });
  expect(await call('GET', `tasks/${task.id}`, undefined, token)).toMatchObject({ childTasks: [] });
  // Sends the hidden parent back unchanged. That must be accepted, though naming the same parent
  // in a new task was refused just above.
  expect(await call('PUT', 'tasks', { ...task, title: 'Named' }, token)).toMatchObject({ success: true });
  // Read as admin, who can see the parent, to show that her save changed the title and did not
  // drop the link.
  expect(await call('GET', `tasks/${task.id}`, undefined)).toMatchObject({ ...own, title: 'Named' });
});
