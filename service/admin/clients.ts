/*
 * Lists, creates, changes, switches and deletes the clients of a firm, and offers the finder by
 * which sheets name them. Create and update both read the body through one function, which refuses
 * a bad request before anything is written, then store the client and last its groups. Membership
 * is kept in the groups and not in the client, so replies gather the group ids separately. What a
 * caller limited to chosen clients gets to see is narrowed in one place, for the list and the
 * finder alike.
 */
import { admins, adminsOr, either, isAdmitted, leadersOr, may, signedIn } from '../access/access';
import type { ClientPriority } from '@/core/types/client';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, forbidden, refuse, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { flag, idOrNull, num, text } from '../http/values';
import { COUNTRIES, stateOfGstin } from '../shared/fixedLists';
import { makeFinder } from '../sheets/makeFinder';
import type { Whole } from '../store/owned';
import type { ClientRow } from './records';

/**
 * A client without the field counts as active; only an explicit false makes it inactive.
 */
const isActive = (client: ClientRow) => client.isActive !== false;

/** The clients that the caller may see. */
export function visibleClients(call: Call): ClientRow[] {
  const clients = call.tables.clients.of(call.companyId);
  return call.onlyClients ? clients.filter(({ id }) => call.maySeeClient(id)) : clients;
}

/** Finds the clients that a sheet names; new work is for those only whom the lists still offer. */
export const makeClientFinder = (call: Call, isForWork = false) =>
  makeFinder(isForWork ? visibleClients(call).filter(isActive) : visibleClients(call), {
    kind: isForWork ? 'active client' : 'client',
    name: (client) => client.name,
    code: { called: 'code', of: (client) => client.code },
  });

/** Why a code can't be given once more; the name of a hidden client isn't told. */
export const takenCode = (call: Call, code: string, { id, name }: Partial<ClientRow>) =>
  `The code ${code.trim()} belongs to ${!id || call.maySeeClient(id) ? name : 'another client'}.`;

/**
 * Builds the whole set of fields for create and update alike, so a field that the body leaves out
 * isn't kept from the known client. It writes nothing, and callers must run it before they store
 * anything.
 */
function readClient(
  call: Call,
  known?: ClientRow,
): Whole<Omit<ClientRow, 'id' | 'companyId' | 'clientGroupIds'>> {
  const { body } = call;
  requireFields(body, { name: 'Client name' });
  // Sheets find a client by its code.
  const code = text(body.code).trim().toLowerCase();
  // Codes are kept as typed, so both sides are trimmed and lowercased: for a client with the code
  // "AB-1", " ab-1 " is unchanged and isn't looked up. Blank codes are skipped too, so many
  // clients can be without one.
  if (code && code !== known?.code?.trim().toLowerCase()) {
    const isHolder = (client: ClientRow) => client.code?.trim().toLowerCase() === code;
    // This searches the whole firm and not just the visible clients, since a code must be unique
    // across all of them.
    const holder = call.tables.clients.of(call.companyId).find(isHolder);
    if (holder) refuse(takenCode(call, text(body.code), holder));
  }
  const gstin = text(body.gstin).trim().toUpperCase();
  // If the form sends the very state that the known GSTIN gives, the state of the new GSTIN takes
  // its place, where it gives one. Any other state is kept as sent.
  const stateId = idOrNull(body.stateId);
  return {
    name: text(body.name).trim(),
    code: text(body.code),
    contactPersonName: text(body.contactPersonName),
    mobile: text(body.mobile),
    email: text(body.email),
    address: text(body.address),
    countryId: idOrNull(body.countryId),
    // The state that a mistyped GSTIN told goes with it.
    stateId: stateId === stateOfGstin(known?.gstin) ? (stateOfGstin(gstin) ?? stateId) : stateId,
    storageLocationPath: text(body.storageLocationPath),
    pan: text(body.pan).trim().toUpperCase(),
    gstin,
    priority: (text(body.priority) || 'high') as ClientPriority,
    description: text(body.description),
    isActive: body.isActive !== false,
  };
}

