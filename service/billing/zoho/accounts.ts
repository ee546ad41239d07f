/*
 * Tells from the stored account rows whether a firm is connected to a Zoho product, and with which
 * organisations. The organisations are not stored: they are computed from the firm's name and the
 * product at each call. A row alone is no connection, since both readers also ask for a
 * connectedDate; without it one refuses and the other reports an unconnected state.
 */
import type { ZohoConnection } from '@/core/types/zohoConnection';
import type { Call } from '../../http/call';
import { refuse } from '../../http/reply';
import type { ZohoProduct } from './records';

export const productNames: Record<ZohoProduct, string> = { invoice: 'Zoho Invoice', books: 'Zoho Books' };

interface Organization {
  organizationId: string;
  name: string;
  currency: string;
}

/** What the sample account of each service holds. */
export function organizationsOf(firm: string, product: ZohoProduct): Organization[] {
  // Ids count up from here: 6004500 to 6004502 for books, 6002100 and 6002101 for invoice. The USD
  // organisation at index 2 exists for books alone.
  const first = product === 'books' ? 6004500 : 6002100;
  const names = [firm, `${firm} Advisory`, ...(product === 'books' ? [`${firm} Overseas`] : [])];
  return names.map((name, i) => ({
    organizationId: String(first + i),
    name,
    currency: i === 2 ? 'USD' : 'INR',
  }));
}

export const findAccount = (call: Call, product: ZohoProduct) =>
  call.tables.zohoAccounts.of(call.companyId).find((account) => account.product === product);

/** The connected account with its organisations. */
export function connectedAccount(call: Call, product: ZohoProduct) {
  const account = findAccount(call, product);
  if (!account?.connectedDate) refuse(`${productNames[product]} is not connected.`);
  return { account, organizations: organizationsOf(call.company.name, product) };
}

export function connectionOf(call: Call, product: ZohoProduct): ZohoConnection {
  const account = findAccount(call, product);
  if (!account?.connectedDate) return { enabled: true, connected: false, organizationSelected: false };
  const organizations = organizationsOf(call.company.name, product);
  // An empty or unknown stored id finds nothing; the account then counts as connected, but without
  // a selected organisation.
  const chosen = organizations.find(({ organizationId }) => organizationId === account.organizationId);
  return {
    enabled: true,
    connected: true,
    organizationSelected: !!chosen,
    organizationId: chosen?.organizationId ?? '',
    organizationName: chosen?.name ?? '',
    organizations: organizations.map(({ organizationId, name }) => ({ organizationId, name })),
    region: 'in',
    connectedDate: account.connectedDate,
  };
}
