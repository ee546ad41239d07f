import { succeeded, type ErrorMessage } from '@/core/http/apiEnvelope';
import type { ZohoDocument } from '@/core/rules/zohoDocument';
import type { ZohoCalls } from './zohoService';

interface ZohoDocumentsRead {
  documents: ZohoDocument[];
  /** Set when an organisation's documents are missing: its reasons, if it gave any. */
  refusal?: { errorMessage?: ErrorMessage | null };
  allRefused: boolean;
}

/** The documents of several organisations, joined in their order; those that answer show without the others. */
export async function readZohoDocuments(
  calls: Pick<ZohoCalls, 'getInvoices'>,
  from: string,
  to: string,
  organizationIds: readonly string[],
): Promise<ZohoDocumentsRead> {
  const asked = organizationIds.length ? organizationIds : [undefined];
  const replies = await Promise.all(asked.map(async (id) => (await calls.getInvoices(from, to, id))?.data));
  const refused = replies.filter((reply) => !succeeded(reply));
  return {
    documents: replies.flatMap((reply) => (succeeded(reply) ? (reply?.model ?? []) : [])),
    refusal: refused.length ? { errorMessage: refused[0]?.errorMessage } : undefined,
    allRefused: refused.length === replies.length,
  };
}
