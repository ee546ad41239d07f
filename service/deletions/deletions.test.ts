/*
 * Tries the declared deletions of all areas on a small database of its own for each case. A case
 * names the kind to delete, the rows that point to record 1, and either the text of the refusal or
 * what the rows look like afterwards. The real allDeletions is used with deleteRecord, so a
 * changed rule or wording in an area shows up here.
 */
import { expect, it } from 'vitest';
import { allDeletions } from '../allDeletions';
import type { Call } from '../http/call';
import { Refusal } from '../http/reply';
import { makeDatabase } from '../makeDatabase';
import type { WholeTables } from '../store/Database';
import type { Table } from '../store/Table';
import { deleteRecord } from './deleteRecord';

type Rows = Partial<Record<keyof WholeTables, object>>;
/**
 * Taken from the signature, since deleteRecord's module doesn't export the type.
 */
type Deletable = Parameters<typeof deleteRecord>[1];

/**
 * Stands in an outcome for a row that must have been deleted along with record 1.
 */
const GONE = undefined;
/**
 * Two statuses for the cases with users, one open and one finished. They bring their own ids,
 * which the tasks of these cases name.
 */
const [open, done] = [
  { id: 5, masterId: 1 },
  { id: 6, masterId: 3 },
];

/** Record 1 is deleted; each other row names it, and is afterwards as told, or all stays and the reason is given. */
it.each<[string, Deletable, Rows, Rows | string]>([
  [
    'a client with an unpaid invoice',
    'clients',
    { invoices: { clientId: 1 } },
    '1 invoice names this client. Deactivate it instead.',
  ],
  [
    'a client with work and papers',
    'clients',
    { tasks: { clientId: 1 }, assetRegister: { clientId: 1 } },
    '1 task and 1 register entry name this client. Deactivate it instead.',
  ],
  [
    'the only client that somebody may see',
    'clients',
    { users: { userClients: [{ id: 1, clientId: 1 }] } },
    '1 user limited to it names this client. Deactivate it instead.',
  ],
  [
    'a client that nothing stands on',
    'clients',
    {
      credentials: { clientId: 1 },
      clientGroups: { clientIds: [3, 1] },
      users: { userClients: [{ clientId: 1 }, { clientId: 3 }] },
      taskSchedules: { clients: [{ clientId: 1 }] },
    },
    {
      credentials: GONE,
      clientGroups: { clientIds: [3] },
      users: { userClients: [{ clientId: 3 }] },
      taskSchedules: { clients: [] },
    },
  ],
  [
    'a status with leads',
    'crmStatuses',
    { leads: { statusId: 1 } },
    '1 lead has this status. Give the leads another one first.',
  ],
  ['a role', 'roles', { users: { roleId: 1 } }, '1 user has this role. Give them another one first.'],
  [
    'a project that a running schedule works for',
    'projects',
    { taskSchedules: { projectId: 1, isActive: true } },
    '1 schedule belongs to this project. Give them another one first.',
  ],
  [
    'a project that only an ended schedule worked for',
    'projects',
    { taskSchedules: { projectId: 1, isActive: false }, constraintLinks: { entityId: 1, entityType: 1 } },
    { taskSchedules: { projectId: 1 }, constraintLinks: { entityId: 1 } },
  ],
  ['an invoice whose fee has no receipts', 'invoices', { fees: { invoiceId: 1 } }, { fees: GONE }],
  [
    'an invoice whose fee has a receipt',
    'invoices',
    { fees: { invoiceId: 1, taskId: 7 }, payments: { taskFeeId: 2 } },
    "1 receipt is recorded for the fee of task 7. Delete the receipts in the task's Payments tab first.",
  ],
  [
    'a task with a receipt',
    'tasks',
    { comments: { taskId: 1 }, fees: { taskId: 1 }, payments: { taskFeeId: 2 } },
    "1 receipt is recorded for the fee of task 1. Delete the receipts in the task's Payments tab first.",
  ],
  [
    'a user with open work, a team and leads',
    'users',
    {
      statuses: open,
      tasks: { status: open.id, taskAssignees: [{ assigneeId: 1 }, { assigneeId: 3 }] },
      teams: { leadUserId: 1, teamReviewers: [{ userId: 1 }] },
      members: { userId: 1, teamId: 2 },
      leads: { ownerUserId: 1 },
      employeeSettings: { userId: 3, leadUserId: 1 },
    },
    {
      tasks: { taskAssignees: [{ assigneeId: 3 }] },
      teams: { leadUserId: null, teamReviewers: [] },
      members: { userId: 1, teamId: 2 },
      leads: { ownerUserId: null },
      employeeSettings: { leadUserId: null },
    },
  ],
  [
    'a user who has done something',
    'users',
    {
      statuses: done,
      tasks: { status: done.id, taskAssignees: [{ assigneeId: 1 }] },
      timesheets: { userId: 1 },
    },
    { tasks: { taskAssignees: [{ assigneeId: 1 }] }, timesheets: { userId: 1 } },
  ],
])('deletes %s as declared', (_case, kind, rows, outcome) => {
  // Each case gets a new database, so ids 1 and 2 are free in all tables.
  const { tables } = makeDatabase();
  const table = (name: string) => tables[name as Deletable] as unknown as Table<{ id: number }>;
  table(kind).add({ id: 1 });
  // A row gets id 2 unless it brings its own, which is why a payment can name its fee with
  // taskFeeId 2. There is one row for each table, as the tables are the keys of the case.
  for (const [name, row] of Object.entries(rows)) table(name).add({ id: 2, ...row });
  // Only the tables and the declarations are passed. There is no file service, so a case whose
  // deleted record holds a stored file would fail when deleteRecord tries to remove it.
  const remove = () =>
    deleteRecord({ tables, services: { deletions: allDeletions } } as unknown as Call, kind, 1);
  if (typeof outcome === 'string') {
    // Stays undefined when nothing is thrown, so a deletion that should have been refused fails at
    // the check below.
    let refusal: unknown;
    try {
      remove();
    } catch (failure) {
      refusal = failure;
    }
    expect(refusal).toBeInstanceOf(Refusal);
    // The same text has to stand in both fields; others in the body are ignored.
    expect((refusal as Refusal).body).toMatchObject({
      success: false,
      errorMessage: outcome,
      message: outcome,
    });
    return;
  }
  remove();
  // Hidden and removed look alike here, so a case doesn't tell which of the two happened.
  expect(table(kind).get(1)).toBeUndefined();
  // Only the tables in the outcome are looked at. toMatchObject ignores fields that aren't listed
  // but compares arrays in full length, so taskAssignees with just assignee 3 proves that assignee
  // 1 is gone.
  for (const [name, left] of Object.entries(outcome))
    if (left) expect(table(name).get(2)).toMatchObject(left);
    else expect(table(name).get(2)).toBeUndefined();
});
