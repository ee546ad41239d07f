// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

// The user starts with open tasks from the sample and gets one review here. After the deletion
// both tasks are read again, one for its assignees and the other for its reviewers.
it('leaves the work of a deleted user with nobody to do it, and their reviews to all who review', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { body: users } = await ask<{ id: number; userName: string }[]>('GET', 'user', undefined, token);
  const { id } = users.find(({ userName }) => userName === 'suresh')!;
  const status = await ask<{ tasks: { id: number }[] }>(
    'GET',
    `user/${id}/task-assignment-status`,
    undefined,
    token,
  );
  // The status lists only tasks that are not done, so the sample must leave this user at least
  // one.
  const task = status.body.tasks[0]!;
  // The user has to be the only reviewer: the deletion hands a review to everybody only when
  // nobody else is named on it.
  const review = { title: 'Check the return', taskReviewers: [{ reviewerId: id }] };
  const { model } = (await ask<{ model: { id: number } }>('POST', 'tasks', review, token)).body;
  expect((await ask('DELETE', `user?id=${id}`, undefined, token)).body.success).toBe(true);
  const { body } = await ask<{ taskAssignees: { assigneeId: number }[] }>(
    'GET',
    `tasks/${task.id}`,
    undefined,
    token,
  );
  expect(body.taskAssignees.map(({ assigneeId }) => assigneeId)).not.toContain(id);
  // The name stands for reviewer id 0, which the deletion writes in place of the user's id.
  const reviewed = await ask('GET', `tasks/${model.id}`, undefined, token);
  expect(reviewed.body).toMatchObject({ taskReviewers: [{ reviewerName: 'All Reviewers' }] });
});

// Two administrators ask for the same user's tasks, one who sees all clients and one who sees only
// the first. They must get equally many rows, with the title blank where the client is out of
// sight.
it('counts the work for clients that whoever hands it on does not see, without its titles', async () => {
  const { ask, signIn } = await startForTest();
  const admin = await signIn();
  // Returns only the body and asks as the full administrator unless given another token. A refused
  // request does not throw here, it shows up in the later expectations.
  const call = async <T>(method: string, path: string, body?: unknown, token = admin.token) =>
    (await ask<T>(method, path, body, token)).body;
  type Status = { tasks: { id: number; title: string }[] };
  const { id: from } = (await call<{ id: number; userName: string }[]>('GET', 'user')).find(
    ({ userName }) => userName === 'suresh',
  )!;
  // The first client is the one the limited administrator may see, the second one stays hidden.
  // Both tasks go to the same assignee, so that the client is the only difference.
  const [one, other] = await call<{ id: number }[]>('GET', 'Clients');
  for (const [title, client] of [
    ['Seen', one],
    ['Hidden', other],
  ] as const)
    await call('POST', 'tasks', { title, clientId: client!.id, taskAssignees: [{ assigneeId: from }] });
  // The rank of administrator opens the status route, so that what is left to test is the
  // restriction to one client.
  const limited = {
    userName: 'limited',
    password: samplePassword(),
    role: 'Admin',
    isClientAccessRestricted: true,
    userClients: [{ clientId: one!.id }],
  };
  await call('POST', 'user', limited);
  const { token } = await signIn(limited.userName);
  const titlesFor = async (reader: string) =>
    (await call<Status>('GET', `user/${from}/task-assignment-status`, undefined, reader)).tasks.map(
      ({ title }) => title,
    );
  const all = await titlesFor(admin.token);
  const few = await titlesFor(token);
  // Equal length shows that the hidden task is still counted, since a transfer would move it too.
  // The row is there with an empty title.
  expect(few).toHaveLength(all.length);
  expect([all.includes('Hidden'), few.includes('Hidden'), few.includes('Seen')]).toEqual([true, false, true]);
});

