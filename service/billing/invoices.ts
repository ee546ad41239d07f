/*
 * Lists, shows, creates, changes and deletes the invoices of a firm. Creating and changing both
 * pass through readInvoice, which refuses a bad body before anything is stored. Afterwards the
 * lines get their ids and the count of the billing companies is brought up to date; a change or a
 * deletion also reaches the tasks that were charged with the invoice. The code relies on tables
 * changing their rows in place, since it answers with the row object it held before the update.
 */
import { sees, everybody, leaders, may, either } from '../access/access';
import type { Invoice, InvoiceItem } from '@/core/types/invoice';
import { subtractMoney, sumMoney } from '@/core/money/paise';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { isWithin, readDay, storedDay } from '../http/days';
import { done, refuse } from '../http/reply';
import { del, get, post, put, type Route } from '../http/router';
import { list, num, text } from '../http/values';
import { mustName, named } from '../shared/named';
import type { Whole } from '../store/owned';
import type { InvoiceRow } from './records';
import { money } from './addFee';
import { followFees } from './billingStatus';
import { countOn, isNumberTaken } from './numbering';

/**
 * Keeps the id of the company out of the answers.
 */
const bare = ({ companyId: _, ...invoice }: InvoiceRow): Invoice => invoice;

/**
 * Ids that the body sends with its lines are dropped here; they are given anew when the invoice is
 * stored.
 */
function readItems(body: Record<string, unknown>): Omit<InvoiceItem, 'id' | 'invoiceId'>[] {
  return list(body.invoiceItems).map((line) => ({
    item: text(line.item),
    hsnCode: text(line.hsnCode),
    qty: num(line.qty),
    unit: text(line.unit),
    amount: num(line.amount),
    discount: num(line.discount),
    taxPercentage: num(line.taxPercentage),
    tax: num(line.tax),
    totalAmount: num(line.totalAmount),
  }));
}

/**
 * Without a known invoice the body is a new one. With it, the row must still hold its old values,
 * because the check of the number compares the two.
 */
function readInvoice(call: Call, known?: InvoiceRow): Whole<Omit<InvoiceRow, 'id'>> {
  const { body, companyId, tables } = call;
  const invoiceNumber = text(body.invoiceNumber).trim();
  const invoiceDate = storedDay(body.invoiceDate);
  if (!invoiceNumber) refuse('Invoice number is required.');
  if (!invoiceDate) refuse('Invoice date is required.');
  const clientId = mustName(call, 'clients', body.clientId, known?.clientId);
  // An invoice stays with the billing company that issued it: on a change, what the body says
  // about it is ignored.
  const invoiceSettingsId = known
    ? known.invoiceSettingsId
    : named(call, 'billingEntities', body.invoiceSettingsId);
  if (isNumberTaken(call, { invoiceNumber, invoiceDate, invoiceSettingsId }, known))
    refuse(`There is already an invoice ${invoiceNumber}.`);

  const items = readItems(body);
  const totalAmount = num(body.totalAmount);
  // Compared as money, not as plain fractions: lines of 0.1 and 0.2 add up to 0.30000000000000004
  // in JavaScript, which would refuse a correct total of 0.3. No lines and a total of 0 pass.
  if (subtractMoney(sumMoney(items.map((line) => line.totalAmount)), totalAmount) !== 0)
    refuse("The invoice's total is not the sum of its lines.");
  // Only the total is checked against the lines; amount, discount and tax are stored as they were
  // sent.
  return {
    companyId,
    invoiceNumber,
    invoiceDate,
    clientId,
    clientName: text(body.clientName) || tables.clients.get(clientId)?.name,
    address: text(body.address),
    stateId: num(body.stateId),
    invoiceSettingsId,
    bankAccountId: named(call, 'bankAccounts', body.bankAccountId, known?.bankAccountId),
    amount: num(body.amount),
    discount: num(body.discount),
    tax: num(body.tax),
    totalAmount,
    receivedAmount: num(body.receivedAmount),
    paidAmount: num(body.paidAmount),
    status: num(body.status) || 1,
    invoiceItems: items as InvoiceItem[],
  };
}

