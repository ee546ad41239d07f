// @vitest-environment node
import { expect, it } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import type { Task } from '@/core/types/task';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { sampleLogins } from '../../sample/sampleLogins';
import { startForTest } from '../../startForTest';

type Change = Partial<Task>;
/**
 * The type of the answer is chosen by each call and not checked at run time.
 */
type Send = <T = Record<string, unknown>>(method: string, path: string, body?: unknown) => Promise<T>;

/** How each screen sends a change of the task, or a task of its own, and what anybody could send besides. */
const ways: Record<string, (send: Send, task: Task, change: Change) => Promise<unknown>> = {
  'the task page': (send, task, change) => send('PUT', 'tasks', { ...task, ...change }),
  'a new task': (send, { title }, change) => send('POST', 'tasks', { title, ...change }),
  "the sheet's row": (send, task, change) => send('PUT', 'tasks', { ...task, title: 'Typed', ...change }),
  'the board': (send, { id, priorityId }, change) => send('PATCH', 'tasks', { id, priorityId, ...change }),
  'My Task': (send, { id }, change) => send('PATCH', 'tasks', { id, ...change }),
  'many at once': (send, { id }, change) =>
    Promise.all([id, id].map((one) => send('PATCH', 'tasks', { id: one, ...change }))),
  'an import': async (send, { title }, { status, targetDate }) => {
    // A sheet has columns for the title, target date and status alone. Changes of client or people
    // are dropped here, so under those rules the import merely adds an ordinary task.
    const rows = [
      ['Title *', 'Target Date', 'Status'],
      [title, targetDate ?? '', String(status ?? '')],
    ];
    const form = new FormData();
    form.append('file', new Blob([new Uint8Array(await writeWorkbook(rows).toBuffer())]), 'tasks.xlsx');
    return send('POST', 'taskBulkUpload', form);
  },
  'a service package': async (send, { title, clientId }, { status, targetDate }) => {
    const { model } = await send<{ model: { id: number } }>('POST', 'servicePackages', { title: 'Start' });
    // The status belongs to the single task of the package, while the target date is given once
    // for the whole onboarding.
    const servicePackageClientTasks = [{ title, status }];
    const onboarding = { servicePackageId: model.id, clientId, targetDate, servicePackageClientTasks };
    return send('POST', 'servicePackages/clients', onboarding);
  },
};

