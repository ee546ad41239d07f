/*
 * Takes in sheets of log-ins, contacts and clients, and offers a template for each, made from the
 * same object that the upload is read with. Each row is judged to be an error, already known, or
 * new with a `keep` that writes it. Log-ins and contacts share `forClients`, which finds the
 * client first and can run dry. New clients go through `importWhole` instead, and their judging
 * keeps a growing list, so a row is also compared with those above it.
 */
import { anyone } from '../access/access';
import type { ClientPriority } from '@/core/types/client';
import type { Call } from '../http/call';
import { get, post, type Route } from '../http/router';
import { PORTALS } from '../shared/fixedLists';
import { makeTemplate } from '../sheets/makeTemplate';
import { addsContacts, addsCredentials } from './clientRecords';
import { addClient, addsClients, makeClientFinder, takenCode } from './clients';
import type { ClientRow } from './records';
import { importRows, importWhole, readUpload, type Outcome } from '../sheets/readUpload';

type Cells = Record<string, string>;

/**
 * A blank `b` is equal to nothing, so two clients without a code don't count as having the same
 * one. Only `a` is trimmed.
 */
const isSame = (a: string | null | undefined, b: string | undefined) =>
  !!b && a?.trim().toLowerCase() === b.toLowerCase();
const isPriority = (text: string): text is ClientPriority => /^(high|medium|low)$/.test(text);
/**
 * Blank answers pass and later count as no. The first unclear one is named: of "" and "maybe" the
 * error quotes "maybe".
 */
const yesNoFault = (...answers: (string | undefined)[]) => {
  const unclear = answers.find((answer) => answer && !/^(yes|no|y|n|true|false|1|0)$/i.test(answer));
  return unclear && { error: `"${unclear}" is neither Yes nor No.` };
};
/**
 * Whatever isn't a yes becomes a no, so `yesNoFault` has to run first to stop a mistyped answer.
 */
const isYes = (value: string | undefined) => /^(yes|true|1|y)$/i.test(value ?? '');

/**
 * A heading is also the name of a cell: "User Name *" is read as `user name`. Renaming one means
 * changing the function that judges the row.
 */
const CREDENTIALS = {
  'Client *': 'C0001',
  'Portal *': 'GST',
  'Portal Address': '',
  'User Name *': 'murugan33',
  'Password *': 'write it here',
};
const CONTACTS = {
  'Client *': 'C0001',
  'Contact Person *': 'Kamala Venkatesh',
  Phone: '+919000010000',
  Email: 'kamala@client.example',
  'Admin Only': 'No',
  WhatsApp: 'Yes',
};
const CLIENTS = {
  'Name *': 'Annai Silks',
  Code: 'C9001',
  'Contact Person': 'Uma Ganesan',
  Mobile: '+919000090001',
  Email: 'accounts@annai.example',
  Address: '12, Gandhi Road, Chennai',
  PAN: '',
  GSTIN: '',
  Priority: 'High',
};

const MOST_ROWS = 2000;
const MOST_CLIENTS = 500;

/** The two sheets that add something to clients: checked first when a dry run is asked for. */
function forClients(
  template: Record<string, string>,
  judge: (call: Call, client: ClientRow, cells: Cells) => Outcome,
) {
  // The client finder is made anew for each upload, so it belongs to the caller of that request.
  return (call: Call) => {
    const dryRun = call.query('dryRun') === 'true';
    const findClient = makeClientFinder(call);
    const summary = importRows(readUpload(call, MOST_ROWS, template), dryRun, (cells) => {
      const client = findClient(cells.client);
      return client ? judge(call, client, cells) : { error: 'The client is missing.' };
    });
    return { success: true, dryRun, ...summary };
  };
}

const addCredential = forClients(CREDENTIALS, (call, client, cells) => {
  const { credentials } = call.tables;
  const [name, userName, password] = [cells.portal, cells['user name'], cells.password];
  if (!name || !userName || !password) return { error: 'Portal, user name and password are needed.' };
  // Portal and user name together make a log-in: a second user name at the same portal is new,
  // while a known pair is left alone even if its password differs.
  if (credentials.of(client.id).some((c) => isSame(c.name, name) && isSame(c.userName, userName)))
    return 'known';
  // The sheet's own address goes first, then that of the listed portal with this name in any
  // letter case, then none.
  const portalUrl = cells['portal address'] || PORTALS.find((portal) => isSame(portal.name, name))?.url || '';
  // The check above sees only stored log-ins. The key, such as "7 gst murugan33", is the same for
  // two rows of one sheet that differ just in upper and lower case.
  return {
    key: `${client.id} ${name} ${userName}`.toLowerCase(),
    keep: () => credentials.add({ clientId: client.id, name, userName, password, portalUrl }),
  };
});

