/*
 * Lists, creates and issues the documents of one Zoho product, kept as rows of the firm. Each
 * request settles on one organisation of the connected account, which also refuses when the
 * product is not connected, and then works on that organisation's rows only. A proforma starts as
 * a draft and turns into an invoice when it is issued; other documents are created as sent. Rows
 * leave through a conversion that adds the organisation's name and the address, neither of which
 * is stored.
 */
import { either, everybody, leaders, may, sees } from '../../access/access';
import { zohoDocumentTypes, zohoLineTotal, type ZohoDocument } from '@/core/rules/zohoDocument';
import { sumMoney } from '@/core/money/paise';
import { visibleClients } from '../../admin/door';
import type { Call } from '../../http/call';
import { isWithin, readDay, today } from '../../http/days';
import { done, notFound, refuse } from '../../http/reply';
import { get, post, type Route } from '../../http/router';
import { list, num, text } from '../../http/values';
import { mustName } from '../../shared/named';
import { connectedAccount } from './accounts';
import type { ZohoDocumentRow, ZohoProduct } from './records';

/** The rates that the sample organisations know. */
const TAX_RATES = [0, 5, 12, 18, 28];

/**
 * The numeric id goes out as the string invoice_id, and the company and product are held back. An
 * organisation that the account does not list gives an empty name.
 */
function shown(call: Call, { id, companyId: _, product, ...row }: ZohoDocumentRow): ZohoDocument {
  const { organizations } = connectedAccount(call, product);
  return {
    ...row,
    invoice_id: String(id),
    organization_name: organizations.find((one) => one.organizationId === row.organization_id)?.name ?? '',
    invoice_url: `https://${product}.example/app/${row.organization_id}#/invoices/${id}`,
  };
}

/** The organisation that the call names, else the connection's own. */
function organizationOf(call: Call, product: ZohoProduct, named: string) {
  const { account, organizations } = connectedAccount(call, product);
  // Empty strings count as not given, so the choice passes from the named id to the default and
  // then to the first organisation. An id that is given but unknown is refused and does not fall
  // through to the next choice.
  const wanted = named || account.organizationId || organizations[0]?.organizationId;
  return (
    organizations.find(({ organizationId }) => organizationId === wanted) ??
    refuse('This organization does not belong to the connected account.')
  );
}

const documentsOf = (call: Call, product: ZohoProduct, organizationId: string) =>
  call.tables.zohoDocuments
    .of(call.companyId)
    .filter((row) => row.product === product && row.organization_id === organizationId);

/** Documents name their customer only. */
function isVisible(call: Call) {
  // A caller without the restriction sees all rows. Otherwise the names are gathered once, and the
  // returned test runs on each row.
  if (!call.onlyClients) return () => true;
  const names = new Set(visibleClients(call).map(({ name }) => name));
  return (row: ZohoDocumentRow) => names.has(row.customer_name ?? '');
}

/**
 * Sorts by day, latest first, and by the higher id within a day. The days compare correctly as
 * text because they are written year first.
 */
function listed(call: Call, product: ZohoProduct) {
  const { organizationId } = organizationOf(call, product, call.query('organizationId') ?? '');
  const [from, to] = [readDay(call.query('fromDate')), readDay(call.query('toDate'))];
  return done(
    documentsOf(call, product, organizationId)
      .filter(({ date }) => isWithin(date, from, to))
      .filter(isVisible(call))
      .sort((a, b) => b.date.localeCompare(a.date) || b.id - a.id)
      .map((row) => shown(call, row)),
  );
}

