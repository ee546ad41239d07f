/*
 * Starts the service, saves invoices over its API, downloads the two returns as workbooks and
 * compares their cells with figures taken from the invoices themselves. Two tables of hand-built
 * documents go straight to documentSeries instead, with no service running. The order of calls
 * matters in the cases that change data: invoices are saved first, settings or the client change
 * next, and the download comes last, so that it has to show the later state.
 */
import { expect, it } from 'vitest';
import type { Invoice } from '@/core/types/invoice';
import { changeLine, createEmptyItem } from '@/core/rules/invoiceLines';
import { fromPaise, sumMoney, toPaise } from '@/core/money/paise';
import type { Client } from '@/core/types/client';
import { readWorkbook } from '../../../tests/readWorkbook';
import { makeRandom } from '../../shared/sample/random';
import { startForTest } from '../../startForTest';
import { documentSeries, type IssuedDocument } from './documentSeries';

/**
 * State ids as an invoice holds them. The expected figures take Tamil Nadu as the seller's own
 * state: invoices with 33 split their tax into halves, those with 32 bear integrated tax.
 */
const TAMIL_NADU = 33;
const KERALA = 32;

it('puts every paisa of the invoices into both returns, each where it belongs', async () => {
  const { ask, signIn, service } = await startForTest();
  const { token } = await signIn();
  const clients = (await ask<Client[]>('GET', 'clients', undefined, token)).body;
  // An empty GSTIN makes this client unregistered, which sends its invoices to b2cl or b2cs rather
  // than b2b.
  const plain = { ...clients[1]!, gstin: '' };
  expect((await ask('PUT', 'clients', plain, token)).body.success).toBe(true);

  const random = makeRandom(7);
  const invoices: Invoice[] = [];
  // Builds the invoice through changeLine, posts it and keeps the local copy, whose totals later
  // serve as the expected ones. The invoice starts with a single empty line, so changeLine has to
  // provide the further ones.
  const add = async (number: string, client: Client, stateId: number, price: number, lines = 3) => {
    let invoice = {
      invoiceNumber: number,
      clientId: client.id,
      clientName: client.name,
      invoiceDate: '2024-11-30',
      stateId,
      invoiceItems: [createEmptyItem()],
    } as unknown as Invoice;
    for (let i = 0; i < lines; i += 1)
      for (const change of [
        { item: `Work ${i}`, hsnCode: '998231' },
        { amount: price + random.int(0, 9999) / 100 },
        { taxPercentage: random.pick([0, 5, 18]) },
      ])
        invoice = changeLine(invoice, i, change);
    const { model } = (await ask<{ model: Invoice }>('POST', 'Invoice', invoice, token)).body;
    invoices.push(invoice);
    return model.id;
  };
  await add('T-1', clients[0]!, TAMIL_NADU, 1000);
  await add('T-2', clients[0]!, KERALA, 1000);
  const deleted = await add('T-3', clients[0]!, KERALA, 1000);
  // T-3 must leave the list before T-4 joins it: later checks pick by position, with T-1, T-2,
  // T-4, T-5 and T-6 at 0 to 4.
  invoices.pop();
  expect((await ask('DELETE', `Invoice/${deleted}`, undefined, token)).body.success).toBe(true);
  // Over the limit of 100,000 rupees that b2cl has on this date. T-5, of the same client and
  // state, stays below it and goes to b2cs.
  await add('T-4', plain, KERALA, 200_000);
  await add('T-5', plain, KERALA, 10);
  // Large as well, but within the state, so it belongs in b2cs. Halving each of its forty lines by
  // itself could add a paisa for every odd one.
  await add('T-6', plain, TAMIL_NADU, 200_000, 40);

  // Entered in the invoice settings, a GSTIN goes before that of the firm's profile.
  const seller = (await ask<{ id: number }>('GET', 'InvoiceSettings', undefined, token)).body;
  await ask('POST', 'InvoiceSettings', { ...seller, registrationNumber: '33AAKFR4821M2ZX' }, token);
  // As the invoice itself is printed from now on.
  const renamed = { ...clients[0]!, name: 'Renamed Mills', gstin: '33 aaaca 1234 a1z5' };
  await ask('PUT', 'clients', renamed, token);

  const download = async (path: string) => {
    const reply = await fetch(`${service.url}/api/Invoice/${path}`, {
      headers: { authorization: `Bearer ${token}` },
    });
    expect(reply.headers.get('content-disposition')).toContain('112024.xlsx');
    return readWorkbook(Buffer.from(await reply.arrayBuffer()));
  };
  const gstr1 = await download('gstr1?year=2024&month=11');
  expect(Object.keys(gstr1)).toEqual(['b2b', 'b2cl', 'b2cs', 'hsn', 'docs', 'Validation']);
  // Headings stand in the fourth row of a sheet and data begins in the fifth, hence 3 and 4.
  const column = (sheet: string, heading: string) => {
    const at = gstr1[sheet]![3]!.indexOf(heading);
    return gstr1[sheet]!.slice(4).map((row) => row[at]);
  };
  // Compared as sets, because an invoice has a row for each of its rates.
  expect(new Set(column('b2b', 'Invoice Number'))).toEqual(new Set(['T-1', 'T-2']));
  expect(new Set(column('b2b', 'Receiver Name'))).toEqual(new Set(['Renamed Mills']));
  expect(new Set(column('b2b', 'GSTIN/UIN of Recipient'))).toEqual(new Set(['33AAACA1234A1Z5']));
  expect(new Set(column('b2cl', 'Invoice Number'))).toEqual(new Set(['T-4']));
  // Six numbers from T-1 to T-6, with the deleted T-3 as the one cancelled.
  expect(gstr1.docs!.slice(4)).toEqual([['Invoices for outward supply', 'T-1', 'T-6', 6, 1]]);

  const totals = sumMoney(invoices.map(({ totalAmount }) => totalAmount));
  const taxes = sumMoney(invoices.map(({ tax }) => tax));
  // Subtracted in whole paise, since fractions of rupees can leave floating-point remainders that
  // toBe would not accept.
  const taxable = fromPaise(toPaise(totals) - toPaise(taxes));
  const sum = (...cells: unknown[]) => sumMoney(cells as number[]);
  expect(sum(...column('hsn', 'Taxable Value'))).toBe(taxable);
  expect(column('hsn', 'Central Tax Amount')).toEqual(column('hsn', 'State/UT Tax Amount'));
  // An invoice left out of the three sheets, or listed in two of them, would show in this sum.
  expect(sum(...['b2b', 'b2cl', 'b2cs'].flatMap((sheet) => column(sheet, 'Taxable Value')))).toBe(taxable);

  const { 'GSTR-3B': form, Detail: detail } = await download('gstr3b?year=2024&month=11');
  // Cells 1 to 4 of table 3.1 are taxable value, integrated, central and state tax; the cess after
  // them is cut off. A row of table 3.2 ends with integrated tax, so [1] means the same in both.
  const row = (start: string) => form!.find(([first]) => String(first).startsWith(start))!.slice(1, 5);
  const [taxed, untaxed] = [row('(a)'), row('(c)')];
  expect(sum(taxed[0], untaxed[0])).toBe(taxable);
  // Within the state both halves are those of each invoice as a whole, an odd paisa counted in each.
  const halves = sum(...[invoices[0]!, invoices[4]!].map(({ tax }) => Math.ceil(toPaise(tax) / 2) / 100));
  const others = sum(...invoices.slice(1, 4).map(({ tax }) => tax));
  expect(taxed.slice(1)).toEqual([others, halves, halves]);
  // T-4 and T-5. T-2 went to Kerala too, but its client is registered and table 3.2 leaves it out.
  expect(row('32-Kerala')[1]).toBe(sum(...invoices.slice(2, 4).map(({ tax }) => tax)));
  // Nine cells describe a detail line; its four amounts follow from index 9.
  expect(sum(...detail!.slice(1).flatMap((line) => line.slice(9)))).toBe(
    sum(taxable, others, halves, halves),
  );
});

