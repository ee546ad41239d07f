/*
 * Tests service packages through requests to a freshly started test service. The first test reads
 * a sample package, sends its tasks back as an onboarding for a client, and then looks at the
 * tasks that were made for that client; its later steps build on the same request and on the
 * onboardings that the earlier ones left. The second cuts a role down to one permission and checks
 * which changes its holder can still make to a package and to the tasks in it.
 */
import { expect, it } from 'vitest';
import type { OnboardedClient, OnboardedTask, ServicePackage } from '@/core/types/servicePackage';
import { sampleLogins } from '../../sample/sampleLogins';
import { startForTest } from '../../startForTest';

it('gives a client the tasks of a package as a tree, with their people and dates', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const call = async <T>(method: string, path: string, body?: unknown) =>
    (await ask<T>(method, path, body, token)).body;
  const [client] = await call<{ id: number }[]>('GET', 'Clients');
  const [, user] = await call<{ id: number }[]>('GET', 'Company/Users');
  const [first] = await call<ServicePackage[]>('GET', 'ServicePackages');
  // The list of packages comes without tasks, so the chosen package is read again by its id to get
  // them.
  const { servicePackageTasks = [] } = await call<ServicePackage>('GET', `ServicePackages/${first!.id}`);
  const sent = {
    servicePackageId: first!.id,
    clientId: client!.id,
    startDate: '2026-04-01',
    targetDate: '2026-04-30',
    // A sub-task may stand before its task.
    servicePackageClientTasks: [...servicePackageTasks]
      .reverse()
      .map(({ id, title, parentServicePackageTaskId }) => ({
        title,
        parentServicePackageTaskId,
        servicePackageTaskId: id,
        assigneeId: user!.id,
      })),
  };
  await call('POST', 'ServicePackages/Clients', sent);
  // The list carries no mark of what is new, so the test takes the last entry for the onboarding
  // just made.
  const onboarded = (await call<OnboardedClient[]>('GET', 'ServicePackages/Clients')).at(-1)!;
  // Seven is the three upper tasks of the first sample package plus its four sub-tasks (2 + 2 +
  // 0), none of them finished yet.
  expect(onboarded).toMatchObject({ title: first!.title, taskCount: 7, taskCompletedCount: 0 });

  const tasks = await call<OnboardedTask[]>('GET', `ServicePackages/Clients/${onboarded.id}/Tasks`);
  // The parent and the dates are checked on each task as it is read by its own id, the way a task
  // screen would see it.
  const whole = await Promise.all(tasks.map(({ id }) => call<Record<string, unknown>>('GET', `tasks/${id}`)));
  const books = whole.find(({ title }) => title === 'Set up the books')!;
  expect(books).toMatchObject({ parentTaskId: null, startDate: '2026-04-01T00:00:00', clientId: client!.id });
  // The parent must be the id of the new client task, not the id that the task had in the package.
  // The titles are sorted before they are compared because the tasks were sent in reverse order.
  const under = whole.filter(({ parentTaskId }) => parentTaskId === books.id);
  expect(under.map(({ title }) => title).sort()).toEqual(['Chart of accounts', 'Opening balances']);
  expect(under[0]).toMatchObject({
    targetDate: '2026-04-30T00:00:00',
    taskAssignees: [{ assigneeId: user!.id }],
  });

  // The same onboarding with assignee 0 for each task. It has to come back as one entry called
  // "All Users"; toEqual overlooks an undefined assigneeId, but would fail on one that is 0.
  const forAll = sent.servicePackageClientTasks.map((task) => ({ ...task, assigneeId: 0 }));
  await call('POST', 'ServicePackages/Clients', { ...sent, servicePackageClientTasks: forAll });
  const { id: allId } = (await call<OnboardedClient[]>('GET', 'ServicePackages/Clients')).at(-1)!;
  const [shared] = await call<OnboardedTask[]>('GET', `ServicePackages/Clients/${allId}/Tasks`);
  expect(shared!.taskAssignees).toEqual([{ assigneeName: 'All Users' }]);

  // A tree that can't be made as a whole leaves nothing behind.
  const faulty = [...sent.servicePackageClientTasks, { title: ' ', servicePackageTaskId: 0 }];
  // Only the last task is bad, with a title of one blank. The good ones before it would show up as
  // leftovers if they were saved one by one.
  const refused = await call<{ success: boolean }>('POST', 'ServicePackages/Clients', {
    ...sent,
    servicePackageClientTasks: faulty,
  });
  expect(refused.success).toBe(false);
  // Two onboardings come from the sample and two were made above, so a fifth would be a remnant of
  // the refused request.
  expect(await call<OnboardedClient[]>('GET', 'ServicePackages/Clients')).toHaveLength(4);
});

it('lets whoever edits a package add and delete its tasks, but no packages', async () => {
  const { ask, signIn } = await startForTest();
  const admin = (await signIn(sampleLogins.roleAdmin.userName)).token;
  const editor = (await signIn(sampleLogins.roleUser.userName)).token;
  type Feature = { name: string; permissions: { id: number; permissionName: string }[] };
  const features = (await ask<Feature[]>('GET', 'Features', undefined, admin)).body;
  const packages = features.find(({ name }) => /package/i.test(name))!;
  // The id of a permission is looked up by its name, as the role is saved with ids.
  const permissionId = packages.permissions.find(({ permissionName }) => permissionName === 'Edit')!.id;
  const [{ id: roleId }] = (await ask<[{ id: number }]>('GET', 'Roles', undefined, admin)).body;
  const role = (await ask<object>('GET', `Roles/${roleId}`, undefined, admin)).body;
  // The role is sent back with Edit on packages as its sole permission, so what the editor can do
  // below has to come from that one.
  await ask('PUT', 'Roles', { ...role, permissions: [{ id: 0, roleId, permissionId }] }, admin);

  type Saved = { model: { id: number } };
  const start = { title: 'Start-up' };
  const servicePackageId = (await ask<Saved>('POST', 'ServicePackages', start, admin)).body.model.id;
  const task = { servicePackageId, title: 'Register' };
  const { id } = (await ask<Saved>('POST', 'ServicePackages/Tasks', task, editor)).body.model;
  // The editor has no Delete permission: the route for package tasks accepts Edit in its place.
  const removed = await ask('DELETE', `ServicePackages/Tasks/${id}`, undefined, editor);
  expect(removed.body).toMatchObject({ success: true });
  // The package in the second path exists, so a 403 there comes from the missing right and not
  // from a missing record.
  for (const [method, path] of [
    ['POST', 'ServicePackages'],
    ['DELETE', `ServicePackages/${servicePackageId}`],
  ] as const)
    expect((await ask(method, path, start, editor)).status).toBe(403);
});
