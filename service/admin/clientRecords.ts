/*
 * Builds the list, add, change and delete routes for a client's log-ins and contacts with one
 * shared function, which is told the table, the path, the rights and how a request body becomes
 * the fields of a row. A request for a stored row first finds the row and passes its client
 * through call.client, and only then changes or deletes it. Log-ins get a further check on change,
 * because their edit route admits more people than may alter the whole row.
 */
import {
  admins,
  adminsOr,
  everybody,
  isAdmitted,
  leaders,
  may,
  type Access,
  type Verb,
} from '../access/access';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, forbidden, notFound, requireFields } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { flag, num, text } from '../http/values';
import type { Whole } from '../store/owned';
import type { CredentialRow } from './records';

/** The settings show the contacts that are meant for administrators only. */
const seesSettings = may('Settings', 'View', admins);

/** One by one or from a sheet. */
export const addsContacts = may('ClientContacts', 'Create', leaders);
export const addsCredentials = may(
  'ClientCredentials',
  'Create',
  adminsOr('AllowUsersToEditClientCredentials'),
);

/** Log-ins and contacts of a client, two lists kept alike. */
function ofClient(
  name: 'credentials' | 'contacts',
  path: string,
  access: Record<Verb, Access>,
  read: (call: Call) => object,
  check?: (call: Call, known: object, values: object) => void,
): Route[] {
  const rowOf = (call: Call, id: number) => {
    const row = call.tables[name].get(id) ?? notFound();
    // The id alone doesn't tell whose row it is, so the row's client goes through call.client
    // before the row is handed out.
    call.client(row.clientId);
    return row;
  };
  return [
    get(path, access.View, (call) => {
      const rows = call.tables[name].of(call.client(call.queryId('clientId')).id);
      const seesAll = isAdmitted(call, seesSettings);
      // Log-ins have no isAdminOnly and pass; a contact marked with it stays out of the list
      // unless the caller sees the settings.
      return rows.filter((row) => seesAll || !('isAdminOnly' in row && row.isAdminOnly));
    }),
    post(path, access.Create, (call) => {
      const clientId = call.client(num(call.body.clientId)).id;
      // The table is picked by a union of names, so the cast is needed to add either shape. The
      // compiler therefore doesn't check that read fits name; each ofClient call below must pair
      // them rightly.
      return done(call.tables[name].add({ ...read(call), clientId } as never));
    }),
    put(path, access.Edit, (call) => {
      const row = rowOf(call, num(call.body.id));
      // Without a usable client id in the body the row stays with its client. Another id goes
      // through call.client too, so both the old and the new client are checked.
      const clientId = call.client(num(call.body.clientId) || row.clientId).id;
      // clientId must be among the values before the check, so that moving a log-in to another
      // client counts as a change.
      const values = { ...read(call), clientId };
      check?.(call, row, values);
      return done(call.tables[name].update(row.id, values as never));
    }),
    del(`${path}/{id}`, access.Delete, (call) => {
      deleteRecord(call, name, rowOf(call, call.id()).id);
      return done();
    }),
  ];
}

function readCredential({ body }: Call): Whole<Omit<CredentialRow, 'id' | 'clientId'>> {
  return {
    name: text(body.name),
    portalUrl: text(body.portalUrl),
    userName: text(body.userName),
    password: text(body.password),
  };
}

/** Without a role everybody may write down a new password, but not everybody may change the rest. */
function checkCredential(call: Call, known: object, values: object) {
  if (isAdmitted(call, may('ClientCredentials', 'Edit', adminsOr('AllowUsersToEditClientCredentials'))))
    return;
  const before: Record<string, unknown> = { ...known };
  // A new password beside the stored name, portalUrl, userName and clientId passes; one altered
  // letter in portalUrl is forbidden. A field that the row lacks counts as empty text, so sending
  // it empty is no change.
  if (
    Object.entries(values).some(([field, value]) => field !== 'password' && value !== (before[field] ?? ''))
  )
    forbidden();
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

export const clientRecordRoutes: Route[] = [
  ...ofClient(
    'credentials',
    'clientCredentialManager',
    {
      View: may('ClientCredentials', 'View', everybody),
      Create: addsCredentials,
      Edit: may('ClientCredentials', 'Edit', everybody),
      Delete: may('ClientCredentials', 'Delete', admins),
    },
    readCredential,
    checkCredential,
  ),
  ...ofClient(
    'contacts',
    'clientContact',
    {
      View: may('ClientContacts', 'View', everybody),
      Create: addsContacts,
      Edit: may('ClientContacts', 'Edit', admins),
      Delete: may('ClientContacts', 'Delete', admins),
    },
    readContact,
  ),
];
