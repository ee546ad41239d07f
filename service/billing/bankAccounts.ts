/*
 * Adds, edits and deletes the bank accounts of billing companies and chooses their default. An
 * account is reached through its billing company, and it is there that ownership is checked.
 * Before a default changes or an account goes, settleAccounts writes the present default into the
 * invoices that have relied on it, so that they keep printing the same account.
 */
import { may, admins } from '../access/access';
import { defaultAccount } from '@/core/rules/billingCompany';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { done, notFound, refuse } from '../http/reply';
import { del, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';

const TEXTS = [
  'label',
  'bankName',
  'bankAccountNumber',
  'bankIFSCCode',
  'bankswiftCode',
  'bankAccountHolder',
  'upiId',
] as const;

function accountOf(call: Call) {
  const account = call.tables.bankAccounts.get(call.id()) ?? notFound();
  call.own(call.tables.billingEntities, account.invoiceSettingsId);
  return account;
}

function readAccount({ body }: Call) {
  const values = Object.fromEntries(TEXTS.map((field) => [field, text(body[field]).trim()])) as Record<
    (typeof TEXTS)[number],
    string
  >;
  // The values are trimmed by now, so a name of nothing but blanks counts as missing.
  if (!values.bankName && !values.upiId) refuse('Please enter the bank name or a UPI ID.');
  return values;
}

function add(call: Call) {
  const { bankAccounts, billingEntities } = call.tables;
  const owner = call.own(billingEntities, num(call.body.invoiceSettingsId));
  // The first account becomes the default. It is counted before the new row is added, which would
  // otherwise count itself.
  const isDefault = !bankAccounts.countOf(owner.id);
  return done(bankAccounts.add({ ...readAccount(call), invoiceSettingsId: owner.id, isDefault }));
}

/** Invoices that name no account print the default one: before that changes, they are given its name. */
export function settleAccounts({ tables, companyId }: Call, entityId: number) {
  const printed = defaultAccount(tables.bankAccounts.of(entityId));
  if (!printed) return;
  const isDefault = tables.billingEntities.get(entityId)?.isDefault;
  for (const { id, invoiceSettingsId, bankAccountId } of tables.invoices.of(companyId)) {
    // An invoice that names no billing company belongs to the default one. If 3 is the default,
    // invoices naming 3 or none match it; for 4 just those naming 4 do.
    const isOfEntity = invoiceSettingsId ? invoiceSettingsId === entityId : isDefault;
    if (isOfEntity && !tables.bankAccounts.recall(bankAccountId ?? 0))
      tables.invoices.update(id, { bankAccountId: printed.id });
  }
}

function makeDefault(call: Call) {
  const { bankAccounts } = call.tables;
  const chosen = accountOf(call);
  // Must run before the flags change, because it finds the account to write down by the present
  // default.
  settleAccounts(call, chosen.invoiceSettingsId);
  bankAccounts
    .of(chosen.invoiceSettingsId)
    .forEach(({ id }) => bankAccounts.update(id, { isDefault: id === chosen.id }));
  return done();
}

function remove(call: Call) {
  const { bankAccounts } = call.tables;
  const account = accountOf(call);
  settleAccounts(call, account.invoiceSettingsId);
  deleteRecord(call, 'bankAccounts', account.id);
  // Read after the deletion, so that the deleted account cannot be picked as the next default.
  const [next] = bankAccounts.of(account.invoiceSettingsId);
  if (account.isDefault && next) bankAccounts.update(next.id, { isDefault: true });
  return done();
}

export const bankAccountRoutes: Route[] = [
  post('invoiceBankAccount', may('InvoiceSettings', ['Create', 'Edit'], admins), add),
  put('invoiceBankAccount/{id}', may('InvoiceSettings', 'Edit', admins), (call) =>
    done(call.tables.bankAccounts.update(accountOf(call).id, readAccount(call))),
  ),
  post('invoiceBankAccount/{id}/default', may('InvoiceSettings', 'Edit', admins), makeDefault),
  del('invoiceBankAccount/{id}', may('InvoiceSettings', ['Edit', 'Delete'], admins), remove),
];