/** Lines have ids that count through the invoice. */
const numbered = (id: number, items: InvoiceItem[]) =>
  items.map((line, i) => ({ ...line, id: id * 1000 + i + 1, invoiceId: id }));

function create(call: Call) {
  const { invoices } = call.tables;
  const row = invoices.add(readInvoice(call));
  invoices.update(row.id, { invoiceItems: numbered(row.id, row.invoiceItems) });
  // The number is handed over so that an offered one is used up even when the invoice is dated
  // into another year. It has to follow the add, as the count looks at the stored invoices.
  countOn(call, row.invoiceSettingsId, row.invoiceNumber);
  return done(bare(row));
}

/** The task for which the invoice was raised owes what it says now, wherever it was changed. */
function updateFees(call: Call, invoice: InvoiceRow) {
  const change = {
    clientId: invoice.clientId,
    feesAmount: money(invoice.totalAmount),
    description: `Invoice #${invoice.invoiceNumber}`,
    paymentDate: invoice.invoiceDate,
  };
  // Each fee is updated before its task is followed up, so that the task is judged by the new
  // amount.
  for (const fee of call.tables.fees.naming('invoiceId', invoice.id)) {
    call.tables.fees.update(fee.id, change);
    followFees(call, fee.taskId);
  }
}

function update(call: Call) {
  const known = call.own(call.tables.invoices, call.id());
  const values = readInvoice(call, known);
  call.tables.invoices.update(known.id, {
    ...values,
    invoiceItems: numbered(known.id, values.invoiceItems),
  });
  // The row holds the new values by now; called before the update, this would write the old total
  // into the fees.
  updateFees(call, known);
  // No number is handed over here: the count moves on only if the offered number is found to be
  // taken after the change.
  countOn(call, known.invoiceSettingsId);
  return done(bare(known));
}

function remove(call: Call) {
  const { invoices, fees } = call.tables;
  const { id } = call.own(invoices, call.id());
  // Collected before the deletion, so that the tasks are known whatever becomes of the fees. They
  // are followed up only once the invoice is gone.
  const charged = fees.naming('invoiceId', id);
  deleteRecord(call, 'invoices', id);
  charged.forEach(({ taskId }) => followFees(call, taskId));
  return done();
}

export const invoiceRoutes: Route[] = [
  get('invoice', sees('Invoice', leaders), (call) => {
    const [from, to] = [readDay(call.query('fromDate')), readDay(call.query('toDate'))];
    // Only deleted billing companies are in here, so invoices of present ones carry no
    // billingName. One that had no name of its own appears under that of the firm.
    const deleted = new Map(
      call.tables.billingEntities
        .deletedOf(call.companyId)
        .map(({ id, billingName }) => [id, billingName || call.company.name]),
    );
    // The newest day comes first, and within a day the higher id. The lines are left out of the
    // list; whoever needs them asks for the single invoice.
    return call.tables.invoices
      .of(call.companyId)
      .filter((row) => isWithin(row.invoiceDate, from, to) && call.maySeeClient(row.clientId))
      .sort((a, b) => b.invoiceDate.localeCompare(a.invoiceDate) || b.id - a.id)
      .map(({ invoiceItems: _, ...row }) => ({
        ...bare(row as InvoiceRow),
        billingName: deleted.get(row.invoiceSettingsId ?? 0),
      }));
  }),
  get('invoice/{id}', sees(['Invoice', 'TaskPayments'], everybody), (call) =>
    bare(call.own(call.tables.invoices, call.id())),
  ),
  post('invoice', either(may('Invoice', 'Create', everybody), sees('TaskPayments', everybody)), create),
  put(
    'invoice/{id}',
    either(may('Invoice', 'Edit', everybody), may('TaskPayments', ['Create', 'Edit'], everybody)),
    update,
  ),
  del('invoice/{id}', may('Invoice', 'Delete', leaders), remove),
];
