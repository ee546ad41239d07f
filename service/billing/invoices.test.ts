// @vitest-environment node
import { expect, it, vi } from 'vitest';
import type { Client } from '@/core/types/client';
import type { Invoice } from '@/core/types/invoice';
import type { BillingEntity } from '@/core/types/billingEntity';
import { nextInvoiceNumber } from '@/core/rules/billingCompany';
import type { TaskFee } from '@/core/types/taskFee';
import { today } from '../http/days';
import { makeDatabase } from '../makeDatabase';
import { startForTest } from '../startForTest';
import { giveBillingCompanies } from './giveBillingCompanies';
import type { InvoiceRow } from './records';

// One run of steps that build on each other: each saved invoice changes which numbers are free for
// the checks after it.
it('offers a new number after each invoice and takes none twice', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const entities = async () =>
    (await ask<BillingEntity[]>('GET', 'InvoiceSettings/entities', undefined, token)).body;
  const [first, other] = await entities();
  // Worked out from the settings as they were at the start. The object "first" is never read
  // again, so steps 1, 2 and 3 further down count from this number.
  const number = nextInvoiceNumber(first!);
  const listed = await ask<Invoice[]>('GET', 'Invoice', undefined, token);
  // The list leaves out the lines, so the invoice is fetched by its id. Only with its lines does
  // the copy pass the check of the total.
  const { body: known } = await ask<Invoice>('GET', `Invoice/${listed.body[0]!.id}`, undefined, token);
  // Of today: early in April the newest sample invoice is one of last year's count.
  const issued = { ...known, id: 0, invoiceSettingsId: first!.id, invoiceDate: today() };
  // Posts a copy of the sample invoice as a new one; a test names only the fields that matter to
  // it.
  const save = (invoice: Partial<Invoice>) => ask('POST', 'Invoice', { ...issued, ...invoice }, token);

  expect((await save({ invoiceNumber: number })).body).toMatchObject({ success: true });
  expect((await save({ invoiceNumber: number })).body.success).toBe(false);
  // The number X is free, so only the total, one paisa too high, can be the reason for the
  // refusal.
  expect((await save({ invoiceNumber: 'X', totalAmount: known.totalAmount + 0.01 })).body.success).toBe(
    false,
  );
  // The count went on by one step for the one invoice that was saved; the two refused ones left it
  // alone.
  expect(nextInvoiceNumber((await entities())[0]!)).toBe(nextInvoiceNumber(first!, 1));
  // A number that was typed ahead of the count is passed over, not offered.
  expect((await save({ invoiceNumber: nextInvoiceNumber(first!, 2) })).body.success).toBe(true);
  // Step 2 was taken out of turn, so the count still stood at step 1. Using that up now makes it
  // jump over step 2 to step 3.
  expect((await save({ invoiceNumber: nextInvoiceNumber(first!, 1) })).body.success).toBe(true);
  expect(nextInvoiceNumber((await entities())[0]!)).toBe(nextInvoiceNumber(first!, 3));
  // Each GSTIN counts for itself, however many billing companies issue under it.
  expect((await save({ invoiceNumber: number, invoiceSettingsId: other!.id })).body.success).toBe(true);
  const { registrationNumber, invoiceNoPrefix } = first!;
  // The branch gets the GSTIN and the prefix of the first billing company, so the two draw on the
  // same numbers.
  const added = await ask<{ model: BillingEntity }>(
    'POST',
    'InvoiceSettings/entities',
    { billingName: 'Branch', registrationNumber, invoiceNoPrefix },
    token,
  );
  const branch = { invoiceSettingsId: added.body.model.id };
  // The number was issued by the other billing company, yet it is taken here too.
  expect((await save({ ...branch, invoiceNumber: number })).body.success).toBe(false);
  // B-1 is free and doesn't have the form of the offered numbers, so it moves neither count.
  expect((await save({ ...branch, invoiceNumber: 'B-1' })).body.success).toBe(true);
  // What one of them has issued is offered by neither.
  expect((await save({ invoiceNumber: nextInvoiceNumber(first!, 3) })).body.success).toBe(true);
  // Both are read afresh: step 3 was issued by the first one only, and still both have to offer
  // step 4.
  const offered = (await entities()).filter((one) => one.registrationNumber === registrationNumber);
  expect(offered.map((one) => nextInvoiceNumber(one))).toEqual(
    [4, 4].map((n) => nextInvoiceNumber(first!, n)),
  );
});