function create(call: Call, product: ZohoProduct) {
  const { body } = call;
  const { organizationId, currency } = organizationOf(call, product, text(body.organizationId));
  const client = call.client(mustName(call, 'clients', body.clientId));
  const items = list(body.items).map((line) => ({
    item: text(line.item).trim(),
    description: text(line.description),
    hsnCode: text(line.hsnCode),
    unit: text(line.unit),
    qty: num(line.qty),
    rate: num(line.rate),
    discount: num(line.discount),
    taxPercentage: num(line.taxPercentage),
  }));
  // One line with an item name is enough; the tax check and the total below still take in all
  // lines.
  if (!items.some(({ item }) => item)) refuse('Please add at least one item.');
  // Finds the first rate that the organisation does not know, so that the refusal can name it: 17
  // is refused, 18 passes.
  const rate = items.find(({ taxPercentage }) => !TAX_RATES.includes(taxPercentage))?.taxPercentage;
  if (rate !== undefined) refuse(`There is no tax of ${rate} % in this organization.`);
  const total = sumMoney(items.map(zohoLineTotal));
  // A total of exactly 0 is allowed.
  if (total < 0) refuse('The discount is more than the amount.');

  // Numbers have to be unique within one product and organisation; the same number may stand in
  // another organisation.
  const others = documentsOf(call, product, organizationId);
  const isProforma = body.documentType === zohoDocumentTypes.proforma;
  const prefix = isProforma ? 'PRO-' : 'INV-';
  // A number sent by the caller goes before the counted one; blanks alone count as none.
  const number = text(body.invoiceNumber).trim() || nextNumber(others, prefix);
  if (others.some((row) => row.invoice_number === number)) refuse(`${number} exists already.`);
  // The client's name is copied into the row, which keeps no client id. The balance starts at the
  // full total, as nothing is paid yet.
  const row = call.tables.zohoDocuments.add({
    companyId: call.companyId,
    product,
    organization_id: organizationId,
    invoice_number: number,
    document_type: isProforma ? zohoDocumentTypes.proforma : zohoDocumentTypes.invoice,
    customer_name: client.name,
    reference_number: text(body.referenceNumber),
    date: readDay(body.invoiceDate) ?? today(),
    due_date: readDay(body.dueDate) ?? '',
    total,
    balance: total,
    currency_code: currency,
    status: isProforma ? 'draft' : 'sent',
  });
  return done(shown(call, row));
}

/**
 * Adds one to the highest number behind the prefix: INV-000009 and INV-000014 give INV-000015, and
 * gaps are not filled. Numbers with another prefix, or with something other than digits behind it,
 * such as INV-A7, count as 0.
 */
function nextNumber(rows: ZohoDocumentRow[], prefix: string): string {
  const numbers = rows.map(({ invoice_number: known }) =>
    known.startsWith(prefix) ? Number(known.slice(prefix.length)) || 0 : 0,
  );
  // The extra 0 makes an empty list start at 000001; Math.max without arguments would give
  // -Infinity. Padding never shortens, so 999999 is followed by seven digits.
  return prefix + String(Math.max(0, ...numbers) + 1).padStart(6, '0');
}

function issue(call: Call, product: ZohoProduct) {
  const row = call.own(call.tables.zohoDocuments, call.id());
  const { organizationId } = organizationOf(call, product, call.query('organizationId') ?? '');
  // The row has to fit the product, the organisation and the clients the caller may see. A
  // mismatch in any of them gets the same answer, which does not tell that the document exists.
  if (row.product !== product || row.organization_id !== organizationId || !isVisible(call)(row)) notFound();
  if (row.status !== 'draft') refuse(`${row.invoice_number} has been issued already.`);
  // Only the status and type change: PRO-000001 keeps its number as an invoice. A second call then
  // finds the status sent and is refused above.
  call.tables.zohoDocuments.update(row.id, { status: 'sent', document_type: zohoDocumentTypes.invoice });
  return done();
}

/** Also from a task's payments. */
const mayIssue = either(may('Invoice', 'Create', everybody), sees('TaskPayments', everybody));

export const documentRoutes = (path: string, product: ZohoProduct): Route[] => [
  get(path, sees('Invoice', leaders), (call) => listed(call, product)),
  post(path, mayIssue, (call) => create(call, product)),
  post(`${path}/{id}/send`, may('Invoice', ['Create', 'Edit'], leaders), (call) => issue(call, product)),
];
