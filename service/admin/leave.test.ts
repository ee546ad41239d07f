// @vitest-environment node
import { expect, it } from 'vitest';
import { LeaveStatus, type LeaveRequest } from '@/core/types/leave';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

// Follows four requests of one employee while the lead changes under them. Who may decide is
// worked out at the time of the decision, not fixed when leave is asked for.
it('lets an administrator, then the new line manager, decide on leave that waited for one who is gone', async () => {
  const { ask, signIn } = await startForTest();
  const admin = await signIn();
  const employee = await signIn(sampleLogins.user.userName);
  const manager = await signIn(sampleLogins.supervisor.userName);
  const leadBy = async (leadUserId: number | null) => {
    const { body } = await ask('GET', `EmployeeSettings/search/${employee.userId}`, undefined, admin.token);
    const settings = { ...body, leadUserId };
    expect((await ask('POST', 'EmployeeSettings', settings, admin.token)).body.success).toBe(true);
  };
  const request = async (day: string) => {
    const leave = { userId: employee.userId, fromDate: day, toDate: day, numberOfDays: 1, reason: 'Rest' };
    const { body } = await ask<{ model: LeaveRequest }>('POST', 'leaverequests', leave, employee.token);
    return body.model.id;
  };
  // The days lie in the coming year whenever the test runs, so the list must be asked for that
  // year; without the query it would show the current one.
  const year = new Date().getFullYear() + 1;
  // For a pending request leadUserId depends on who reads: their own id if they may decide,
  // otherwise the employee's lead.
  const waitsFor = async (id: number, token: string) =>
    (await ask<LeaveRequest[]>('GET', `leaverequests?year=${year}`, undefined, token)).body.find(
      (one) => one.id === id,
    )?.leadUserId;
  const told = async (token: string) =>
    (await ask<{ title: string }[]>('GET', 'notifications/unread', undefined, token)).body.map(
      ({ title }) => title,
    );
  const approve = async (id: number, token: string) =>
    (await ask('PATCH', 'leaverequests', { id, status: LeaveStatus.Approved }, token)).body.success;

  await leadBy(manager.userId);
  // Each request has a day of its own, as a second one on the same day would be refused while the
  // first still stands.
  const [first, second, third] = [
    await request(`${year}-03-01`),
    await request(`${year}-03-02`),
    await request(`${year}-03-03`),
  ];
  expect(await waitsFor(first, admin.token)).toBe(manager.userId);
  expect(await told(manager.token)).toContain(`Meera Pillai asks for leave: 01/03/${year}`);
  // Read whole and kept, because the later changes to this user send the row back with single
  // fields replaced.
  const other = await ask<{ id: number; userName: string }[]>('GET', 'user', undefined, admin.token);
  expect((await ask('DELETE', `user?id=${manager.userId}`, undefined, admin.token)).body.success).toBe(true);
  // With the lead deleted the administrator has become a decider, so the list now gives their own
  // id where it gave the manager's before.
  expect(await waitsFor(first, admin.token)).toBe(admin.userId);
  expect(await approve(first, admin.token)).toBe(true);
  expect(await told(employee.token)).toContain(`Leave approved: 01/03/${year}`);

  const next = other.body.find(({ userName }) => userName === 'suresh')!;
  await leadBy(next.id);
  expect(await waitsFor(second, admin.token)).toBe(next.id);
  expect(await approve(second, (await signIn(next.userName)).token)).toBe(true);
  // The setting still names suresh as lead, but without an account he no longer holds the
  // decision, so the third request falls to the administrator.
  await ask('PUT', 'user', { ...next, hasAccount: false }, admin.token);
  expect(await approve(third, admin.token)).toBe(true);

  const last = await request(`${year}-03-04`);
  const { body: role } = await ask<{ model: { id: number } }>(
    'POST',
    'Roles',
    { name: 'Auditor', permissions: [] },
    admin.token,
  );
  // The row was read before the account was taken away, so sending it also gives the account back:
  // suresh leads again and the administrator is refused.
  await ask('PUT', 'user', { ...next, roleId: role.model.id }, admin.token);
  expect(await approve(last, admin.token)).toBe(false);
  // The role without permissions counts only once the firm works by roles. Then it keeps suresh
  // from leave, and the same request may be approved by the administrator.
  await ask('POST', 'FeatureFlags/config', { flagCode: 'RoleBasedAccessControl', isOn: true }, admin.token);
  expect(await approve(last, admin.token)).toBe(true);
});

// Each row breaks one rule: 2031-02-30 has the form of a date but is no day of the calendar, and
// "casual leave" meets a type of the sample firm, compared without regard to case.
it.each([
  ['leavetypes', { type: 'Study', totalPerYear: -5 }, 'Days of leave can not be negative.'],
  ['leavetypes', { type: 'casual leave', totalPerYear: 5 }, 'There is a leave type of this name already.'],
  ['publicholidays', { holidayDate: '2031-02-30', reason: 'None' }, 'The holiday date is no date.'],
  ['assets', { assetName: 'Token', expiryDate: 'soon' }, 'The expiry date is no date.'],
])('refuses for %s %o', async (path, record, errorMessage) => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  expect((await ask('POST', path, record, token)).body).toMatchObject({ success: false, errorMessage });
});

