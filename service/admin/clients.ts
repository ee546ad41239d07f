import {
  admins,
  adminsOr,
  either,
  everybody,
  leaders,
  leadersOr,
  may,
  signedIn,
  type Access,
  type Verb,
} from '../access/access';
import type { ClientPriority } from '@/core/types/client';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, notFound, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { flag, idOrNull, num, text } from '../http/values';
import { makeFinder } from '../sheets/makeFinder';
import type { ClientRow } from './records';

/** The clients that the caller may see. */
export function visibleClients(call: Call): ClientRow[] {
  const { tables, user } = call;
  const clients = tables.clients.of(user.companyId);
  if (!user.isClientAccessRestricted) return clients;
  const allowed = new Set(user.userClients?.map((c) => c.clientId));
  return clients.filter((client) => allowed.has(client.id));
}

/** Finds the clients that a sheet names. */
export const makeClientFinder = (call: Call) =>
  makeFinder(visibleClients(call), {
    kind: 'client',
    name: (client) => client.name,
    code: { called: 'code', of: (client) => client.code },
  });

function readClient(call: Call) {
  const { body } = call;
  requireFields(body, { name: 'Client name' });
  return {
    name: text(body.name).trim(),
    code: text(body.code),
    contactPersonName: text(body.contactPersonName),
    mobile: text(body.mobile),
    email: text(body.email),
    address: text(body.address),
    countryId: idOrNull(body.countryId),
    stateId: idOrNull(body.stateId),
    storageLocationPath: text(body.storageLocationPath),
    pan: text(body.pan).trim().toUpperCase(),
    gstin: text(body.gstin).trim().toUpperCase(),
    priority: (text(body.priority) || 'high') as ClientPriority,
    description: text(body.description),
    isActive: body.isActive !== false,
  };
}

function setGroups(call: Call, clientId: number) {
  const { body, tables } = call;
  if (!Array.isArray(body.clientGroupIds)) return;
  const wanted = new Set(body.clientGroupIds.map(num));
  for (const group of tables.clientGroups.of(call.companyId)) {
    const others = group.clientIds.filter((id) => id !== clientId);
    if (wanted.has(group.id) || others.length !== group.clientIds.length)
      tables.clientGroups.update(group.id, {
        clientIds: wanted.has(group.id) ? [...others, clientId] : others,
      });
  }
}

const groupIdsOf = (call: Call, clientId: number) =>
  call.tables.clientGroups
    .of(call.companyId)
    .filter((group) => group.clientIds.includes(clientId))
    .map((group) => group.id);

function clients(call: Call) {
  const groupIds = new Map<number, number[]>();
  for (const group of call.tables.clientGroups.of(call.companyId))
    for (const id of group.clientIds) groupIds.set(id, [...(groupIds.get(id) ?? []), group.id]);
  const isActive = call.query('showInactive') !== 'true';
  return visibleClients(call)
    .filter((client) => (client.isActive !== false) === isActive)
    .map((client) => ({ ...client, clientGroupIds: groupIds.get(client.id) ?? [] }));
}

function create(call: Call) {
  const client = call.tables.clients.add({ ...readClient(call), companyId: call.companyId });
  setGroups(call, client.id);
  return done({ ...client, clientGroupIds: groupIdsOf(call, client.id) });
}

function update(call: Call) {
  const client = call.client(num(call.body.id));
  call.tables.clients.update(client.id, readClient(call));
  setGroups(call, client.id);
  return done({ ...client, clientGroupIds: groupIdsOf(call, client.id) });
}

function remove(call: Call) {
  deleteRecord(call, 'clients', call.client(call.id()).id);
  return done();
}

/** Log-ins and contacts of a client, two lists kept alike. */
function ofClient(
  name: 'credentials' | 'contacts',
  path: string,
  access: Record<Verb, Access>,
  read: (call: Call) => object,
): Route[] {
  const rowOf = (call: Call, id: number) => {
    const row = call.tables[name].get(id) ?? notFound();
    call.client(row.clientId);
    return row;
  };
  return [
    get(path, access.View, (call) => {
      const rows = call.tables[name].of(call.client(call.queryId('clientId')).id);
      return rows.filter((row) => !('isAdminOnly' in row) || !row.isAdminOnly || call.user.role === 'Admin');
    }),
    post(path, access.Create, (call) => {
      const clientId = call.client(num(call.body.clientId)).id;
      return done(call.tables[name].add({ ...read(call), clientId } as never));
    }),
    put(path, access.Edit, (call) => {
      const row = rowOf(call, num(call.body.id));
      const clientId = call.client(num(call.body.clientId) || row.clientId).id;
      return done(call.tables[name].update(row.id, { ...read(call), clientId } as never));
    }),
    del(`${path}/{id}`, access.Delete, (call) => {
      deleteRecord(call, name, rowOf(call, call.id()).id);
      return done();
    }),
  ];
}

function readCredential({ body }: Call) {
  return {
    name: text(body.name),
    portalUrl: text(body.portalUrl),
    userName: text(body.userName),
    password: text(body.password),
  };
}

function readContact({ body }: Call) {
  requireFields(body, { contactPerson: 'Contact person' });
  return {
    contactPerson: text(body.contactPerson).trim(),
    phone: text(body.phone),
    email: text(body.email),
    isAdminOnly: flag(body.isAdminOnly),
    enableWhatsapp: flag(body.enableWhatsapp),
  };
}

export const clientRoutes: Route[] = [
  get('clients', signedIn, clients),
  post(
    'clients',
    either(
      may('Client', 'Create', leadersOr('AddClientForAll')),
      may('Leads', ['Create', 'Edit'], adminsOr('LeadsToAll')),
    ),
    create,
  ),
  put('clients', may('Client', 'Edit', leadersOr('AddClientForAll')), update),
  put('clients/{id}/status', may('Client', 'Delete', admins), (call) => {
    const { id } = call.client(call.id());
    return done(call.tables.clients.update(id, { isActive: flag(call.body.isActive) }));
  }),
  del('clients/{id}', may('Client', 'Delete', admins), remove),
  ...ofClient(
    'credentials',
    'clientCredentialManager',
    {
      View: may('ClientCredentials', 'View', everybody),
      Create: may('ClientCredentials', 'Create', adminsOr('AllowUsersToEditClientCredentials')),
      Edit: may('ClientCredentials', 'Edit', everybody),
      Delete: may('ClientCredentials', 'Delete', admins),
    },
    readCredential,
  ),
  ...ofClient(
    'contacts',
    'clientContact',
    {
      View: may('ClientContacts', 'View', everybody),
      Create: may('ClientContacts', 'Create', leaders),
      Edit: may('ClientContacts', 'Edit', admins),
      Delete: may('ClientContacts', 'Delete', admins),
    },
    readContact,
  ),
];
