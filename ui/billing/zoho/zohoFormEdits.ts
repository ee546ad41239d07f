import type { Client } from '@/core/types/client';
import type { CountryState } from '@/core/types/country';
import type { ZohoOrganization } from '@/core/types/zohoConnection';
import {
  createEmptyZohoItem,
  type ZohoDocumentLine,
  type ZohoDocumentRequest,
} from '@/core/rules/zohoDocument';

const isNamed = (line: ZohoDocumentLine | undefined) => Boolean(line?.item.trim());

/** The table ends with an empty line to write on. */
const withEmptyLine = (lines: ZohoDocumentLine[]) =>
  !lines.length || isNamed(lines.at(-1)) ? [...lines, createEmptyZohoItem()] : lines;

export function changeZohoLine(
  lines: ZohoDocumentLine[],
  at: number,
  change: Partial<ZohoDocumentLine>,
): ZohoDocumentLine[] {
  const changed = lines.map((line, i) => (i === at ? { ...line, ...change } : line));
  return at === lines.length - 1 ? withEmptyLine(changed) : changed;
}

/** The empty line at the end stays. */
export const canRemoveZohoLine = (lines: ZohoDocumentLine[], at: number): boolean =>
  at < lines.length - 1 || isNamed(lines[at]);

export const removeZohoLine = (lines: ZohoDocumentLine[], at: number): ZohoDocumentLine[] =>
  canRemoveZohoLine(lines, at) ? withEmptyLine(lines.filter((_, i) => i !== at)) : lines;

/** The client's state becomes the place of supply, when it is known. */
export function chooseZohoClient(
  invoice: ZohoDocumentRequest,
  clientId: number,
  clients: readonly Client[],
  states: readonly CountryState[],
): ZohoDocumentRequest {
  const stateId = clients.find(({ id }) => id === clientId)?.stateId;
  const code = stateId ? states.find(({ id }) => id === stateId)?.code : undefined;
  return { ...invoice, clientId, placeOfSupply: code || invoice.placeOfSupply };
}

/** The key of the text that names the first thing missing. */
export function missingInZohoDocument(
  { organizationId, clientId, invoiceDate, items }: ZohoDocumentRequest,
  organizations: readonly ZohoOrganization[],
) {
  if (organizations.length > 1 && !organizationId) return 'selectOrganizationErrorToast';
  if (!clientId) return 'selectClientErrorToast';
  if (!invoiceDate) return 'dateErrorToast';
  return items.some((line) => isNamed(line) && line.rate > 0 && line.qty > 0) ? undefined : 'itemsErrorToast';
}

/** Where the first item misses its name, its rate or its quantity. */
export function missingInZohoItems(items: readonly ZohoDocumentLine[]) {
  const line = Math.max(0, items.findIndex(isNamed));
  const { rate = 0 } = items[line] ?? {};
  return { line, field: !isNamed(items[line]) ? 'item' : rate > 0 ? 'qty' : 'rate' } as const;
}

/** The form as it is posted: lines without a name stay behind. */
export const toZohoRequest = (invoice: ZohoDocumentRequest): ZohoDocumentRequest => ({
  ...invoice,
  dueDate: invoice.dueDate || null,
  items: invoice.items.filter(isNamed),
});
