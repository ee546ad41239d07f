/*
 * Checks the rules behind the Zoho screens: line totals, the choice of organisation, written
 * amounts, mirrored fees, edits of the form and the addresses of requests. Most cases call the
 * functions directly with small values. The request cases make real calls against a mock server,
 * which leaves the last address in `asked` for the case to compare. The last case replaces the
 * clock and must put it back.
 */
import { http, HttpResponse } from 'msw';
import { setupServer } from 'msw/node';
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { changeLine, createEmptyItem } from '@/core/rules/invoiceLines';
import type { Client } from '@/core/types/client';
import type { Invoice } from '@/core/types/invoice';
import { zohoAmount } from './zohoAmount';
import {
  defaultZohoOrganizationId,
  hasZohoOrganization,
  type ZohoConnection,
} from '@/core/types/zohoConnection';
import {
  createEmptyZohoInvoice,
  createEmptyZohoItem,
  createZohoInvoiceForTask,
  zohoLineTotal,
  type ZohoDocument,
} from '@/core/rules/zohoDocument';
import { taskFeeFromZohoBooksInvoice, taskFeeFromZohoInvoice } from './zohoFee';
import {
  changeZohoLine,
  chooseZohoClient,
  missingInZohoDocument,
  removeZohoLine,
  toZohoRequest,
} from './zohoFormEdits';
import { getZohoInvoices, sendZohoBooksInvoice } from './zohoService';

/**
 * Starts from the form's own empty line, so that a case states only the fields it is about.
 */
const line = (values = {}) => ({ ...createEmptyZohoItem(), ...values });
const connection = (values: Partial<ZohoConnection>) => values as ZohoConnection;

it('prefills a document from a task only when the task has a title', () => {
  const rates = (prefill: object) =>
    createZohoInvoiceForTask(prefill).items.map(({ item, rate }) => [item, rate]);
  // A title of spaces counts as none, and its amount of 1500 is dropped with it. A titled task
  // gets its own line, at rate 0 when no amount is known, and the empty line after it.
  expect(rates({ title: '  ', amount: 1500 })).toEqual([['', 0]]);
  expect(rates({ title: 'Audit' })).toEqual([
    ['Audit', 0],
    ['', 0],
  ]);
  expect(rates({ title: 'Audit', amount: 2500 })).toEqual([
    ['Audit', 2500],
    ['', 0],
  ]);
});

// The first row is 2 × 500 = 1000, less 100 is 900, plus 18% is 1062. The last one shows that
// rounding the final sum alone is not enough: 1.5 × 99.99 less 0.01 is 149.975, which with 12%
// would come to 167.97 and not 167.98.
it.each([
  [{ qty: 2, rate: 500, discount: 100, taxPercentage: 18 }, 1062],
  // 271.635, of which decimals make a little less.
  [{ rate: 258.7, taxPercentage: 5 }, 271.64],
  [{ qty: 3, rate: 333.33, discount: 10.05, taxPercentage: 18 }, 1168.13],
  [{ qty: 1.5, rate: 99.99, discount: 0.01, taxPercentage: 12 }, 167.98],
])('counts a line of %o to the paisa, as on an invoice of the firm itself', (values, total) => {
  const { qty, rate: amount, discount, taxPercentage } = line(values);
  const invoice = { invoiceItems: [createEmptyItem()] } as unknown as Invoice;
  // The same figures go through the rule for the firm's own invoices, so a change of rounding on
  // one side alone fails here.
  const own = changeLine(invoice, 0, { qty, amount, discount, taxPercentage });
  expect([zohoLineTotal(line(values)), own.totalAmount]).toEqual([total, total]);
});

it('knows in which organisation a document would be raised', () => {
  const organizations = [{ organizationId: '7', name: 'Firm' }];
  // Either sign is enough: the flag that an organisation is selected, or a list that holds one.
  expect(
    [undefined, connection({ organizationSelected: true }), connection({ organizations })].map(
      hasZohoOrganization,
    ),
  ).toEqual([false, true, true]);
  // The organisation already chosen wins, even though '9' is not in the list; without a choice the
  // listed '7' is taken, and without a list the result is empty.
  expect(
    [connection({}), connection({ organizations }), connection({ organizations, organizationId: '9' })].map(
      defaultZohoOrganizationId,
    ),
  ).toEqual(['', '7', '9']);
});

// A missing amount is written as 0 and an empty code as rupees. Dollars are grouped in the Indian
// way as well, and a code that names no currency stands in capitals before the figure.
it.each([
  [undefined, '', '₹ 0'],
  [1062, 'INR', '₹ 1,062'],
  [1234567.5, 'USD', '$12,34,567.50'],
  [5, 'no code', 'NO CODE 5'],
])('writes %s in "%s" as %s', (amount, code, text) => expect(zohoAmount(amount, code)).toBe(text));