function setGroups(call: Call, clientId: number) {
  const { body, tables } = call;
  // Without a list the groups stay as they are, whereas an empty list takes the client out of
  // every group.
  if (!Array.isArray(body.clientGroupIds)) return;
  const wanted = new Set(body.clientGroupIds.map(num));
  for (const group of tables.clientGroups.of(call.companyId)) {
    // For client 7 in a group of [3, 7, 9], others is [3, 9]: a wanted group becomes [3, 9, 7], an
    // unwanted one [3, 9]. An unwanted group that never held the client keeps its length and isn't
    // written.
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

/** Each invoice asks for the state, which many enter with the GSTIN alone. */
function shown(client: ClientRow, clientGroupIds: number[]) {
  // The state is worked out for the reply only and isn't stored. A client with a state of its own
  // keeps its state and country as they are.
  const stateId = client.stateId ? undefined : stateOfGstin(client.gstin);
  return { ...client, clientGroupIds, ...(stateId && { countryId: COUNTRIES[0]!.id, stateId }) };
}

function clients(call: Call) {
  // Goes through the groups once and collects the group ids per client, so that the list needn't
  // search all groups for each client.
  const groupIds = new Map<number, number[]>();
  for (const group of call.tables.clientGroups.of(call.companyId))
    for (const id of group.clientIds) groupIds.set(id, [...(groupIds.get(id) ?? []), group.id]);
  // showInactive=true gives the inactive clients alone, not both kinds together.
  const wantsActive = call.query('showInactive') !== 'true';
  return visibleClients(call)
    .filter((client) => isActive(client) === wantsActive)
    .map((client) => shown(client, groupIds.get(client.id) ?? []));
}

/** Whoever sees chosen clients only sees the new one too. */
export function addClient(call: Call, values: Omit<ClientRow, 'id' | 'companyId'>): ClientRow {
  const { companyId, onlyClients, tables, user } = call;
  const client = tables.clients.add({ ...values, companyId });
  const userClients = user.userClients ?? [];
  if (onlyClients)
    tables.users.update(user.id, {
      userClients: [...userClients, { id: userClients.length + 1, userId: user.id, clientId: client.id }],
    });
  return client;
}

/** Two people can convert one lead at the same moment. The lead's editor knows the refusal by its words. */
function refuseTwin(call: Call, client: ReturnType<typeof readClient>) {
  // Branches bear the same name and are told apart by the rest.
  const fields = ['name', 'code', 'mobile', 'email', 'gstin', 'stateId'] as const;
  // All six fields must be equal to the letter. A shared code that isn't blank has been refused in
  // readClient already, so this catches clients entered without one.
  const isTwin = (one: ClientRow) => fields.every((field) => one[field] === client[field]);
  // With neither mobile nor e-mail the name says too little, and such clients may repeat.
  if ((client.mobile || client.email) && call.tables.clients.of(call.companyId).some(isTwin))
    refuse('A client already exists with this name, mobile number and e-mail address.');
}

function create(call: Call) {
  const values = readClient(call);
  // This has to come before addClient, or the new client would be found as its own twin.
  refuseTwin(call, values);
  const client = addClient(call, values);
  setGroups(call, client.id);
  return done(shown(client, groupIdsOf(call, client.id)));
}

function update(call: Call) {
  const client = call.client(num(call.body.id));
  const values = readClient(call, client);
  // Switching a client on or off takes the stricter right here too, as on the status route. A body
  // without isActive reads as active, so for an inactive client leaving it out is a switch as
  // well.
  if (values.isActive !== isActive(client) && !isAdmitted(call, switchClient)) forbidden();
  call.tables.clients.update(client.id, values);
  setGroups(call, client.id);
  return done(shown(client, groupIdsOf(call, client.id)));
}

function remove(call: Call) {
  deleteRecord(call, 'clients', call.client(call.id()).id);
  return done();
}

/** One by one or from a sheet. */
export const addsClients = may('Client', 'Create', leadersOr('AddClientForAll'));
/**
 * Used by update above as well, which is fine since that runs only on a request, after the module
 * has loaded.
 */
const switchClient = may('Client', 'Delete', admins);

/**
 * Everybody signed in may ask for the list, as it narrows itself to the visible clients. Creating
 * is also open to those who may create or edit leads, because converting a lead makes a client.
 */
export const clientRoutes: Route[] = [
  get('clients', signedIn, clients),
  post('clients', either(addsClients, may('Leads', ['Create', 'Edit'], adminsOr('LeadsToAll'))), create),
  put('clients', may('Client', 'Edit', leadersOr('AddClientForAll')), update),
  put('clients/{id}/status', switchClient, (call) => {
    const { id } = call.client(call.id());
    return done(call.tables.clients.update(id, { isActive: flag(call.body.isActive) }));
  }),
  del('clients/{id}', may('Client', 'Delete', admins), remove),
];
