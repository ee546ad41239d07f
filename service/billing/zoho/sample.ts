/*
 * Fills the firm with id 2 with connected Zoho accounts and their documents, and leaves other
 * firms without any. Each product gets one account, with its first organisation as the default,
 * and each organisation gets 14 documents: 28 for invoice and 42 for books. Status, type and
 * missing fields follow from the index of the document, while the total is drawn from the sample's
 * random source.
 */
import { zohoDocumentTypes } from '@/core/rules/zohoDocument';
import { DAY_MS } from '@/core/format/calendarUnits';
import { dayOf } from '../../http/days';
import type { SampleWorld } from '../../shared/sample/SampleWorld';
import { organizationsOf } from './accounts';
import type { ZohoProduct } from './records';

/** "unpaid" is a status that the screens don't know. */
const STATUSES = ['paid', 'sent', 'viewed', 'overdue', 'partially_paid', 'draft', 'void', 'unpaid'];
const DOCUMENTS = 14;

const day = (ago: number) => dayOf(new Date(Date.now() - ago * DAY_MS));

function balanceOf(status: string, total: number) {
  // A part payment takes 500 off. The totals below start at 10 * 118 = 1180, so at least 680 stays
  // open.
  if (status === 'paid' || status === 'void') return 0;
  return status === 'partially_paid' ? total - 500 : total;
}

/** The first firm has connected both services, the second none: there the whole way can be walked. */
export function addZohoSample({ tables, companyId, clients, random }: SampleWorld) {
  if (companyId !== 2) return;
  const firm = tables.companies.get(companyId)?.name ?? '';
  (['invoice', 'books'] as ZohoProduct[]).forEach((product) => {
    const organizations = organizationsOf(firm, product);
    tables.zohoAccounts.add({
      companyId,
      product,
      connectedDate: new Date(Date.now() - 90 * DAY_MS).toISOString(),
      organizationId: organizations[0]!.organizationId,
    });
    organizations.forEach(({ organizationId, currency }) => {
      for (let i = 0; i < DOCUMENTS; i += 1) {
        const status = STATUSES[i % STATUSES.length]!;
        const total = random.int(10, 900) * 118;
        // Higher numbers are more recent: the first document lies 14 * 12 = 168 days back, the
        // last one 12.
        const ago = (DOCUMENTS - i) * 12;
        // A due date lies 30 days after the document's own, so day(12 - 30) falls 18 days ahead of
        // today. Every fourth document has none, and every fifth has its status in capitals.
        tables.zohoDocuments.add({
          companyId,
          product,
          organization_id: organizationId,
          invoice_number: `${status === 'draft' ? 'PRO' : 'INV'}-${String(i + 1).padStart(6, '0')}`,
          document_type: status === 'draft' ? zohoDocumentTypes.proforma : zohoDocumentTypes.invoice,
          customer_name: clients[i % clients.length]?.name ?? '',
          reference_number: i % 3 ? '' : `ENG/${i + 20}`,
          date: day(ago),
          due_date: i % 4 ? day(ago - 30) : '',
          total,
          balance: balanceOf(status, total),
          currency_code: currency,
          status: i % 5 ? status : status.toUpperCase(),
        });
      }
    });
  });
}