it('begins its numbers at 1 again in a new financial year, and takes none twice in one', async () => {
  // Only the date is faked. Real timers go on running, so whatever waits for one is not held up.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-31T11:00') });
  // The clock jumps 15 hours ahead further down. A million seconds, over 11 days, keep the token
  // valid until the end.
  const { ask, signIn } = await startForTest({ accessSeconds: 1e6 });
  const { token } = await signIn();
  const seller = async () =>
    (await ask<BillingEntity[]>('GET', 'InvoiceSettings/entities', undefined, token)).body[0]!;
  const listed = await ask<Invoice[]>('GET', 'Invoice', undefined, token);
  const { body: known } = await ask<Invoice>('GET', `Invoice/${listed.body[0]!.id}`, undefined, token);
  const { id: invoiceSettingsId } = await seller();
  // Says only whether the invoice was taken, so that the checks below can put several attempts
  // into one list. The lists are worked out from left to right, and later entries depend on
  // earlier ones.
  const issue = async (invoiceNumber: string, invoiceDate: string) => {
    const invoice = { ...known, id: 0, invoiceSettingsId, invoiceNumber, invoiceDate };
    return (await ask('POST', 'Invoice', invoice, token)).body.success;
  };
  // Sends the current settings back with a new prefix and start. The answer is false when that
  // number is already used in the present year.
  const begin = async (startingNumber: number, invoiceNoPrefix = 'N-') => {
    const settings = { ...(await seller()), invoiceNoPrefix, startingNumber };
    return (await ask('POST', 'InvoiceSettings', settings, token)).body.success;
  };
  // Asks for the number offered on a given day; without one, the offer is that of the present day.
  const next = async (day = '') => {
    const path = `InvoiceSettings?id=${invoiceSettingsId}&invoiceDate=${day}`;
    return nextInvoiceNumber((await ask<BillingEntity>('GET', path, undefined, token)).body);
  };

  await begin(1);
  expect([await issue('N-1', '2027-03-30'), await issue('N-2', '2027-03-31')]).toEqual([true, true]);
  // A number that is used can't begin a count, and no other one takes its place without a word.
  expect([await begin(1), await next()]).toEqual([false, 'N-3']);

  // Two hours into the new financial year. The N-1 of March belongs to the old one, so the count
  // may begin at 1 again.
  vi.setSystemTime(new Date('2027-04-01T02:00'));
  expect([await begin(1), await next()]).toEqual([true, 'N-1']);
  // The second attempt differs only in its small letter, and counts as the same number.
  expect([await issue('N-1', '2027-04-01'), await issue('n-1', '2027-04-01')]).toEqual([true, false]);
  // An invoice of March goes on with those of March, and leaves the new numbers as they are.
  expect([await next('2027-04-01'), await next('2027-03-31')]).toEqual(['N-2', 'N-3']);
  // For March, N-2 was used before the turn of the year and N-3 was not, although April has only
  // reached N-1.
  expect([await issue('N-2', '2027-03-31'), await issue('N-3', '2027-03-31')]).toEqual([false, true]);
  // The late N-3 of March moved the count of March to N-4. April still offers N-2, as N-3 was not
  // the number on offer there.
  expect([await next(), await next('2027-03-31')]).toEqual(['N-2', 'N-4']);
  // Many write the year into their numbers.
  expect([await issue('N26/7', '2027-03-31'), await begin(1, 'N27/')]).toEqual([true, true]);
  // March goes on in the form of its latest invoice, from N26/7 to N26/8, while the new prefix
  // holds for April alone.
  expect([await next(), await next('2027-03-31')]).toEqual(['N27/1', 'N26/8']);
  // Others write them anew altogether.
  expect(await begin(1, 'RM/27-28/')).toBe(true);
  // A second change of the prefix in April leaves the count of March where it was.
  expect([await next(), await next('2027-03-31')]).toEqual(['RM/27-28/1', 'N26/8']);
  // Without this the tests below would run with the date of April 2027.
  vi.useRealTimers();
});

it('counts on from 1 for a new firm', async () => {
  const { ask } = await startForTest();
  const password = 'Opening2026';
  const founder = { userName: 'newfirm', fullName: 'New', email: 'f@example.in', companyName: 'New & Co' };
  await ask('POST', 'user/register', { ...founder, password, confirmPassword: password });
  const signedIn = await ask<{ token: string }>('POST', 'user/authenticate', { ...founder, password });
  const { token } = signedIn.body;
  const client = await ask<{ model: { id: number } }>('POST', 'clients', { name: 'First' }, token);
  const next = async () =>
    nextInvoiceNumber((await ask<BillingEntity>('GET', 'InvoiceSettings', undefined, token)).body);
  const issue = async () => {
    // No billing company is named, so the default one issues the invoice. There are no lines and
    // no total, which agree as 0 and 0.
    const day = { invoiceDate: '2026-04-01', clientId: client.body.model.id };
    return (await ask('POST', 'Invoice', { ...day, invoiceNumber: await next() }, token)).body.success;
  };
  expect([await issue(), await issue(), await next()]).toEqual([true, true, '3']);
});

