import { invoiceNumberAt } from '@/core/rules/billingCompany';
import type { Call } from '../http/call';
import { today } from '../http/days';
import { refuse } from '../http/reply';
import { lastRunning, type Numbering } from './gst/documentSeries';
import type { BillingEntityRow, InvoiceRow } from './records';
import { financialYearOf } from './gst/returnPeriod';
import { readSellers } from './gst/sellers';

/** Upper and lower case are one number. */
const key = (number: string) => number.toUpperCase();

type Issued = Pick<InvoiceRow, 'invoiceNumber' | 'invoiceDate' | 'invoiceSettingsId'>;

type SellerId = number | null | undefined;

/** Under one GSTIN each number stands for one invoice of a financial year, whichever billing company issues it. */
function sharesNumbersWith(call: Call, sellerId: SellerId): (id: SellerId) => boolean {
  const { sellerOf, gstinOf } = readSellers(call);
  const [seller, gstin] = [sellerOf(sellerId), gstinOf(sellerId)];
  return (id) => sellerOf(id) === seller || (Boolean(gstin) && gstinOf(id) === gstin);
}

function issuedUnder(call: Call, sellerId: SellerId): InvoiceRow[] {
  const isOne = sharesNumbersWith(call, sellerId);
  return call.tables.invoices.of(call.companyId).filter((invoice) => isOne(invoice.invoiceSettingsId));
}

const isSameNumber = (one: Issued, other: Issued) =>
  key(one.invoiceNumber) === key(other.invoiceNumber) &&
  financialYearOf(one.invoiceDate) === financialYearOf(other.invoiceDate);

/** `known` is the invoice as it was before a change; it may keep its number. */
export const isNumberTaken = (call: Call, invoice: Issued, known?: InvoiceRow): boolean =>
  !(known && isSameNumber(known, invoice)) &&
  issuedUnder(call, invoice.invoiceSettingsId).some((one) => one !== known && isSameNumber(one, invoice));

/**
 * The running number of the next invoice: one that is already used must not be offered, be it typed by hand. A firm
 * that has chosen none counts on through the years.
 */
function freeNumber(
  call: Call,
  entity: BillingEntityRow,
  from = entity.startingNumber ?? 0,
  day = today(),
): number {
  const year = financialYearOf(day);
  const taken = new Set(
    issuedUnder(call, entity.id)
      .filter(({ invoiceDate }) => !from || financialYearOf(invoiceDate) === year)
      .map(({ invoiceNumber }) => key(invoiceNumber)),
  );
  let running = from || 1;
  while (taken.has(key(invoiceNumberAt(entity, running)))) running += 1;
  return running;
}

/** How the next invoice of that day is numbered: one dated back goes on with the count of its own year. */
export function numberingOn(
  call: Call,
  entity: BillingEntityRow,
  day: string,
): Numbering & Pick<BillingEntityRow, 'startingNumber'> {
  const year = financialYearOf(day);
  const { invoiceNoPrefix, invoiceNoPostfix, startingNumber } = entity;
  const present = { invoiceNoPrefix, invoiceNoPostfix, startingNumber };
  if (year === financialYearOf(today())) return present;
  const ofThatYear = issuedUnder(call, entity.id).filter(
    ({ invoiceDate }) => financialYearOf(invoiceDate) === year,
  );
  const last = lastRunning(
    ofThatYear.map(({ invoiceNumber }) => invoiceNumber),
    entity,
  );
  if (!last) return present;
  const { running, ...former } = last;
  const isSameCount = invoiceNumberAt(former, 0) === invoiceNumberAt(entity, 0);
  const from = Math.max(running + 1, isSameCount ? (startingNumber ?? 0) : 0);
  return { ...former, startingNumber: freeNumber(call, { ...entity, ...former }, from, day) };
}

/** Called after a change of the settings: a number that was chosen begins the count, or is refused. */
export function beginAt(call: Call, entity: BillingEntityRow): void {
  const start = entity.startingNumber || 1;
  const free = freeNumber(call, entity, start);
  if (free !== start)
    refuse(
      `This financial year has an invoice ${invoiceNumberAt(entity, start)} already. The next free number is ${free}.`,
    );
  if (start !== entity.startingNumber)
    call.tables.billingEntities.update(entity.id, { startingNumber: start });
}

/**
 * After a change to the numbers in use, for all billing companies that share them; without an id the default one issues
 * the invoices. The number that was offered is used up, also by an invoice that was dated back into the last year.
 */
export function countOn(call: Call, entityId: SellerId, issued?: string): void {
  const { billingEntities } = call.tables;
  const isOne = sharesNumbersWith(call, entityId);
  for (const entity of billingEntities.of(call.companyId).filter(({ id }) => isOne(id))) {
    const start = entity.startingNumber ?? 0;
    const isOffered = start > 0 && issued && key(issued) === key(invoiceNumberAt(entity, start));
    const running = freeNumber(call, entity, isOffered ? start + 1 : start);
    if (running !== (start || 1)) billingEntities.update(entity.id, { startingNumber: running });
  }
}
