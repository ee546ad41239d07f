import type { ClientPriority } from '@/core/types/client';
import type { Call } from '../http/call';
import { get, open, post, type Route } from '../http/router';
import { PORTALS } from '../sample/fixedLists';
import { makeTemplate } from '../sheets/makeTemplate';
import type { ClientRow } from './records';
import { visibleClients } from './clients';
import { importRows, importWhole, readUpload, type Outcome } from '../sheets/readUpload';

type Cells = Record<string, string>;

const isSame = (a: string | null | undefined, b: string | undefined) =>
  !!b && a?.trim().toLowerCase() === b.toLowerCase();
const isYes = (value: string | undefined) => /^(yes|true|1|y)$/i.test(value ?? '');

/** Finds clients by name or code; looked up once for all rows. */
export function makeClientFinder(call: Call): (name: string | undefined) => ClientRow | undefined {
  const clients = new Map<string, ClientRow>();
  for (const client of visibleClients(call))
    for (const name of [client.name, client.code])
      if (name && !clients.has(name.trim().toLowerCase())) clients.set(name.trim().toLowerCase(), client);
  return (name) => clients.get((name ?? '').toLowerCase());
}

/** The two sheets that add something to clients: checked first when a dry run is asked for. */
function forClients(judge: (call: Call, client: ClientRow, cells: Cells) => Outcome) {
  return (call: Call) => {
    const dryRun = call.query('dryRun') === 'true';
    const findClient = makeClientFinder(call);
    const summary = importRows(readUpload(call, 2000), dryRun, (cells) => {
      const client = findClient(cells.client);
      return client ? judge(call, client, cells) : { error: `There is no client "${cells.client ?? ''}".` };
    });
    return { success: true, dryRun, ...summary };
  };
}

const addCredential = forClients((call, client, cells) => {
  const { credentials } = call.tables;
  const [name, userName, password] = [cells.portal, cells['user name'], cells.password];
  if (!name || !userName || !password) return { error: 'Portal, user name and password are needed.' };
  if (credentials.of(client.id).some((c) => isSame(c.name, name) && isSame(c.userName, userName)))
    return 'known';
  const portalUrl = cells['portal address'] || PORTALS.find((portal) => isSame(portal.name, name))?.url || '';
  return () => credentials.add({ clientId: client.id, name, userName, password, portalUrl });
});

const addContact = forClients((call, client, cells) => {
  const { contacts } = call.tables;
  const contactPerson = cells['contact person'];
  if (!contactPerson) return { error: 'The contact person is missing.' };
  if (contacts.of(client.id).some((c) => isSame(c.contactPerson, contactPerson))) return 'known';
  const [isAdminOnly, enableWhatsapp] = [isYes(cells['admin only']), isYes(cells.whatsapp)];
  return () =>
    contacts.add({
      clientId: client.id,
      contactPerson,
      phone: cells.phone,
      email: cells.email,
      isAdminOnly,
      enableWhatsapp,
    });
});

function addClients(call: Call) {
  const findClient = makeClientFinder(call);
  const rows = readUpload(call, 500);
  const judge = (cells: Cells): Outcome => {
    const { name, code, mobile, email, address } = cells;
    if (!name) return { error: 'The name is missing.' };
    if (findClient(name)) return 'known';
    return () =>
      call.tables.clients.add({
        companyId: call.companyId,
        name,
        code,
        mobile,
        email,
        address,
        contactPersonName: cells['contact person'],
        pan: cells.pan,
        gstin: cells.gstin,
        priority: (/^(high|medium|low)$/i.test(cells.priority ?? '')
          ? cells.priority!.toLowerCase()
          : 'high') as ClientPriority,
        isActive: true,
      });
  };
  return importWhole(rows, judge);
}

const CREDENTIALS = {
  'Client *': 'Sri Murugan Traders',
  'Portal *': 'GST',
  'Portal Address': '',
  'User Name *': 'murugan33',
  'Password *': 'write it here',
};
const CONTACTS = {
  'Client *': 'Sri Murugan Traders',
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

export const clientImportRoutes: Route[] = [
  get('clientCredentialManager/bulk/template', () =>
    makeTemplate('ClientCredentialsTemplate.xlsx', CREDENTIALS),
  ),
  post('clientCredentialManager/bulk', addCredential),
  get('clientContact/bulk/template', () => makeTemplate('ClientContactsTemplate.xlsx', CONTACTS)),
  post('clientContact/bulk', addContact),
  // A plain link outside the application, so there is no token with it.
  open(get('templates/clients-import.xlsx', () => makeTemplate('ClientsTemplate.xlsx', CLIENTS))),
  post('fileupload/clients', addClients),
];