it('takes two holidays on one day, but none twice', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const add = async (reason: string) =>
    (await ask('POST', 'publicholidays', { holidayDate: '2031-04-14', reason }, token)).body.success;
  // The calls run one after another, so "vishu" finds "Vishu" stored on the same day and is
  // refused.
  expect([await add('Tamil New Year'), await add('Vishu'), await add('vishu')]).toEqual([true, true, false]);
});

it("lets an administrator decide on the own leave while every other one's role keeps them from leave", async () => {
  const { ask, signIn } = await startForTest();
  const { token, userId } = await signIn();
  const add = async (path: string, record: object) =>
    (await ask<{ model: { id: number } }>('POST', path, record, token)).body.model?.id;
  const day = `${new Date().getFullYear() + 1}-03-01`;
  const id = await add('leaverequests', { userId, fromDate: day, toDate: day });
  const approve = async () =>
    (await ask('PATCH', 'leaverequests', { id, status: LeaveStatus.Approved }, token)).body.success;
  // As long as somebody else can decide, the one who asked is left out.
  expect(await approve()).toBe(false);
  const roleId = await add('Roles', { name: 'Auditor', permissions: [] });
  const users = (await ask<{ id: number; role: string }[]>('GET', 'user', undefined, token)).body;
  // The signed-in administrator keeps their role; the others of that rank get the empty one, which
  // takes leave from them once roles are switched on below.
  for (const user of users)
    if (user.role === 'Admin' && user.id !== userId) await ask('PUT', 'user', { ...user, roleId }, token);
  await add('FeatureFlags/config', { flagCode: 'RoleBasedAccessControl', isOn: true });
  expect(await approve()).toBe(true);
});

it('keeps leave with the administrators when the firm gives their role another name', async () => {
  const { ask, signIn } = await startForTest();
  const owner = await signIn(sampleLogins.roleAdmin.userName);
  const employee = await signIn(sampleLogins.roleUser.userName);
  const read = async (path: string) => (await ask('GET', path, undefined, owner.token)).body;
  // The settings are sent back whole with the lead set to null, so that the decision has to fall
  // to those who manage leave.
  const settings = await read(`EmployeeSettings/search/${employee.userId}`);
  await ask(
    'POST',
    'EmployeeSettings',
    { ...settings, userId: employee.userId, leadUserId: null },
    owner.token,
  );
  const roles = (await ask<{ id: number; name: string }[]>('GET', 'Roles', undefined, owner.token)).body;
  const role = await read(`Roles/${roles.find(({ name }) => name === 'Admin')!.id}`);
  // Only the name changes and the permissions go back as they were read, so the approval below
  // shows that deciding does not hang on the name "Admin".
  expect((await ask('PUT', 'Roles', { ...role, name: 'Partner' }, owner.token)).body.success).toBe(true);
  const day = `${new Date().getFullYear() + 1}-03-01`;
  const leave = { userId: employee.userId, fromDate: day, toDate: day };
  const { model } = (await ask<{ model: LeaveRequest }>('POST', 'leaverequests', leave, employee.token)).body;
  const decision = { id: model.id, status: LeaveStatus.Approved };
  expect((await ask('PATCH', 'leaverequests', decision, owner.token)).body.success).toBe(true);
});

it('leaves a waiting request to whoever may enter it, counts its days itself, and lets nobody approve their own', async () => {
  const { ask, signIn } = await startForTest();
  const [admin, employee, colleague] = [await signIn(), await signIn('meera'), await signIn('anita')];
  // Only the beginning of a date; the digit of the day is added where it is used.
  const day = `${new Date().getFullYear() + 1}-03-0`;
  // The 0.5 is wrong on purpose: one whole day and the first half of the next make 1.5, which is
  // what the reply must say.
  const leave = { fromDate: `${day}1`, toDate: `${day}2`, isEndFirstHalf: true, numberOfDays: 0.5 };
  const file = async (userId: number, token: string) =>
    (await ask<{ model: LeaveRequest }>('POST', 'leaverequests', { ...leave, userId }, token)).body.model;
  const request = await file(employee.userId, employee.token);
  expect(request.numberOfDays).toBe(1.5);

  // The colleague names themselves as the user, for whom they may enter leave; the refusal has to
  // come from the check on the request as it is stored.
  const taken = { ...request, userId: colleague.userId };
  const edit = async (token: string) => (await ask('PUT', 'LeaveRequests', taken, token)).body.success;
  expect(await edit(colleague.token)).toBe(false);

  const own = await file(admin.userId, admin.token);
  const approve = async (token: string) =>
    (await ask('PATCH', 'leaverequests', { id: own.id, status: LeaveStatus.Approved }, token)).body.success;
  // The refused attempt leaves the request pending, so the second administrator can still decide
  // on it.
  expect([await approve(admin.token), await approve((await signIn('suresh')).token)]).toEqual([false, true]);
});
