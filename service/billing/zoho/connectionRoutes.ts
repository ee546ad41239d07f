/*
 * Serves the connection of one Zoho product: reading it, starting the sign-in, listing and
 * choosing organisations, and disconnecting. Starting only stores a random state on the account
 * row and answers with the address of the consent page; the connection comes about when the answer
 * given there sets connectedDate. Until then listing, choosing and disconnecting refuse.
 */
import { admins, everybody, may, sees } from '../../access/access';
import { randomBytes } from 'node:crypto';
import type { Call } from '../../http/call';
import { done, refuse } from '../../http/reply';
import { del, get, post, type Route } from '../../http/router';
import { text } from '../../http/values';
import { connectedAccount, connectionOf, findAccount } from './accounts';
import type { ZohoProduct } from './records';

function authorize(call: Call, product: ZohoProduct) {
  const { zohoAccounts } = call.tables;
  // The consent page finds the account by this value alone. As base64url, the 24 bytes become 32
  // characters that need no escaping in the address.
  const state = randomBytes(24).toString('base64url');
  const known =
    findAccount(call, product) ??
    zohoAccounts.add({ companyId: call.companyId, product, connectedDate: null, organizationId: '' });
  // A row that exists is used again, so a second start replaces the state and the address handed
  // out before leads nowhere.
  zohoAccounts.update(known.id, { consent: { state, page: call.page } });
  return done(undefined, { url: `${call.ownOrigin}/api/zoho-consent?state=${state}` });
}

function chooseOrganization(call: Call, product: ZohoProduct) {
  const { account, organizations } = connectedAccount(call, product);
  const organizationId = text(call.body.organizationId);
  if (!organizations.some((one) => one.organizationId === organizationId))
    refuse('This organization does not belong to the connected account.');
  call.tables.zohoAccounts.update(account.id, { organizationId });
  return done();
}

function disconnect(call: Call, product: ZohoProduct) {
  const { account } = connectedAccount(call, product);
  // The row itself stays, and the next authorize finds it again.
  call.tables.zohoAccounts.update(account.id, { connectedDate: null, organizationId: '' });
  return done();
}

const mayConnect = may('InvoiceSettings', 'Edit', admins);

export const connectionRoutes = (path: string, product: ZohoProduct): Route[] => [
  get(path, sees(['InvoiceSettings', 'Invoice', 'TaskPayments'], everybody), (call) =>
    connectionOf(call, product),
  ),
  get(`${path}/authorize`, mayConnect, (call) => authorize(call, product)),
  get(`${path}/organizations`, sees('InvoiceSettings', admins), (call) => {
    // Called for its refusal only; connectionOf would answer an unconnected product without
    // organisations instead of refusing.
    connectedAccount(call, product);
    return done(undefined, { organizations: connectionOf(call, product).organizations });
  }),
  post(`${path}/organization`, mayConnect, (call) => chooseOrganization(call, product)),
  del(path, mayConnect, (call) => disconnect(call, product)),
];
