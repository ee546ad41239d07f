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
  if (!values.bankName && !values.upiId) refuse('Please enter the bank name or a UPI ID.');
  return values;
}

function add(call: Call) {
  const { bankAccounts, billingEntities } = call.tables;
  const owner = call.own(billingEntities, num(call.body.invoiceSettingsId));
  const isDefault = !bankAccounts.countOf(owner.id);
  return done(bankAccounts.add({ ...readAccount(call), invoiceSettingsId: owner.id, isDefault }));
}

function makeDefault(call: Call) {
  const { bankAccounts } = call.tables;
  const chosen = accountOf(call);
  bankAccounts
    .of(chosen.invoiceSettingsId)
    .forEach(({ id }) => bankAccounts.update(id, { isDefault: id === chosen.id }));
  return done();
}

function remove(call: Call) {
  const { bankAccounts } = call.tables;
  const account = accountOf(call);
  bankAccounts.remove(account.id);
  const [next] = bankAccounts.of(account.invoiceSettingsId);
  if (account.isDefault && next) bankAccounts.update(next.id, { isDefault: true });
  return done();
}

export const bankAccountRoutes: Route[] = [
  post('invoiceBankAccount', add),
  put('invoiceBankAccount/{id}', (call) =>
    done(call.tables.bankAccounts.update(accountOf(call).id, readAccount(call))),
  ),
  post('invoiceBankAccount/{id}/default', makeDefault),
  del('invoiceBankAccount/{id}', remove),
];