// Covers clients first and then billing companies: a state that was chosen wins over the one in
// the GSTIN.
it('splits the tax by the states that the GSTINs tell, where nobody has chosen them', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const call = async <T extends object>(method: string, path: string, body?: object) =>
    (await ask<T>(method, path, body, token)).body;
  const client = { name: 'First', gstin: '29ABCDE1234F1Z5' };
  const { model: first } = await call<{ model: Client }>('POST', 'clients', client);
  expect(first).toMatchObject({ countryId: 1, stateId: 29 });
  // The form sends back the state that it was shown.
  const corrected = { ...first, gstin: '33ABCDE1234F1Z5' };
  // The body still says state 29, the one already stored, so it doesn't count as a choice and the
  // new GSTIN decides.
  expect(await call('PUT', 'clients', corrected)).toMatchObject({ model: { stateId: 33 } });
  // State 32 differs from the stored 33, so it is a choice and stays, against the GSTIN.
  expect(await call('PUT', 'clients', { ...corrected, stateId: 32 })).toMatchObject({
    model: { stateId: 32 },
  });
  const company = await call('GET', 'company');
  const sellerWith = async (change: object) => {
    // Clears the state of the company, so that its number has to tell it unless the change brings
    // a state along.
    await call('PUT', 'company', { ...company, stateId: null, ...change });
    const { model } = await call<{ model: BillingEntity }>('POST', 'InvoiceSettings/entities', {
      billingName: 'Branch',
    });
    return model.stateId;
  };
  // Spaces and small letters don't keep the state from being read.
  expect(await sellerWith({ registrationNumber: '33 abcde 1234 f1z5' })).toBe(33);
  expect(await sellerWith({ registrationNumber: '33ABCDE1234F1Z5', stateId: 29 })).toBe(29);
  // Not every registration number is a GSTIN.
  expect(await sellerWith({ registrationNumber: '3312345' })).toBe(null);
});

it('begins the billing company that an older data file lacks after the invoices issued without one', () => {
  const { tables } = makeDatabase();
  const { id: companyId } = tables.companies.add({
    name: 'Old & Co',
    email: '',
    address: '',
    featureFlags: [],
  });
  const issued = { companyId, clientId: 1, invoiceDate: '2026-04-01', invoiceItems: [] };
  // Only plain numbers count, and by value: 12 is the highest, so 13 comes next. A-40 has a prefix
  // and is passed over, and comparing as text would put 9 above 12.
  for (const invoiceNumber of ['9', 'A-40', '12'])
    tables.invoices.add({ ...issued, invoiceNumber } as Partial<InvoiceRow> as InvoiceRow);
  giveBillingCompanies(tables);
  // The second call must find the billing company of the first and add none, which the list of
  // exactly one below proves.
  giveBillingCompanies(tables);
  const made = tables.billingEntities.of(companyId);
  expect(made).toEqual([expect.objectContaining({ isDefault: true, startingNumber: 13 })]);
});

it("keeps a task's fee at what its invoice says after a change", async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const listed = await ask<Invoice[]>('GET', 'Invoice', undefined, token);
  const { id } = listed.body[0]!;
  const { body: invoice } = await ask<Invoice>('GET', `Invoice/${id}`, undefined, token);
  // The link is invoiceId: through it a change of the invoice finds this fee.
  const fee = { taskId: 101, feesAmount: invoice.totalAmount, type: 'Invoice', invoiceId: id };
  await ask('POST', 'TaskFee', fee, token);
  const [first, ...others] = invoice.invoiceItems;
  // The other lines are set to 0, so the new total still equals the sum of the lines and the
  // change isn't refused for it.
  const changed = {
    ...invoice,
    invoiceNumber: 'CHANGED-1',
    totalAmount: first!.totalAmount,
    invoiceItems: [first, ...others.map((line) => ({ ...line, totalAmount: 0 }))],
  };
  expect((await ask('PUT', `Invoice/${id}`, changed, token)).body).toMatchObject({ success: true });
  const { body: fees } = await ask('GET', 'Tasks/101/TaskFee', undefined, token);
  expect(fees).toMatchObject([{ feesAmount: first!.totalAmount, description: 'Invoice #CHANGED-1' }]);
});

it('reports a fee whose date was cleared with the day on which it was made', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const fee = { taskId: 101, feesAmount: 77, paymentDate: '2020-01-01' };
  const { model } = (await ask<{ model: TaskFee }>('POST', 'TaskFee', fee, token)).body;
  await ask('PUT', 'TaskFee', { id: model.id, paymentDate: '' }, token);
  // Asks for a period of a single day, so a hit shows on exactly which day the fee is reported.
  const isReported = async (day: string) =>
    (await ask<TaskFee[]>('GET', `TaskFee?fromDate=${day}&toDate=${day}`, undefined, token)).body.some(
      ({ id }) => id === model.id,
    );
  // The fee is made during the test, so the day of its making is today; the cleared date of 2020
  // must no longer find it.
  expect([await isReported('2020-01-01'), await isReported(today())]).toEqual([false, true]);
});