const addContact = forClients(CONTACTS, (call, client, cells) => {
  const { contacts } = call.tables;
  const contactPerson = cells['contact person'];
  if (!contactPerson) return { error: 'The contact person is missing.' };
  // A contact is known by name within its client. It is passed over before its answers are looked
  // at, and its phone and email stay as stored.
  if (contacts.of(client.id).some((c) => isSame(c.contactPerson, contactPerson))) return 'known';
  const fault = yesNoFault(cells['admin only'], cells.whatsapp);
  if (fault) return fault;
  const [isAdminOnly, enableWhatsapp] = [isYes(cells['admin only']), isYes(cells.whatsapp)];
  return {
    key: `${client.id} ${contactPerson}`.toLowerCase(),
    keep: () =>
      contacts.add({
        clientId: client.id,
        contactPerson,
        phone: cells.phone,
        email: cells.email,
        isAdminOnly,
        enableWhatsapp,
      }),
  };
});

/** Two clients may bear one name, as long as their codes keep them apart. */
function addClients(call: Call) {
  const { clients } = call.tables;
  // These are copies, so a code filled in while judging changes no stored client.
  const known: Partial<ClientRow>[] = clients
    .of(call.companyId)
    .map(({ id, name, code }) => ({ id, name, code }));
  const judge = (cells: Cells): Outcome => {
    const { name, code, mobile, email, address } = cells;
    if (!name) return { error: 'The name is missing.' };
    // A blank priority becomes high; "Medium" is lowered to "medium" before it is checked.
    const priority = (cells.priority || 'high').toLowerCase();
    if (!isPriority(priority))
      return { error: `"${cells.priority}" is no priority. Write High, Medium or Low.` };
    // The code is looked up before the name: one that belongs to a client of another name is an
    // error, not a second client.
    const holder = known.find((client) => isSame(client.code, code));
    if (holder && !isSame(holder.name, name)) return { error: takenCode(call, code ?? '', holder) };
    // The name decides only where a code is lacking on one side. If "Annai Silks" is known as
    // C9001, a row with C9002 is a new client, and a row without a code is the known one.
    const same = holder ?? known.find((client) => isSame(client.name, name) && !(code && client.code));
    // If the match is a row above, this is the very object that its `keep` spreads when it runs,
    // so that client can still get the code.
    if (same) {
      // The row above may have left it out.
      same.code ||= code;
      return 'known';
    }
    // The rows below may name it again.
    const client = { name, code };
    known.push(client);
    return {
      keep: () =>
        addClient(call, {
          ...client,
          mobile,
          email,
          address,
          contactPersonName: cells['contact person'],
          pan: cells.pan?.toUpperCase(),
          gstin: cells.gstin?.toUpperCase(),
          priority,
          isActive: true,
        }),
    };
  };
  return importWhole(readUpload(call, MOST_CLIENTS, CLIENTS), judge);
}

export const clientImportRoutes: Route[] = [
  get('clientCredentialManager/bulk/template', addsCredentials, () =>
    makeTemplate('ClientCredentialsTemplate.xlsx', CREDENTIALS, MOST_ROWS),
  ),
  post('clientCredentialManager/bulk', addsCredentials, addCredential),
  get('clientContact/bulk/template', addsContacts, () =>
    makeTemplate('ClientContactsTemplate.xlsx', CONTACTS, MOST_ROWS),
  ),
  post('clientContact/bulk', addsContacts, addContact),
  // A plain link outside the application, so there is no token with it.
  get('templates/clients-import.xlsx', anyone, () =>
    makeTemplate('ClientsTemplate.xlsx', CLIENTS, MOST_CLIENTS),
  ),
  post('fileupload/clients', addsClients, addClients),
];
