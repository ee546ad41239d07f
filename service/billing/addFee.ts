/*
 * Records a fee on a task, along with any amount paid at the same time, and records receipts on
 * fees that stand already. Either way the rows are written first and followFees then works out the
 * task's billing status from them. The task or fee is taken as given, so a caller has to look it
 * up for the request beforehand.
 */
import { fromPaise, toPaise } from '@/core/money/paise';
import type { TaskFeeType } from '@/core/types/taskFee';
import type { Call } from '../http/call';
import { refuse } from '../http/reply';
import { idOrNull, num, text } from '../http/values';
import { named } from '../shared/named';
import { logActivity } from '../shared/logActivity';
import type { TaskRow } from '../store/rows';
import { followFees } from './billingStatus';
import type { FeeRow } from './records';

export const money = (value: unknown) => fromPaise(toPaise(num(value)));

export function addPayment(call: Call, fee: FeeRow, source: Record<string, unknown>, amount: number) {
  const payment = call.tables.payments.add({
    taskFeeId: fee.id,
    amount,
    description: text(source.description),
    paymentDate: text(source.paymentDate) || new Date().toISOString(),
    paymentModeId: idOrNull(source.paymentModeId),
  });
  // Has to come after the receipt is stored, since the status is summed from the stored rows: 400
  // received on a fee of 1000 makes the task Partially Paid.
  followFees(call, fee.taskId);
  return payment;
}

/** A fee of the task, with what was paid along with it. */
export function addFee(call: Call, task: TaskRow, source: Record<string, unknown>): FeeRow {
  const [feesAmount, paidAmount] = [money(source.feesAmount), money(source.paidAmount)];
  // A fee of 0 is one to be fixed later, as with an advance.
  if (feesAmount < 0 || paidAmount < 0) refuse('Amounts cannot be negative.');
  const fee = call.tables.fees.add({
    taskId: task.id,
    companyId: call.companyId,
    clientId: named(call, 'clients', source.clientId, task.clientId) ?? task.clientId,
    feesAmount,
    description: text(source.description),
    paymentDate: text(source.paymentDate) || new Date().toISOString(),
    type: (text(source.type) || 'Payment') as TaskFeeType,
    invoiceId: named(call, 'invoices', source.invoiceId),
    createdBy: call.user.id,
    createdDate: new Date().toISOString(),
  });
  // addPayment follows the fees itself, so the other branch serves a fee with nothing paid.
  // Without it a new fee of 1000 would leave the task at To Be Invoiced.
  if (paidAmount) addPayment(call, fee, source, paidAmount);
  else followFees(call, task.id);
  logActivity(call, task.id, 'Fee added');
  return fee;
}