it('holds to what the firm keeps from its regular users, on every way to a task', async () => {
  const { ask, signIn } = await startForTest({ switches: true });
  const sender =
    (token: string): Send =>
    async <T>(method: string, path: string, body?: unknown) =>
      (await ask<T>(method, path, body, token)).body;
  const admin = sender((await signIn(sampleLogins.roleAdmin.userName)).token);

  // As the form stores it: with the name of the role for the rank.
  const users = await admin<{ id: number; userName: string }[]>('GET', 'user');
  const [role] = (await admin<{ id: number; name: string }[]>('GET', 'Roles')).filter(
    ({ name }) => name === 'Office Manager',
  );
  const features = await admin<{ permissions: { id: number }[] }[]>('GET', 'Features');
  // The role gets every permission there is, so that a refusal later on can come only from a
  // switch or a limit on a status, not from a missing right.
  const permissions = features.flatMap((one) => one.permissions.map(({ id }) => ({ permissionId: id })));
  await admin('PUT', 'Roles', { ...role, permissions });
  const regular = users.find(({ userName }) => userName === sampleLogins.roleUser.userName)!;
  await admin('PUT', 'user', { ...regular, role: role!.name, roleId: role!.id });
  // The user signs in only after the role was changed, so the session belongs to the new role.
  const user = sender((await signIn(regular.userName)).token);
  // The firm's own leaders bear names of its own: reviews may be given to them all the same.
  const reviewers = await admin<{ id: number }[]>('GET', 'company/reviewers');
  expect(reviewers.map(({ id }) => id)).toContain(regular.id);

  const addStatus = async (limit: object) => {
    // The limit serves as the name too, which keeps the three statuses apart. They share one
    // masterId and differ only in who may use them.
    const status = { name: JSON.stringify(limit), masterId: 2, ...limit };
    return (await admin<{ model: { id: number } }>('POST', 'taskStatus', status)).model.id;
  };
  const open = await addStatus({});
  const [forSupervisors, forAdmins] = [
    await addStatus({ isSupervisorOnly: true }),
    await addStatus({ isAdminOnly: true }),
  ];
  const clients = await admin<{ id: number }[]>('GET', 'clients');
  const { items } = await admin<{ items: TaskListEntry[] }>('GET', 'tasks/paged?fetchAll=true');
  // The task needs both a date and a client; otherwise emptying the date or choosing another
  // client might change nothing.
  const dated = items.find(({ targetDate, clientId }) => targetDate && clientId)!;
  const read = () => admin<Task>('GET', `tasks/${dated.id}`);
  // Without its date it is stored over any state.
  const { updatedDate: _, ...task } = await read();
  const client = clients.find(({ id }) => id !== task.clientId)!.id;
  const everyone = users.map(({ id }) => id);

  /** The switch, the change that it forbids, and the tasks that show it. */
  const rules: [
    flag: string | undefined,
    change: Change,
    isBroken: (one: Task & TaskListEntry) => boolean,
  ][] = [
    ['TaskRestrictionForRegularUsers', { clientId: client }, (one) => one.clientId !== task.clientId],
    [
      'TaskRestrictionForRegularUsers',
      { taskAssignees: everyone.map((assigneeId) => ({ assigneeId })) },
      (one) => one.taskAssignees?.length === everyone.length,
    ],
    [
      'TaskRestrictionForRegularUsers',
      { taskReviewers: everyone.map((reviewerId) => ({ reviewerId, heirarchyLevel: 1 })) },
      (one) => one.taskReviewers?.length === everyone.length,
    ],
    [
      'TaskRestrictionForRegularUsers',
      { startDate: '2031-01-01', targetDate: '2031-01-02' },
      (one) => one.startDate !== task.startDate || one.targetDate !== task.targetDate,
    ],
    ['IsDueDateMandatory', { targetDate: null }, (one) => !one.targetDate],
    ['BlockUserStatusChange', { status: open }, (one) => (one.statusId ?? one.status) === open],
    [undefined, { status: forSupervisors }, (one) => (one.statusId ?? one.status) === forSupervisors],
    [undefined, { status: forAdmins }, (one) => (one.statusId ?? one.status) === forAdmins],
  ];
  // Holds the ids seen so far, so that tasks added by one way are not counted against the next.
  const isKnown = new Set(items.map(({ id }) => id));
  const openCells: string[] = [];
  for (const [flag, change, isBroken] of rules) {
    // A switch is on only while its own rule is tried, so no rule can pass thanks to another one.
    if (flag) await ask('POST', '__switches', { flags: { [flag]: true } });
    for (const [way, go] of Object.entries(ways)) {
      // The answer is ignored on purpose: a way may refuse or leave out the forbidden part. What
      // counts is what an administrator finds stored afterwards.
      await go(user, task, change);
      const { items: now } = await admin<{ items: (Task & TaskListEntry)[] }>(
        'GET',
        'tasks/paged?fetchAll=true',
      );
      const added = now.filter(({ id }) => !isKnown.has(id));
      added.forEach(({ id }) => isKnown.add(id));
      // Until a task exists its client, people and dates are nobody else's decision.
      const made = flag === 'TaskRestrictionForRegularUsers' ? [] : added;
      // Both the old task and the new ones are examined, since some ways change the task and
      // others add one. A new task counts as moved out of the first status, so the status rules
      // hold for it as well.
      if ([(await read()) as Task & TaskListEntry, ...made].some(isBroken))
        openCells.push(`${Object.keys(change)} by ${way}`);
      // An administrator puts the task back, so that each way starts from the same state.
      await admin('PUT', 'tasks', task);
    }
    if (flag) await ask('POST', '__switches', { flags: { [flag]: false } });
    // Nothing else was in the way.
    expect(await user('PUT', 'tasks', { ...task, title: 'Still mine to name' })).toMatchObject({
      success: true,
    });
    // The same change succeeds for an administrator with the switch off. Without this, a change
    // that is invalid for everybody would look like a rule that is kept.
    expect(await admin('PUT', 'tasks', { ...(await read()), ...change })).toMatchObject({ success: true });
    await admin('PUT', 'tasks', task);
  }
  // The breaches are collected and compared at the end, so one failing run names every combination
  // of field and way that let something through.
  expect(openCells).toEqual([]);
});

it.each(['an import', 'a service package'])(
  'makes the tasks of %s billable where new ones are',
  async (way) => {
    const { ask, signIn } = await startForTest({ switches: true });
    const { token } = await signIn();
    const send: Send = async <T>(method: string, path: string, body?: unknown) =>
      (await ask<T>(method, path, body, token)).body;
    await send('POST', '__switches', { flags: { BillableByDefault: true } });
    const [client] = await send<{ id: number }[]>('GET', 'clients');
    // The change is empty, so neither way says anything about billing and the value has to come
    // from the switch.
    await ways[way]!(send, { title: 'Stock audit', clientId: client!.id }, {});
    const { items } = await send<{ items: TaskListEntry[] }>('GET', 'tasks/paged?titleSearch=Stock audit');
    // The list must also hold exactly one task, which shows that the way has created it, and only
    // once.
    expect(items).toMatchObject([{ isBillable: true }]);
  },
);
