// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

interface Row {
  id: number;
  name?: string;
  title?: string;
}

// Ids are collected with the token of one firm and then sent with the token of the other.
it('keeps a firm from reading the records of another by naming them in a task', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn(sampleLogins.roleAdmin.userName);
  const { token: other } = await signIn();
  const listOf = async (path: string) => (await ask<Row[]>('GET', path, undefined, other)).body;
  // Takes the first record of each list, in the order of the names on the left. The sample data
  // must have at least one of each, or reading its id throws.
  const [client, project, tag, user] = await Promise.all(
    ['clients', 'projects', 'tasks/tags', 'company/users'].map(async (path) => (await listOf(path))[0]!.id),
  );
  // The title is always valid, so that only the added field can be the reason for a refusal.
  const add = (fields: object) => ask('POST', 'tasks', { title: 'Curious', ...fields }, token);
  for (const fields of [
    { clientId: client },
    { projectId: project },
    { parentTaskId: 101 },
    { tags: [{ id: tag }] },
    { taskAssignees: [{ assigneeId: user }] },
  ])
    expect((await add(fields)).body.success, JSON.stringify(fields)).toBe(false);
});

// The admin prepares and looks up the records; the limited user then asks for them. Hidden records
// must answer 404, as if they did not exist, rather than 403.
it('hides a client, its log-ins and its tasks from a user who sees chosen clients only', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn();
  const { body: clients } = await ask<Row[]>('GET', 'clients', undefined, admin);
  const [shown, hidden] = [clients[0]!.id, clients[1]!.id];
  const addTask = async (clientId: number) =>
    (await ask<{ model: Row }>('POST', 'tasks', { title: 'Return', clientId }, admin)).body.model.id;
  const [shownTask, hiddenTask] = [await addTask(shown), await addTask(hidden)];
  // Serves twice: to create the user and to sign in. The list needs an entry, since a user for
  // whom no client was chosen sees all of them.
  const person = {
    userName: 'limited',
    password: 'Limits2025',
    role: 'Supervisor',
    isClientAccessRestricted: true,
    userClients: [{ clientId: shown }],
  };
  expect((await ask('POST', 'user', person, admin)).body.success).toBe(true);
  const { body: login } = await ask<{ token: string }>('POST', 'user/authenticate', person);

  // Reads with the admin's token, so it also finds what the limited user can't see.
  const listOf = async (path: string) =>
    (await ask<(Row & { clientId: number; clientName: string })[]>('GET', path, undefined, admin)).body;
  const invoice = (await listOf('invoice')).find(({ clientId }) => clientId !== shown)!;
  // These rows are compared by client name, so this must come before the shown client is renamed
  // below. The sample may have no such row; its check is then left out.
  const onboarding = (await listOf('servicePackages/clients')).find(
    ({ clientName }) => clientName !== clients[0]!.name,
  );
  const notTheirs = [
    ['GET', `invoice/${invoice.id}`],
    ['DELETE', `invoice/${invoice.id}`],
    ['GET', `clientDashboard/${hidden}/revenue`],
    ...(onboarding ? [['GET', `servicePackages/clients/${onboarding.id}/tasks`]] : []),
  ];
  // The path is compared along with the status so that a failure shows which request it was.
  for (const [method, path] of notTheirs)
    expect([path, (await ask(method!, path!, undefined, login.token)).status]).toEqual([path, 404]);
  const schedules = await ask<{ clients: { clientId: number }[] }[]>(
    'GET',
    'taskSchedules',
    undefined,
    login.token,
  );
  // Comparing sets demands two things: no other client appears, and the shown one appears at least
  // once. An empty list of schedules would fail.
  const named = schedules.body.flatMap((schedule) => schedule.clients.map(({ clientId }) => clientId));
  expect(new Set(named)).toEqual(new Set([shown]));
  // A group fills the list of a schedule with those of its clients that the user sees.
  const group = { name: 'Family', clientGroupClients: [{ clientId: shown }, { clientId: hidden }] };
  await ask('POST', 'clientGroups', group, admin);
  const clientGroupId = (await listOf('clientGroups')).find(({ name }) => name === 'Family')!.id;
  // Both calls use the same group, which contains the hidden client. Only the client named
  // outright differs, so the group alone must not cause a refusal.
  const saveFor = async (clientId: number) =>
    (
      await ask(
        'POST',
        'taskSchedules',
        { taskTitle: 'Rent', clientGroupId, clients: [{ clientId }] },
        login.token,
      )
    ).body.success;
  expect([await saveFor(shown), await saveFor(hidden)]).toEqual([true, false]);

  // The requests run one after another, and the PUT really renames the shown client.
  const statuses = async (clientId: number, taskId: number) =>
    [
      await ask('GET', `clientCredentialManager?clientId=${clientId}`, undefined, login.token),
      await ask('PUT', 'clients', { id: clientId, name: 'Renamed' }, login.token),
      await ask('GET', `tasks/${taskId}`, undefined, login.token),
      await ask('GET', `task/${taskId}/comments`, undefined, login.token),
    ].map(({ status }) => status);
  // The 200s prove that the requests themselves are right, so the 404s below come from the client
  // limit.
  expect(await statuses(shown, shownTask)).toEqual([200, 200, 200, 200]);
  expect(await statuses(hidden, hiddenTask)).toEqual([404, 404, 404, 404]);
});

// Turning { toString: 1 } into text throws a TypeError, which would end as a 500. The 400s show
// that both names are refused on purpose before they do harm.
it('refuses names that every object has, as a column or as a field', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const statuses = [
    await ask('GET', 'tasks/paged?sortColumn=__proto__', undefined, token),
    await ask('POST', 'tasks', { title: { toString: 1 } }, token),
  ].map(({ status }) => status);
  expect(statuses).toEqual([400, 400]);
});
