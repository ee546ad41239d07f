/*
 * Fills a sample company with billing companies, bank accounts and a run of invoices. The billing
 * companies come first, as each invoice takes its number, its seller and its bank account from one
 * of them. Invoices are then made from the oldest to the newest, and each raises the count of its
 * billing company, from which the next one is numbered.
 */
import type { Invoice } from '@/core/types/invoice';
import { changeLine, createEmptyItem } from '@/core/rules/invoiceLines';
import { emptyBillingCompany, nextInvoiceNumber } from '@/core/rules/billingCompany';
import { DAY_MS } from '@/core/format/calendarUnits';
import { dayOf } from '../http/days';
import type { SampleWorld } from '../shared/sample/SampleWorld';
import { makeGstin } from '../shared/sample/taxNumbers';
import type { BillingEntityRow } from './records';

const SERVICES: [item: string, hsnCode: string, price: number][] = [
  ['GST return filing, monthly', '998231', 1500],
  ['Income tax return filing', '998232', 3500],
  ['Statutory audit', '998221', 45_000],
  ['Bookkeeping', '998222', 6000.5],
  ['TDS return, quarterly', '998231', 1250.75],
  ['Company secretarial work', '998212', 8000],
  ['Certificate of net worth', '998229', 2500],
  ['Advice on a notice', '998232', 7333.33],
];
/**
 * They lie five days apart: the first is dated 240 days back, the last one 5 days.
 */
const INVOICES = 48;

function addEntities({ tables, companyId }: SampleWorld): BillingEntityRow[] {
  // The state goes into the company and into its GSTIN alike, so the two agree.
  const stateId = companyId === 2 ? 33 : 29;
  const pan = companyId === 2 ? 'AAKFR4821M' : 'AAQFR7310K';
  const firm = tables.companies.update(companyId, { stateId, registrationNumber: makeGstin(stateId, pan) })!;
  const common = { ...emptyBillingCompany, companyId };
  const first = tables.billingEntities.add({
    ...common,
    isDefault: true,
    invoiceNoPrefix: 'INV-',
    startingNumber: 1,
    terms: '<p>Payment is due within 15 days.</p><p>Please quote the invoice number with your transfer.</p>',
  });
  // The first account of a billing company becomes its default, because none is counted for it at
  // that moment. The order of the calls below therefore matters.
  const account = (
    invoiceSettingsId: number,
    bankName: string,
    number: string,
    code: string,
    holder: string,
  ) =>
    tables.bankAccounts.add({
      invoiceSettingsId,
      label: '',
      bankName,
      bankAccountNumber: number,
      bankIFSCCode: code,
      bankswiftCode: '',
      bankAccountHolder: holder,
      upiId: '',
      isDefault: !tables.bankAccounts.countOf(invoiceSettingsId),
    });
  const main = account(first.id, 'Sample Bank', '000111222333', 'SMPL0000101', firm.name);
  tables.bankAccounts.update(main.id, { upiId: 'office@samplebank' });
  // Only company 2 goes on to a second account and a second billing company, which has a GSTIN of
  // another state.
  if (companyId !== 2) return [first];
  const second = account(first.id, 'Example Co-operative Bank', '990011228845', 'EXMP0000045', firm.name);
  tables.bankAccounts.update(second.id, { label: 'Audit fees' });
  const other = tables.billingEntities.add({
    ...common,
    isDefault: false,
    billingName: 'Menon Advisory LLP',
    registrationNumber: makeGstin(32, 'AAXFM2290P'),
    address: '2nd Floor, Marine Arcade\nMarine Drive\nKochi 682031',
    stateId: 32,
    countryId: 1,
    email: 'bills@menonadvisory.example',
    invoiceNoPrefix: 'MA/',
    invoiceNoPostfix: '/26',
    startingNumber: 1,
    terms: '',
  });
  account(other.id, 'Sample Bank', '000777888999', 'SMPL0000682', 'Menon Advisory LLP');
  return [first, other];
}

/** Billing companies with their accounts, and invoices of the last months; one has 60 lines. */
export function addInvoiceSample(world: SampleWorld) {
  const { tables, companyId, clients, random } = world;
  const entities = addEntities(world);
  for (let i = 0; i < INVOICES; i += 1) {
    // Every sixth invoice, at i = 5, 11 and so on up to 47, goes to the last billing company. With
    // a single one both choices are the same.
    const entity = entities[i % 6 === 5 ? entities.length - 1 : 0]!;
    // The long one goes to a client with a Tamil name.
    const isLong = i === INVOICES - 1;
    const client = clients[isLong ? 2 : (i * 5) % clients.length]!;
    // Taken before the row is added, because the empty first line and the ids of all lines are
    // made from it.
    const id = tables.invoices.idsFrom;
    let invoice: Invoice = {
      id,
      invoiceNumber: nextInvoiceNumber(entity),
      clientId: client.id,
      clientName: client.name,
      invoiceDate: `${dayOf(new Date(Date.now() - (INVOICES - i) * 5 * DAY_MS))}T00:00:00`,
      address: client.address ?? '',
      stateId: client.stateId ?? 0,
      invoiceSettingsId: entity.id,
      bankAccountId: tables.bankAccounts.of(entity.id)[0]?.id ?? null,
      amount: 0,
      discount: 0,
      tax: 0,
      totalAmount: 0,
      receivedAmount: 0,
      paidAmount: 0,
      status: 1,
      invoiceItems: [createEmptyItem(id, 'Item')],
    };
    for (let line = 0; line < (isLong ? 60 : random.int(1, 4)); line += 1) {
      const [item, hsnCode, amount] = random.pick(SERVICES);
      const discount = random.chance(0.2) ? 100 : 0;
      // Each change works on the result of the one before. No total is set here: the amounts start
      // at 0 and come from changeLine.
      for (const change of [{ item }, { hsnCode }, { amount }, { taxPercentage: 18 }, { discount }])
        invoice = changeLine(invoice, line, change);
    }
    // Every third invoice is paid in full. This has to follow the loop over the lines, since the
    // total is still growing there.
    if (i % 3 === 0) invoice = { ...invoice, receivedAmount: invoice.totalAmount };
    const invoiceItems = invoice.invoiceItems.map((line, n) => ({ ...line, id: id * 1000 + n + 1 }));
    tables.invoices.add({ ...invoice, companyId, invoiceItems });
    // The next round reads the raised count from the same entity object, so this relies on the
    // table changing its row in place. Otherwise all invoices of one billing company would get the
    // same number.
    tables.billingEntities.update(entity.id, { startingNumber: (entity.startingNumber || 1) + 1 });
  }
}
