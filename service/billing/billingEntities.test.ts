// @vitest-environment node
import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import type { Invoice } from '@/core/types/invoice';
import type { BillingEntity } from '@/core/types/billingEntity';
import { readWorkbook } from '../../tests/readWorkbook';
import { startForTest } from '../startForTest';

const png = Buffer.from('iVBORw0KGgo=', 'base64');

it('prints issued invoices, and puts them into returns, as they were when their billing company and bank accounts are gone', async () => {
  // A file in a folder of its own lets the second start open what the first one has stored.
  const dataFile = join(await mkdtemp(join(tmpdir(), 'kestrova-')), 'data.db');
  const first = await startForTest({ dataFile });
  // These are replaced after the restart. The helpers below read them at each call, so they work
  // against whichever service is running.
  let { ask, service } = first;
  let { token } = await first.signIn();
  const get = async <T>(path: string) => (await ask<T>('GET', path, undefined, token)).body;
  const remove = async (path: string) => (await ask('DELETE', path, undefined, token)).body.success;

  const [standard, other] = await get<BillingEntity[]>('InvoiceSettings/entities');
  const form = new FormData();
  form.append('file', new Blob([png], { type: 'image/png' }), 'signature.png');
  // Gives the billing company that will be deleted a signature, so that the test also covers the
  // stored file and not just the row.
  await ask('POST', `InvoiceSettings/signature?id=${other!.id}`, form, token);
  const listed = await get<Invoice[]>('Invoice');
  const ofOther = listed.find(({ invoiceSettingsId }) => invoiceSettingsId === other!.id)!;
  const ofStandard = listed.find(({ invoiceSettingsId }) => invoiceSettingsId === standard!.id)!;
  // One that names no account prints the default one.
  await ask(
    'PUT',
    `Invoice/${ofStandard.id}`,
    { ...(await get<Invoice>(`Invoice/${ofStandard.id}`)), bankAccountId: null },
    token,
  );

  // Gathers what depends on the seller of an invoice: the seller's details, the account number,
  // the signature and the return for the invoice's month.
  const printed = async ({ id }: Invoice) => {
    const { invoiceSettingsId, bankAccountId, invoiceDate } = await get<Invoice>(`Invoice/${id}`);
    // The deletion mark is left out because it may differ afterwards, and the signature is
    // compared by its content instead of its URL. Of the accounts just the printed one counts, as
    // the list itself may change.
    const {
      isDeleted: _,
      bankAccounts,
      signatureUrl: __,
      ...seller
    } = await get<BillingEntity & { isDeleted?: true }>(`InvoiceSettings?id=${invoiceSettingsId}`);
    // An account named by the invoice wins; otherwise the default one is printed.
    const account = bankAccounts!.find((one) => (bankAccountId ? one.id === bankAccountId : one.isDefault));
    const { dataUrl } = await get<{ dataUrl: string }>(
      `InvoiceSettings/signature/data?id=${invoiceSettingsId}`,
    );
    const [year, month] = invoiceDate.split('-');
    const reply = await fetch(`${service.url}/api/Invoice/gstr1?year=${year}&month=${month}`, {
      headers: { authorization: `Bearer ${token}` },
    });
    const gstr1 = readWorkbook(Buffer.from(await reply.arrayBuffer()));
    return { gstr1, seller, account: account?.bankAccountNumber, dataUrl };
  };
  const before = [await printed(ofOther), await printed(ofStandard)];
  // Without this, a signature that was missing both before and after would pass the comparison
  // unnoticed.
  expect(before[0]!.dataUrl).toContain('base64');

  expect(await remove(`InvoiceSettings/${other!.id}`)).toBe(true);
  expect(await remove(`InvoiceBankAccount/${standard!.bankAccounts![0]!.id}`)).toBe(true);
  // The deleted records are gone from the lists, although the invoices can still reach them by id.
  const left = await get<BillingEntity[]>('InvoiceSettings/entities');
  expect(left.map(({ id }) => id)).toEqual([standard!.id]);
  expect(left[0]!.bankAccounts).toHaveLength(standard!.bankAccounts!.length - 1);
  expect([await printed(ofOther), await printed(ofStandard)]).toEqual(before);

  // Closing and starting again on the same file shows that the details come from stored data and
  // not from memory.
  await first.service.close();
  const again = await startForTest({ dataFile });
  ({ ask, service } = again);
  ({ token } = await again.signIn());
  expect([await printed(ofOther), await printed(ofStandard)]).toEqual(before);
  expect(await get<BillingEntity[]>('InvoiceSettings/entities')).toHaveLength(1);
});
