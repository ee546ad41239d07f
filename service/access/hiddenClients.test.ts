/*
 * Marks what belongs to every client but the first with the word SECRET, limits one user to that
 * first client, and reads the signed-in GET routes as that user. An address whose answer contains
 * the word lands in `told`, which must stay empty. The administrator's token does all the
 * preparing, and the limited user signs in only after the restriction is saved.
 */
import { expect, it } from 'vitest';
import writeWorkbook from 'write-excel-file/node';
import { allRoutes } from '../allRoutes';
import { startForTest } from '../startForTest';

interface Row {
  id: number;
  clientId?: number;
}

it('tells whoever sees one client of no other, in no list, file or report', async () => {
  const { ask, signIn } = await startForTest();
  const { token: admin } = await signIn();
  const read = async <T = Row[]>(path: string) => (await ask<T>('GET', path, undefined, admin)).body;
  const limited = (await read<(Row & { userName: string })[]>('user')).find(
    ({ userName }) => userName === 'suresh',
  )!;
  const clients = await read('clients');
  const { items: tasks } = await read<{ items: Row[] }>('tasks/paged?fetchAll=true');
  const hidden = clients.slice(1);
  for (const client of hidden)
    await ask('PUT', 'clients', { ...client, name: `SECRET ${client.id}`, email: '' }, admin);
  const hiddenTasks = tasks.filter(({ clientId }) => hidden.some(({ id }) => id === clientId));
  // Told of each, as one who worked on it.
  const taskAssignees = [{ assigneeId: limited.id }];
  for (const { id } of hiddenTasks)
    await ask(
      'PUT',
      'tasks',
      { ...(await read<Row>(`tasks/${id}`)), title: `SECRET ${id}`, taskAssignees },
      admin,
    );
  // The word stands in the file's name and in its client cell. The cell has to match a client's
  // new name, so the upload comes after the renaming.
  const sheet = new FormData();
  const rows = [
    ['Title *', 'Client'],
    ['Return', `SECRET ${hidden[0]!.id}`],
  ];
  sheet.append('file', new Blob([new Uint8Array(await writeWorkbook(rows).toBuffer())]), 'SECRET.xlsx');
  expect((await ask('POST', 'taskBulkUpload', sheet, admin)).body.success).toBe(true);

  const userClients = [{ clientId: clients[0]!.id }];
  // As an administrator the user is not turned away for rank, which leaves the restriction to
  // clients as what has to hide the records.
  await ask('PUT', 'user', { ...limited, role: 'Admin', isClientAccessRestricted: true, userClients }, admin);
  const { token } = await signIn('suresh');
  const year = new Date().getFullYear();
  // Each name of a period that a route might read is sent along: in 2026 `from` is 2025-06-01 and
  // `to` is 2027-06-01, wide enough for the sample's records of today.
  const period = ['from', 'to', 'fromDate', 'toDate', 'startDate', 'endDate']
    .map((name) => `${name}=${/^(to|end)/.test(name) ? year + 1 : year - 1}-06-01`)
    .join('&');
  // A path doesn't tell what kind of record its number names, so each such path is tried with all
  // of these; a path without a placeholder is asked once.
  const ids = [1, limited.id, hidden[0]!.id, hiddenTasks[0]!.id];
  const told: string[] = [];
  for (const { method, path, access } of allRoutes)
    if (method === 'GET' && access !== 'anyone')
      for (const id of path.includes('{') ? ids : [0]) {
        const address = path.replace(/\{\w+\}/g, String(id));
        const { body } = await ask(
          'GET',
          `${address}?${period}&taskId=${ids[3]}&scope=all`,
          undefined,
          token,
        );
        if (JSON.stringify(body ?? '').includes('SECRET')) told.push(address);
      }
  expect(told).toEqual([]);
});