// The third row needs `subtractMoney`: in plain floating point 300.3 - 200.2 comes out slightly
// above 100.1, and the comparison would fail.
it.each([
  [1180, 1180, 0],
  [1180, 180, 1000],
  [300.3, 200.2, 100.1],
  [1180, undefined, 0],
  [undefined, undefined, 0],
])('mirrors a total of %s with a balance of %s as a fee with %s paid', (total, balance, paidAmount) => {
  const document = { invoice_number: 'INV-000123', total, balance } as ZohoDocument;
  const request = { ...createEmptyZohoInvoice(3), invoiceDate: '2026-04-01' };
  const fee = taskFeeFromZohoInvoice(5, document, request);
  expect(fee).toMatchObject({ taskId: 5, clientId: 3, feesAmount: total ?? 0, paidAmount, type: 'Invoice' });
  expect([fee.description, fee.paymentDate]).toEqual(['Zoho|Invoice #INV-000123', '2026-04-01']);
  const proforma = taskFeeFromZohoBooksInvoice(5, document, { ...request, documentType: 'Proforma' });
  expect(proforma.description).toBe('ZohoBooks|Proforma #INV-000123');
});

describe('the form', () => {
  it('keeps one empty line at its end', () => {
    const named = changeZohoLine([line()], 0, { item: 'Audit' });
    expect(named.map(({ item }) => item)).toEqual(['Audit', '']);
    expect(changeZohoLine(named, 1, { qty: 4 })).toHaveLength(2);
    // `toBe` asks for the very same array: a refused removal makes no copy.
    expect(removeZohoLine(named, 1)).toBe(named);
    expect(removeZohoLine(named, 0)).toEqual([line()]);
    // Removing the only line leaves an empty list, which gets a fresh empty line at once.
    expect(removeZohoLine([line({ item: 'Only' })], 0)).toEqual([line()]);
  });

  it('takes the place of supply from the client when it is known', () => {
    const invoice = { ...createEmptyZohoInvoice(), placeOfSupply: 'KA' };
    const clients = [
      { id: 1, name: 'A', stateId: 33 },
      { id: 2, name: 'B' },
    ] as Client[];
    const states = [{ id: 33, name: 'Tamil Nadu', code: 'TN' }];
    const placeOf = (id: number, known = states) =>
      chooseZohoClient(invoice, id, clients, known).placeOfSupply;
    // Client 1 leads through state 33 to 'TN'. Client 2 has no state, and in the third call the
    // list of states is empty, so both keep the 'KA' that was there.
    expect([placeOf(1), placeOf(2), placeOf(1, [])]).toEqual(['TN', 'KA', 'KA']);
  });

  it('names the first thing missing and sends named lines only', () => {
    const two = ['1', '2'].map((organizationId) => ({ organizationId, name: '' }));
    const blank = { ...createEmptyZohoInvoice(), invoiceDate: '' };
    const steps = [
      [blank, 'selectOrganizationErrorToast'],
      [{ ...blank, organizationId: '1' }, 'selectClientErrorToast'],
      [{ ...blank, organizationId: '1', clientId: 4 }, 'dateErrorToast'],
      [{ ...blank, organizationId: '1', clientId: 4, invoiceDate: '2026-04-01' }, 'itemsErrorToast'],
    ] as const;
    // Each step fills the field that the step before it reported, which pins the order of the
    // checks. Two organisations are passed because the choice is demanded only when there is more
    // than one.
    steps.forEach(([invoice, missing]) => expect(missingInZohoDocument(invoice, two)).toBe(missing));
    // One line has a rate but only a space for a name, the other a name but no rate. A name and a
    // rate on different lines do not add up to a usable item.
    const items = [line({ item: ' ', rate: 9 }), line({ item: 'Free' })];
    const nearly = { ...steps[3][0], items };
    expect(missingInZohoDocument(nearly, [])).toBe('itemsErrorToast');
    expect(
      missingInZohoDocument({ ...nearly, items: [...items, line({ item: 'Audit', rate: 1 })] }, []),
    ).toBeUndefined();
    // 'Free' is posted although its rate is 0, since the filter looks at the name alone.
    expect(toZohoRequest(nearly)).toMatchObject({ dueDate: null, items: [{ item: 'Free' }] });
  });
});

describe('requests', () => {
  let asked = '';
  const server = setupServer(
    http.all('*', ({ request }) => {
      const { pathname, search } = new URL(request.url);
      // Cuts off everything up to "/api/", so the expected addresses hold whatever host the calls
      // go to.
      asked = pathname.replace(/.*\/api\//, '') + search;
      return HttpResponse.json({ success: true });
    }),
  );
  beforeAll(() => server.listen());
  afterAll(() => server.close());

  // Empty dates vanish from the address instead of being sent as empty parameters. The id 'a&b'
  // has to be encoded, or its "&" would begin another parameter.
  it.each([
    [() => getZohoInvoices(), 'Invoice/zoho'],
    [() => getZohoInvoices('', '', '7'), 'Invoice/zoho?organizationId=7'],
    [
      () => getZohoInvoices('2026-04-01', '2027-03-31', '7'),
      'Invoice/zoho?fromDate=2026-04-01&toDate=2027-03-31&organizationId=7',
    ],
    [() => sendZohoBooksInvoice('12', ''), 'ZohoBooks/invoices/12/send'],
    [() => sendZohoBooksInvoice('12', 'a&b'), 'ZohoBooks/invoices/12/send?organizationId=a%26b'],
  ])('%s', async (send, address) => {
    await send();
    expect(asked).toBe(address);
  });
});

it('dates a document at night with the day that has begun', () => {
  // The time is local. In a zone ahead of UTC by more than two hours, such as India's, it is still
  // 31 March in UTC, so a date cut from the UTC time would be a day early. Only `Date` is faked;
  // timers run on.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-04-01T02:00') });
  expect(createEmptyZohoInvoice().invoiceDate).toBe('2027-04-01');
  vi.useRealTimers();
});
