import { sumMoney } from '@/core/money/paise';
import { billingStatusId } from '../shared/fixedLists';
import type { Tables } from '../store/Database';
import type { TaskRow } from '../store/rows';

/** As the office sees it from what was charged and what came in. */
function billingStatusOf(charged: number, received: number): string {
  if (charged <= 0) return 'To Be Invoiced';
  if (received <= 0) return 'Invoiced';
  return received < charged ? 'Partially Paid' : 'Fully Paid';
}

/** What the fees of a task and their receipts say now; nothing where it holds already, or was written off by hand. */
function statusChange({ fees, payments }: Tables, { id, invoiceStatusId }: TaskRow) {
  const own = fees.of(id);
  const charged = sumMoney(own.map(({ feesAmount }) => feesAmount));
  const received = sumMoney(own.flatMap((fee) => payments.of(fee.id)).map(({ amount }) => amount));
  const next = billingStatusId(billingStatusOf(charged, received));
  return [next, billingStatusId('Written Off')].includes(invoiceStatusId ?? 0)
    ? undefined
    : { invoiceStatusId: next };
}

/** Whoever changes a task's fees or receipts ends with this: a task that is charged must not look as if it weren't. */
export function followFees({ tables }: { tables: Tables }, taskId: number) {
  const task = tables.tasks.get(taskId);
  const change = task && statusChange(tables, task);
  if (change) tables.tasks.update(taskId, { ...change, updatedDate: new Date().toISOString() });
}

/** Once for each data file: in older ones the billing status was set by hand alone. */
export function settleBillingStatuses(tables: Tables) {
  // The makers' own firm stands in every file.
  const [makers] = tables.companies.all();
  if (!makers || makers.areBillingStatusesSettled) return;
  tables.companies.update(makers.id, { areBillingStatusesSettled: true });
  const charged = new Set(tables.fees.all().flatMap((fee) => (fee.feesAmount > 0 ? fee.taskId : [])));
  for (const id of charged) {
    const task = tables.tasks.get(id);
    const change = task && statusChange(tables, task);
    if (change) tables.tasks.update(id, change);
  }
}
