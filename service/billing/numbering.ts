import { invoiceNumberAt } from '@/core/rules/billingCompany';
import type { Call } from '../http/call';
import type { BillingEntityRow, InvoiceRow } from './records';
import { readSellers } from './gst/sellers';

/** Under one GSTIN each number stands for one invoice, whichever billing company issues it. */
export function takenNumbers(call: Call, sellerId: number | null | undefined): Set<string> {
  const { sellerOf, gstinOf } = readSellers(call);
  const [seller, gstin] = [sellerOf(sellerId), gstinOf(sellerId)];
  const isOfSeller = ({ invoiceSettingsId: id }: InvoiceRow) =>
    sellerOf(id) === seller || (gstin && gstinOf(id) === gstin);
  const issued = call.tables.invoices.of(call.companyId).filter(isOfSeller);
  return new Set(issued.map(({ invoiceNumber }) => invoiceNumber));
}

/** The running number of the next invoice: one that is already used must not be offered, be it typed by hand. */
export function freeNumber(call: Call, entity?: BillingEntityRow): number {
  const taken = takenNumbers(call, entity?.id);
  let running = entity?.startingNumber || 1;
  while (taken.has(invoiceNumberAt(entity ?? {}, running))) running += 1;
  return running;
}

/** After a change to the numbers in use; without an id the default billing company issues the invoices. */
export function countOn(call: Call, entityId: number | null | undefined): void {
  const { tables, companyId } = call;
  const entity = entityId
    ? tables.billingEntities.get(entityId)
    : tables.billingEntities.of(companyId).find((one) => one.isDefault);
  if (!entity) return;
  const running = freeNumber(call, entity);
  if (running !== (entity.startingNumber || 1))
    tables.billingEntities.update(entity.id, { startingNumber: running });
}