it('keeps what colleagues earn, and what belongs to administrators, from a regular user', async () => {
  const { ask, signIn } = await startForTest();
  const { token, userId } = await signIn(sampleLogins.user.userName);
  const { body: users } = await ask<{ id: number }[]>('GET', 'company/users', undefined, token);
  // Anybody but the reader will do, as the same address with the reader's own id is allowed at the
  // end.
  const colleague = users.find(({ id }) => id !== userId)!.id;
  const asked: [string, string, object?][] = [
    ['GET', `EmployeeSettings/search/${colleague}`],
    ['POST', 'Teams', { name: 'Mine' }],
    ['POST', 'ClientGroups', { name: 'Mine' }],
    ['PUT', 'clients/1/status', { isActive: false }],
  ];
  // The path is compared along with the status, so that a failure tells which request got through.
  for (const [method, path, body] of asked)
    expect([path, (await ask(method, path, body, token)).status]).toEqual([path, 403]);
  // This proves that the refusal above hangs on whose settings are asked for and not on the route
  // as a whole.
  expect((await ask('GET', `EmployeeSettings/search/${userId}`, undefined, token)).status).toBe(200);
});

// First both ways of losing the only administrator are tried, giving up the rank and giving up the
// log-in. Once a colleague has rank and role as well, the same edit goes through.
it('keeps the last administrator, and one half of an edit only with the other', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn(sampleLogins.roleAdmin.userName);
  type User = { id: number; userName: string; roleId: number };
  const users = (await ask<User[]>('GET', 'user', undefined, token)).body;
  const own = users.find(({ userName }) => userName === sampleLogins.roleAdmin.userName)!;
  const other = users.find(({ userName }) => userName === sampleLogins.roleUser.userName)!;
  // Each edit sends the whole user, as the update reads every field from the body and would not
  // keep those left out.
  const save = async (user: object) => (await ask('PUT', 'user', user, token)).body.success;
  expect([await save({ ...own, role: 'User' }), await save({ ...own, hasAccount: false })]).toEqual([
    false,
    false,
  ]);
  // Comparing the complete list shows that a refused edit left no part of itself behind, neither
  // the rank nor the lost log-in.
  expect((await ask('GET', 'user', undefined, token)).body).toEqual(users);
  // Rank and role are given together, so that the colleague counts as an administrator by either
  // measure.
  await save({ ...other, role: 'Admin', roleId: own.roleId });
  expect(await save({ ...own, role: 'User' })).toBe(true);
});

it('lets users sign in anew once their rank, or the firm, decides otherwise on their pages', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const own = await signIn(sampleLogins.user.userName);
  // Any request of the user's own will do as a probe: 200 means the session still lives, 401 that
  // it has ended.
  const statusOf = async (who: { token: string }) =>
    (await ask('GET', 'user/me/permissions', undefined, who.token)).status;
  const users = (await ask<{ id: number }[]>('GET', 'user', undefined, token)).body;
  const user = users.find(({ id }) => id === own.userId)!;
  // Every change is laid over the user as first read, so the second edit sends the old phone
  // number again and differs in rank.
  const statusAfter = async (change: object) => {
    await ask('PUT', 'user', { ...user, ...change }, token);
    return statusOf(own);
  };
  // A new phone number says nothing about rights, so the session stays.
  expect(await statusAfter({ phone: '+919000000001' })).toBe(200);
  expect(await statusAfter({ role: 'Supervisor' })).toBe(401);
  // The refresh token must end along with the session, or the old window could fetch a new one and
  // go on.
  expect((await ask('POST', 'user/refresh-token', own)).status).toBe(401);

  const next = await signIn(sampleLogins.user.userName);
  // Answers first for the administrator who turns the flag on, then for the user. Only the flag
  // that makes roles decide ends the user's session, and the administrator keeps theirs both
  // times.
  const statusesWith = async (flagCode: string) => {
    await ask('POST', 'FeatureFlags/config', { flagCode, isOn: true }, token);
    return [await statusOf({ token }), await statusOf(next)];
  };
  expect(await statusesWith('CategoryInProject')).toEqual([200, 200]);
  expect(await statusesWith('RoleBasedAccessControl')).toEqual([200, 401]);
});