const issued = (numbers: string[], about: Partial<IssuedDocument> = {}) =>
  numbers.map((number): IssuedDocument => ({ number, isOfPeriod: true, isOfYear: true, ...about }));
const ofOtherMonths = { isOfPeriod: false };
const ofOtherYears = { isOfPeriod: false, isOfYear: false };
const cancelled = { isCancelled: true };

// A prefix may end in digits that run into the count: INV26 with 8 to 11 gives INV268 to INV2611,
// still four numbers in a row.
it.each([
  ['MA/', '/26', 'MA/', '/27'],
  ['INV26', '', 'INV27', ''],
  ['2025-26/', '', '2026-27/', ''],
  ['MA/', '/26', 'RM-', ''],
])(
  'knows the numbers %s…%s again after the numbering became %s…%s',
  (prefix, postfix, newPrefix, newPostfix) => {
    const write = (numbers: number[], before: string, after: string) =>
      numbers.map((n) => `${before}${n}${after}`);
    const march = write([8, 9, 10, 11], prefix, postfix);
    const april = write([1, 2, 3], newPrefix, newPostfix);
    // Holds the new numbering alone, so the numbers of March must be recognised without their own.
    const numberings = [{ invoiceNoPrefix: newPrefix, invoiceNoPostfix: newPostfix }];
    expect(documentSeries([...issued(march), ...issued(april, ofOtherYears)], numberings)).toEqual([
      { from: march[0], to: march[3], total: 4, cancelled: 0 },
    ]);
    // The other way round: the first number of April must not be reported as a gap after those of
    // March.
    const first = april.slice(0, 1);
    expect(documentSeries([...issued(march, ofOtherYears), ...issued(first)], numberings)).toEqual([
      { from: april[0], to: april[0], total: 1, cancelled: 0 },
    ]);
  },
);

