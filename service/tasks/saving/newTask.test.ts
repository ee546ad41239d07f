// @vitest-environment node
import { expect, it } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import { today } from '../../http/days';
import { startForTest } from '../../startForTest';

/**
 * One loose shape for the clients, projects, users and teams that the test reads; the name fields
 * are optional because not each kind has both.
 */
interface Named {
  id: number;
  userName?: string;
  name?: string;
}
interface Entered {
  title: string;
  clientId: number;
  projectId: number;
  assigneeId: number;
}
type Send = (method: string, path: string, body?: unknown) => Promise<{ model: Named }>;

/**
 * Four ways to make the same task, each turning the same values into the request that its route
 * expects. None of them sends a priority or names a reviewer, so whatever the test finds there was
 * filled in by the service. The form even sends 0 as the time left, and must still end up with 90.
 */
const ways: Record<string, (send: Send, task: Entered) => Promise<unknown>> = {
  "the sheet's new row": (send, { assigneeId, ...task }) =>
    send('POST', 'tasks', { ...task, taskAssignees: [{ assigneeId }], taskReviewers: [] }),
  'the form, its other times left empty': (send, { assigneeId, ...task }) =>
    send('POST', 'tasks', {
      ...task,
      taskAssignees: [{ assigneeId }],
      estimatedMinutes: 90,
      completedMinutes: 0,
      remainingMinutes: 0,
    }),
  'an import': async (send, { title }) => {
    // A sheet holds names and not ids, so the client, the project and the login written here have
    // to match the ones that the test below sets up and uses.
    const rows = [
      ['Title *', 'Client', 'Project', 'Assignee'],
      [title, 'Slow Payers', 'Filings', 'meera'],
    ];
    const form = new FormData();
    form.append('file', new Blob([new Uint8Array(await writeWorkbook(rows).toBuffer())]), 'tasks.xlsx');
    return send('POST', 'taskBulkUpload', form);
  },
  'a schedule': (send, { title, clientId, projectId, assigneeId }) =>
    send('POST', 'taskSchedules', {
      taskTitle: title,
      projectId,
      clients: [{ clientId }],
      defaultAssigneeId: assigneeId,
      startDate: today(),
    }),
};

// The key of each entry takes the place of %s in the test's name. Every way gets a service of its
// own, so no task of one can show up in the search of another.
it.each(Object.entries(ways))(
  "gives a task of %s its client's priority, its project's estimate and those of its team's reviewers who see it",
  async (_, go) => {
    const { ask, signIn } = await startForTest();
    const { token } = await signIn();
    const call = async <T>(method: string, path: string, body?: unknown) =>
      (await ask<T>(method, path, body, token)).body;
    // Read before the new client is added, so it is certain to be a different one.
    const [otherClient] = await call<Named[]>('GET', 'clients');
    const add = async (path: string, record: object) =>
      (await call<{ model: Named }>('POST', path, record)).model.id;
    const clientId = await add('clients', { name: 'Slow Payers', priority: 'low' });
    const projectId = await add('projects', { name: 'Filings', defaultEstimate: '90' });
    const users = await call<(Named & { userName: string })[]>('GET', 'user');
    const idOf = (login: string) => users.find(({ userName }) => userName === login)!.id;
    const limited = users.find(({ userName }) => userName === 'lakshmi')!;
    const userClients = [{ clientId: otherClient!.id }];
    // This user may now see only the other client, and so none of the tasks of the new one.
    await call('PUT', 'user', { ...limited, isClientAccessRestricted: true, userClients });
    const teamReviewers = [limited.id, idOf('arjun')].map((userId) => ({ userId }));
    // Every team gets the same two reviewers, which spares the test from finding out which team
    // the assignee is in.
    for (const team of await call<Named[]>('GET', 'teams'))
      await call('PUT', 'teams', { ...team, teamReviewers });

    await go(call, { title: 'GST return', clientId, projectId, assigneeId: idOf('meera') });
    // The title together with the new client narrows the search to the task just made.
    const { items } = await call<{ items: object[] }>(
      'GET',
      'tasks/paged?titleSearch=GST return&clientIds=' + clientId,
    );
    // An array in toMatchObject must also match in length, so a second task would fail here, and
    // so would the restricted user as a second reviewer. The 90 is the project's estimate, which
    // was sent as text.
    expect(items).toMatchObject([
      { priority: 'Low', remainingMinutes: 90, taskReviewers: [{ reviewerUserName: 'arjun' }] },
    ]);
  },
);