it('lets a role that edits users give work settings to one who has none, and one that adds them change none', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn(sampleLogins.roleAdmin.userName);
  const { token, userId } = await signIn(sampleLogins.roleUser.userName);
  type Feature = { name: string; permissions: { id: number; permissionName: string }[] };
  const features = (await ask<Feature[]>('GET', 'Features', undefined, admin)).body;
  const { permissions } = features.find(({ name }) => name === 'Users and Roles')!;
  // The newcomer is given the first role of the list, and saveAs rewrites that same role before it
  // asks as the role user.
  const [role] = (await ask<{ id: number; name: string }[]>('GET', 'Roles', undefined, admin)).body;
  const added = await ask<{ model: { id: number } }>(
    'POST',
    'user',
    { userName: 'newcomer', password: 'Starts2026', roleId: role?.id },
    admin,
  );
  // Saving the role replaces its whole list, so after each call it holds exactly the one
  // permission named by the verb.
  const saveAs = async (verb: string, id: number) => {
    const permissionId = permissions.find(({ permissionName }) => permissionName === verb)!.id;
    await ask('PUT', 'Roles', { ...role, permissions: [{ permissionId }] }, admin);
    return (await ask('POST', 'EmployeeSettings', { userId: id, totalHoursPerWeek: 40 }, token)).status;
  };
  // The newcomer was created without work settings, so this request adds them, and the right to
  // edit users is enough for that.
  expect(await saveAs('Edit', added.body.model.id)).toBe(200);
  // Here the target is the caller, and the right to create users does not reach as far as changing
  // settings.
  expect(await saveAs('Create', userId)).toBe(403);
});

it('asks for a role where roles decide, and for none elsewhere', async () => {
  const { ask, signIn } = await startForTest();
  // The body names a rank but no role, and is the same for both firms apart from the user name.
  // Only the firm's way of deciding can make the answers differ.
  const add = async (token: string, userName: string) =>
    (await ask('POST', 'user', { userName, password: 'Limits2027', role: 'User' }, token)).body;
  expect(await add((await signIn(sampleLogins.roleAdmin.userName)).token, 'one')).toMatchObject({
    errorMessage: 'Please choose a role.',
  });
  expect(await add((await signIn()).token, 'two')).toMatchObject({ success: true });
});

it('tells whoever takes over the tasks of a colleague of all together', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const [from, to] = [await signIn(sampleLogins.user.userName), await signIn('suresh')];
  const read = async () =>
    (await ask<{ title: string }[]>('GET', 'notifications', undefined, to.token)).body.map(
      (one) => one.title,
    );
  // Older notifications are kept aside, so that the last line can demand exactly one more in front
  // of them.
  const before = await read();
  const { body } = await ask('POST', `user/${from.userId}/transfer/${to.userId}`, undefined, token);
  // A message for each task would make the list longer than expected. The number in the title has
  // to match the count that the transfer answers with.
  expect(await read()).toEqual([`${body.transferredTasks} tasks were assigned to you`, ...before]);
});

it('lets nobody in without a password, also who had no log-in before', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  // Without a log-in a user can be added with no password, which leaves no hash to fall back on
  // later.
  const member = { userName: 'intern', hasAccount: false };
  const { body } = await ask<{ model: { id: number } }>('POST', 'user', member, token);
  // When no password is given, the field drops out of the JSON body, just as if the form had left
  // it empty.
  const open = async (password?: string) =>
    (await ask('PUT', 'user', { ...body.model, hasAccount: true, password }, token)).body;
  // Turning on the log-in asks for a password because none was ever stored. A user who has one
  // could be saved without typing it again.
  expect(await open()).toMatchObject({ errorMessage: 'Please enter a password.' });
  expect(await open('Starts2026')).toMatchObject({ success: true });
});

// The rows stand for a name that is taken but for its case, a password that is too short, and none
// at all. Exact equality makes sure that no second field is blamed.
it.each([
  [{ userName: 'PRIYA', password: 'Starts2026' }, 'userName'],
  [{ userName: 'newcomer', password: 'short' }, 'password'],
  [{ userName: 'newcomer' }, 'password'],
])('names the field at fault in the new user %o', async (member, field) => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { body } = await ask<{ errors: object; errorMessage: string }>('POST', 'user', member, token);
  expect(body.errors).toEqual({ [field]: [body.errorMessage] });
});