// An expected row holds from, to, total, cancelled and, after a gap, the numbers on either side of
// it. With A-41, A-42, A-62 and A-43, the run ends at A-43 and A-62 stands alone; the numbers
// between them do not count as cancelled.
it.each<
  [string, IssuedDocument[], [from: string, to: string, total: number, cancelled: number, ...string[]][]]
>([
  [
    'a mistyped number',
    issued(['A-41', 'A-42', 'A-62', 'A-43']),
    [
      ['A-41', 'A-43', 3, 0],
      ['A-62', 'A-62', 1, 0, 'A-43', 'A-62'],
    ],
  ],
  ['a deleted last one', [...issued(['A-1', 'A-2']), ...issued(['A-3'], cancelled)], [['A-1', 'A-3', 3, 1]]],
  [
    'one deleted twice, and one used again in the next month',
    [...issued(['A-1']), ...issued(['a-2', 'A-2', 'A-3'], cancelled), ...issued(['A-3'], ofOtherMonths)],
    [['A-1', 'A-2', 2, 1]],
  ],
  [
    'numbers dated elsewhere',
    [...issued(['A-7', 'A-10']), ...issued(['A-8'], ofOtherMonths), ...issued(['A-9'], ofOtherYears)],
    [['A-7', 'A-10', 2, 0]],
  ],
  [
    'one that is missing since last month',
    [...issued(['A-7'], ofOtherMonths), ...issued(['A-9'])],
    [['A-9', 'A-9', 1, 0, 'A-7', 'A-9']],
  ],
  [
    'a count begun anew in April',
    [...issued(['A-37'], ofOtherYears), ...issued(['A-38', 'A-1', 'A-2'])],
    [
      ['A-1', 'A-2', 2, 0],
      ['A-38', 'A-38', 1, 0, 'A-2', 'A-37'],
    ],
  ],
  [
    'last March after it',
    [...issued(['A-37']), ...issued(['A-1', 'A-2'], ofOtherYears)],
    [['A-37', 'A-37', 1, 0]],
  ],
])('counts as cancelled only what was deleted: %s', (_case, documents, rows) => {
  const found = documentSeries(documents, []);
  expect(
    found.map(({ from, to, total, cancelled, gap = [] }) => [from, to, total, cancelled, ...gap]),
  ).toEqual(rows);
});

