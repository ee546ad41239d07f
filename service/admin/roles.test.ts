// @vitest-environment node
import { expect, it } from 'vitest';
import { canAccess, type AccessCheck } from '@/core/access/canAccess';
import { navGroups } from '@/shell/nav/navGroups';
import { visibleNav } from '@/shell/nav/visibleNav';
import { allRoutes } from '../allRoutes';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';
import { entriesOf, featureCatalogue, pagePermissionOf } from './featureCatalogue';

it('lets a changed role count at once, and keeps one that somebody has', async () => {
  const { ask, signIn } = await startForTest();
  const admin = (await signIn(sampleLogins.roleAdmin.userName)).token;
  // This one token serves before and after the role is changed, which shows that the right is
  // looked up at the call and not fixed at the sign-in.
  const clerk = (await signIn(sampleLogins.roleUser.userName)).token;
  const addGrade = (grade: string) => ask('POST', 'EmployeeSettings/grades', { grade }, clerk);
  expect((await addGrade('Trainee')).status).toBe(403);

  type Feature = { name: string; permissions: { id: number; permissionName: string }[] };
  const features = (await ask<Feature[]>('GET', 'Features', undefined, admin)).body;
  const grades = features.find(({ name }) => name === 'Employee Grades')!;
  const permissionId = grades.permissions.find(({ permissionName }) => permissionName === 'Create')!.id;
  // The first role listed has to be the clerk's; if the order changed, the right would go to
  // others and the second grade would still be refused.
  const [{ id }] = (await ask<[{ id: number }]>('GET', 'Roles', undefined, admin)).body;
  const role = (await ask<{ permissions: object[] }>('GET', `Roles/${id}`, undefined, admin)).body;
  // The list is sent whole, so the new entry is added to those already there; leaving them out
  // would take them away.
  const permissions = [...role.permissions, { id: 0, roleId: id, permissionId }];
  await ask('PUT', 'Roles', { ...role, permissions }, admin);
  expect((await addGrade('Trainee')).body).toMatchObject({ success: true });
  // Refused because the clerk still has this role.
  expect((await ask('DELETE', `Roles/${id}`, undefined, admin)).body).toMatchObject({ success: false });
});

it('takes the rank from those whose role no longer bears its name', async () => {
  const { ask, signIn } = await startForTest();
  const admin = (await signIn(sampleLogins.roleAdmin.userName)).token;
  const [{ id }] = (await ask<[{ id: number }]>('GET', 'Roles', undefined, admin)).body;
  // Reads the role again before each change, so the second renaming sends back what the first one
  // left.
  const rename = async (name: string) =>
    ask('PUT', 'Roles', { ...(await ask('GET', `Roles/${id}`, undefined, admin)).body, name }, admin);
  // The role bears the name of a rank while the user is added. The second renaming must reach that
  // user too, although their own record is not sent again.
  await rename('Supervisor');
  const password = 'Welcome2025';
  await ask('POST', 'user', { userName: 'promoted', password, role: 'Supervisor', roleId: id }, admin);
  await rename('Trainee');
  const { body: users } = await ask<{ userName: string; role: string }[]>('GET', 'user', undefined, admin);
  expect(users.find(({ userName }) => userName === 'promoted')?.role).toBe('Trainee');
});

it('leads from the menu to whatever was ticked, which is often a tab of a page with a right of its own', () => {
  // An item may have one check or several, and a check may name no feature at all; the flattening
  // turns this into one plain list of codes.
  const asked = navGroups
    .flatMap(({ items }) => items)
    .flatMap((entry) => (entry.type === 'item' ? [entry.access].flat() : []))
    .flatMap(({ feature }) => feature ?? []);
  // Grants only what belongs to the feature, and to its page if it has one, and counts what the
  // menu then shows. Zero means that the right can be ticked but no link leads to it.
  const linksFor = (feature: string) => {
    const page = pagePermissionOf(feature);
    const own = featureCatalogue.find(({ code }) => code === feature)!.permissions.map(({ id }) => id);
    const grants = entriesOf(new Set([...own, ...(page ? [page] : [])]));
    const can = (check: AccessCheck) => canAccess(grants, check);
    // Neither rank may open anything here, and each flag counts as on, so a missing link can only
    // come from the grants.
    const context = { isAdmin: false, isSupervisor: false, rbacEnabled: true, isFlagOn: () => true, can };
    return visibleNav(navGroups, context).length;
  };
  // These are pages of nothing but such tabs.
  expect([...new Set(asked)].filter((feature) => !linksFor(feature)).sort()).toEqual([
    'LeadsBoard',
    'Reports',
    'Settings',
  ]);
});

it('shows an assistant key once and keeps no copy of it', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { apiKey } = (await ask<{ apiKey: string }>('POST', 'McpApiKeys', { name: 'Mine' }, token)).body;
  const listed = JSON.stringify((await ask('GET', 'McpApiKeys', undefined, token)).body);
  expect(apiKey.length).toBeGreaterThan(30);
  expect(listed).toContain(apiKey.slice(0, 8));
  // Eight characters are shown and twelve are not, which bounds how much of the key the list may
  // give away.
  expect(listed).not.toContain(apiKey.slice(0, 12));
  // Catches the field keyHash by its name, should a stored row ever be sent out whole.
  expect(listed).not.toContain('Hash');
});

