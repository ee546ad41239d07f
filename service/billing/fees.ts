/*
 * Serves the fees of tasks and their receipts, both for a single task and as a report over the
 * tasks the user can see. Adding goes through addFee and addPayment, which bring the billing
 * status up to date themselves; changing and deleting call followFees once the rows are changed.
 * The status can also be set by hand. Answers about fees are mostly built by TaskReader, not sent
 * as stored rows.
 */
import { sees, everybody, may, signedIn, admins, adminsOr } from '../access/access';
import { subtractMoney, sumMoney } from '@/core/money/paise';
import type { TaskFeeType } from '@/core/types/taskFee';
import { deleteRecord } from '../deletions/deleteRecord';
import type { Call } from '../http/call';
import { readPeriodEdge } from '../http/days';
import { done, notFound, refuse } from '../http/reply';
import { del, get, patch, post, put, type Route } from '../http/router';
import { num, text } from '../http/values';
import { named } from '../shared/named';
import { INVOICE_STATUSES, PAYMENT_MODES } from '../shared/fixedLists';
import { addFee, addPayment, money } from './addFee';
import { followFees } from './billingStatus';
import { feesInPeriod } from './feesInPeriod';
import type { FeeRow } from './records';
import { TaskReader } from '../shared/TaskReader';

/**
 * Changes to a fee or its receipts come through here, so the task behind the fee is looked up for
 * this user too, and not just the fee for the firm.
 */
function feeOf(call: Call, id: number): FeeRow {
  const fee = call.own(call.tables.fees, id);
  call.task(fee.taskId);
  return fee;
}

/**
 * Starts from the visible tasks and collects their fees, so a fee is listed only if its task is.
 */
function report(call: Call) {
  const { tables } = call;
  const reader = new TaskReader(call);
  const [from, to] = [readPeriodEdge(call.query('fromDate')), readPeriodEdge(call.query('toDate'))];
  const [clientId, projectId] = [call.queryId('clientId'), call.queryId('projectId')];
  return reader.visible().flatMap((task) => {
    // The filters look at the client and project of the task, not at the client stored with the
    // fee. A filter that is not given lets every task pass.
    if ((clientId && task.clientId !== clientId) || (projectId && task.projectId !== projectId)) return [];
    return feesInPeriod(call, task.id, from, to).map((row) => {
      const fee = reader.fee(row);
      const client = tables.clients.get(task.clientId ?? 0);
      const payments = (fee.payments ?? []).map((payment) => ({
        ...payment,
        paymentMode: PAYMENT_MODES.find((mode) => mode.id === payment.paymentModeId)?.mode ?? '',
      }));
      // Summed as money so that the comparison below is exact: 100.1 and 200.2 received on 300.3
      // leave 0, which is fully paid. A fee of 0 does not count as fully paid, whatever came in.
      const paid = sumMoney(payments.map((payment) => payment.amount));
      return {
        ...fee,
        payments,
        task: task.title,
        clientName: client?.name ?? '',
        contactPersonName: client?.contactPersonName ?? '',
        assigneeNames: reader.assignees(task).map((a) => a.assigneeName ?? ''),
        createdBy: reader.nameOf(row.createdBy),
        taskStatus: tables.statuses.get(task.status)?.name ?? '',
        isFullyPaid: fee.feesAmount > 0 && subtractMoney(fee.feesAmount, paid) <= 0,
      };
    });
  });
}

function create(call: Call) {
  const fee = addFee(call, call.taskToAddTo(num(call.body.taskId)), call.body);
  return done(new TaskReader(call).fee(fee));
}

function update(call: Call) {
  const { body, tables } = call;
  const fee = feeOf(call, num(body.id));
  if (num(body.feesAmount) < 0) refuse('Amounts cannot be negative.');
  // Only fields present in the request are written. Sending an id and a feesAmount of 1000 leaves
  // description, date, type and invoice alone, while a description sent empty is cleared.
  tables.fees.update(fee.id, {
    ...('feesAmount' in body && { feesAmount: money(body.feesAmount) }),
    ...('description' in body && { description: text(body.description) }),
    ...('paymentDate' in body && { paymentDate: text(body.paymentDate) }),
    ...('type' in body && { type: (text(body.type) || 'Payment') as TaskFeeType }),
    ...('invoiceId' in body && { invoiceId: named(call, 'invoices', body.invoiceId, fee.invoiceId) }),
  });
  followFees(call, fee.taskId);
  return done(new TaskReader(call).fee(fee));
}

function remove(call: Call) {
  const fee = feeOf(call, call.id());
  // Refused while the fee has receipts. The status is worked out afterwards, or the deleted fee
  // would still be counted.
  deleteRecord(call, 'fees', fee.id);
  followFees(call, fee.taskId);
  return done();
}

function receive(call: Call) {
  const fee = feeOf(call, num(call.body.taskFeeId));
  const amount = money(call.body.amount);
  // Unlike a fee, which may be 0, a receipt needs an amount above it.
  if (amount <= 0) refuse('Please enter an amount.');
  return addPayment(call, fee, call.body, amount);
}

/**
 * The chosen status holds until the fees or receipts change next. A task charged 1000 with nothing
 * received and set to Fully Paid then returns to Invoiced; just Written Off stays.
 */
function setInvoiceStatus(call: Call) {
  const task = call.task(call.id());
  const invoiceStatusId = num(call.body.invoiceStatusId);
  if (!INVOICE_STATUSES.some((status) => status.id === invoiceStatusId))
    refuse('This billing status does not exist.');
  call.tables.tasks.update(task.id, { invoiceStatusId, updatedDate: new Date().toISOString() });
  return done();
}

export const feeRoutes: Route[] = [
  get('taskFee', sees(['TaskPayments', 'CostAnalysis'], adminsOr('ShowReportToAllUsers')), report),
  get('tasks/{id}/taskFee', sees('TaskPayments', everybody), (call) => {
    const reader = new TaskReader(call);
    return call.tables.fees.of(call.task(call.id()).id).map((fee) => reader.fee(fee));
  }),
  post('taskFee', sees('TaskPayments', everybody), create),
  put('taskFee', may('TaskPayments', ['Create', 'Edit'], everybody), update),
  del('taskFee/{id}', may('TaskPayments', 'Delete', everybody), remove),
  get('taskFee/payment-modes', signedIn, () => PAYMENT_MODES),
  post('taskFee/payments', sees('TaskPayments', everybody), receive),
  del('taskFee/payments/{id}', may('TaskPayments', 'Delete', everybody), (call) => {
    const payment = call.tables.payments.get(call.id()) ?? notFound();
    // Finds the task through the fee and checks both before the receipt goes; followFees needs the
    // task's id afterwards.
    const { taskId } = feeOf(call, payment.taskFeeId);
    deleteRecord(call, 'payments', payment.id);
    followFees(call, taskId);
    return done();
  }),
  patch('tasks/{id}/invoicestatus', may('TaskPayments', 'Edit', admins), setInvoiceStatus),
];