it('names a number out of line and one that came twice, and taxes no rounding', async () => {
  const { ask, signIn, service } = await startForTest();
  const { token } = await signIn();
  const client = (await ask<Client[]>('GET', 'clients', undefined, token)).body[0]!;
  const entities = (
    await ask<{ id: number; registrationNumber: string }[]>(
      'GET',
      'InvoiceSettings/entities',
      undefined,
      token,
    )
  ).body;
  // The typed total gives a price of 282.49 for each of 3, or 847.47. With 18% of that, 152.54,
  // the line comes to 1000.01, one paisa over what was typed.
  const lines = [
    { item: 'Work', hsnCode: '998231' },
    { qty: 3 },
    { taxPercentage: 18 },
    { totalAmount: 1000 },
  ];
  const save = async (invoiceNumber: string, invoiceDate: string, invoiceSettingsId = entities[0]!.id) => {
    const empty = { clientId: client.id, stateId: client.stateId, invoiceItems: [createEmptyItem()] };
    const invoice = { ...empty, invoiceNumber, invoiceDate, invoiceSettingsId } as unknown as Invoice;
    const body = lines.reduce((one, change) => changeLine(one, 0, change), invoice);
    expect((await ask('POST', 'Invoice', body, token)).body.success).toBe(true);
  };
  // Outside November but in the same financial year, under the second entity and in small letters:
  // it clashes with Z-1 once both entities share a GSTIN.
  await save('z-1', '2024-10-30', entities[1]!.id);
  await save('Z-1', '2024-11-02');
  await save('Z-2', '2024-11-02');
  await save('Z-2000', '2024-11-03');
  const second = { ...entities[1]!, registrationNumber: entities[0]!.registrationNumber };
  expect((await ask('POST', 'InvoiceSettings', second, token)).body.success).toBe(true);

  const reply = await fetch(`${service.url}/api/Invoice/gstr1?year=2024&month=11`, {
    headers: { authorization: `Bearer ${token}` },
  });
  const { b2b, docs, Validation } = readWorkbook(Buffer.from(await reply.arrayBuffer()));
  expect(docs!.slice(4).map((row) => row.slice(1))).toEqual([
    ['Z-1', 'Z-2', 2, 0],
    ['Z-2000', 'Z-2000', 1, 0],
  ]);
  expect(Validation!.slice(1).map(([number, , , text]) => [number, text])).toEqual([
    ['Z-1', 'Another invoice of the financial year has the same number under this GSTIN.'],
    ['Z-2000', expect.stringContaining('between Z-2 and Z-2000')],
  ]);
  // 3 x 282.49; the missing paisa of the typed total is a rounding.
  expect(b2b![4]!.slice(-2)).toEqual([847.47, 0]);
});

// The fourth quarter of 2024 runs from January to March 2025, yet its code keeps the year the
// financial year began in. A year alone, or month 13, names no period and is refused.
it.each([
  ['gstr1?year=2024&quarter=4', 'Q4-2024'],
  ['gstr3b?year=2024', undefined],
  ['gstr1?year=2024&month=13', undefined],
])('answers Invoice/%s', async (path, code) => {
  const { signIn, service } = await startForTest();
  const { token } = await signIn();
  const reply = await fetch(`${service.url}/api/Invoice/${path}`, {
    headers: { authorization: `Bearer ${token}` },
  });
  if (code) expect(reply.headers.get('content-disposition')).toContain(code);
  else expect(await reply.json()).toMatchObject({ success: false });
});