type Ask = Awaited<ReturnType<typeof startForTest>>['ask'];

/** Each operation with its status and the number of records that it tells. */
async function askAll(ask: Ask, token: string): Promise<Record<string, string>> {
  const told: Record<string, string> = {};
  for (const { method, path, access } of allRoutes) {
    // What is open to anyone says nothing about ranks or roles.
    if (access === 'anyone') continue;
    const isRead = method === 'GET';
    const reply = await ask(
      method,
      path.replace(/\{\w+\}/g, isRead ? '101' : '0'),
      isRead ? undefined : {},
      token,
    );
    // Splitting gives one part more than there are matches, so two ids make three parts and count
    // as 2. Nested records count too. The number reveals a read that still answers 200 but shows
    // more or fewer records.
    const records = JSON.stringify(reply.body ?? '').split('"id":').length - 1;
    told[`${method} ${path}`] = isRead ? `${reply.status}, ${records} records` : `${reply.status}`;
  }
  return told;
}

it('changes nothing when the firm begins to work by roles, and with the first change only what was ticked and the payments', async () => {
  const ranks = [sampleLogins.admin, sampleLogins.supervisor, sampleLogins.user];
  const switchOn = (ask: Ask, admin: string, flagCode = 'RoleBasedAccessControl') =>
    ask('POST', 'FeatureFlags/config', { flagCode, isOn: true }, admin);
  // Each run starts a server of its own and switches on the same features first, so differences
  // between the runs stem from prepare alone.
  const tellAll = async (prepare: (ask: Ask, admin: string) => Promise<unknown>) => {
    const { ask, signIn } = await startForTest();
    const { token } = await signIn();
    for (const { code, name } of (
      await ask<{ code: string; name: string }[]>('GET', 'FeatureFlags', undefined, token)
    ).body)
      if (/ for All$|Credentials$/.test(name)) await switchOn(ask, token, code);
    await prepare(ask, token);
    const told = [];
    // The ranks sign in after prepare, because switching to work by roles ends the sessions of the
    // firm's users.
    for (const { userName } of ranks) told.push(await askAll(ask, (await signIn(userName)).token));
    return told;
  };
  const byRank = await tellAll(async () => undefined);
  // These tell of the roles and the switch themselves, so they differ between the runs even when
  // nobody's reach has changed.
  const aboutRoles = ['GET Roles', 'GET user/me/permissions', 'GET FeatureFlags'];
  const rest = (told: Record<string, string>) =>
    Object.entries(told).filter(([operation]) => !aboutRoles.includes(operation));
  const withFormerRole = async (ask: Ask, admin: string) => {
    // As "Create Default Roles" made it before it followed the rank.
    const work =
      'Task TaskCalendar TaskComment TaskChecklist TaskTimesheet TaskDocuments SubTask TaskActivities TaskMessages TaskRisk ClientContacts LeaveCalendar Dashboard Issue';
    const permissions = featureCatalogue
      .filter(({ code }) => work.split(' ').includes(code))
      .flatMap((feature) => feature.permissions.slice(0, 3).map(({ id }) => ({ permissionId: id })));
    // Made before the switch, so that switching on meets a role of this name already there and
    // must still leave everybody's reach as it was.
    await ask('POST', 'Roles', { name: 'Regular User', permissions }, admin);
    await switchOn(ask, admin);
  };
  expect((await tellAll(withFormerRole)).map(rest)).toEqual(byRank.map(rest));

  const byLists = await tellAll(async (ask, admin) => {
    await switchOn(ask, admin);
    for (const { id } of (await ask<{ id: number }[]>('GET', 'Roles', undefined, admin)).body) {
      const { body: role } = await ask<{ permissions: object[] }>('GET', `Roles/${id}`, undefined, admin);
      // From the first change on the list decides, no more the rank.
      await ask('PUT', 'Roles', { ...role, permissions: role.permissions.slice(0, -1) }, admin);
    }
  });
  // The answers stand in the order of ranks, so the index finds whose they are.
  const refused = (told: Record<string, string>[]) =>
    told.flatMap((answers, i) =>
      Object.keys(answers)
        .filter((key) => answers[key]!.startsWith('403'))
        .map((key) => `${ranks[i]!.role}: ${key}`),
    );
  const [before, after] = [refused(byRank), refused(byLists)];
  // Checks one direction: nothing that the rank was refused may open up through the lists. The
  // last check looks the other way, where only the known operations may be newly refused.
  expect(before.filter((key) => !after.includes(key))).toEqual([]);
  // Who sees a task's payments by a role sees the whole billing; no menu offers the others to regular users.
  const known = /taskFee|^User: .*(invoice|zoho|taskSchedules)/i;
  expect(after.filter((key) => !before.includes(key) && !known.test(key))).toEqual([]);
}, 180_000);
