import type { ApiEnvelope } from '../http/apiEnvelope';
import { toInstant } from '../format/dates';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { inTurn } from '../http/inTurn';
import { listOf } from '../http/promised';
import { toPaise } from '../money/paise';
import type { InvoiceStatus, PaymentMode, TaskFee, TaskFeeChange, TaskFeePayment } from '../types/taskFee';
import type { Unsaved } from '../types/unsaved';

/** Each fee comes with its receipts. */
export const getTaskPayments = (taskId: number): HttpReply<TaskFee[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/TaskFee`));

type Dated = Pick<TaskFee, 'paymentDate' | 'description'>;

/** Forms send the very moment at which they were opened, so another entry of the same kind is told apart. */
const isSame = (known: Dated, sent: Dated): boolean =>
  (known.description ?? '') === (sent.description ?? '') &&
  Math.abs((toInstant(known.paymentDate)?.getTime() ?? 0) - (toInstant(sent.paymentDate)?.getTime() ?? 0)) <
    1000;

/** Charges a task, and only once though the answer gets lost. */
export const saveTaskFee = (fee: Unsaved<TaskFee>): HttpReply<ApiEnvelope<TaskFee>> =>
  createOnce<TaskFee>(fee, {
    send: () => httpHelper.post('TaskFee', fee, true),
    find: async () => {
      const isSent = (known: TaskFee) =>
        known.type === fee.type &&
        toPaise(known.feesAmount) === toPaise(fee.feesAmount) &&
        isSame(known, fee);
      const known = (await getTaskPayments(fee.taskId))?.data;
      return known && (known.find(isSent) ?? null);
    },
  });

export const updateTaskFee = (fee: TaskFeeChange): HttpReply<ApiEnvelope<TaskFee>> =>
  httpHelper.put('TaskFee', fee);

/** A refusal gives its reason in `message`. */
export const deleteTaskFee = (feeId: number): HttpReply<ApiEnvelope> => httpHelper.delete(`TaskFee/${feeId}`);

/** Replies with the stored receipt itself: its `id` shows that it was stored. */
export const saveTaskFeePayment = (payment: Unsaved<TaskFeePayment>): HttpReply<TaskFeePayment> =>
  httpHelper.post('TaskFee/payments', payment);

/** Stores a receipt of a task's fee, and only once though the answer gets lost. */
export async function saveReceiptOnce(
  taskId: number,
  receipt: Unsaved<TaskFeePayment>,
): Promise<TaskFeePayment | undefined> {
  const reply = await createOnce<TaskFeePayment>(receipt, {
    send: async () => {
      const sent = await httpHelper.post<TaskFeePayment>('TaskFee/payments', receipt, true);
      return sent && { ...sent, data: { success: Boolean(sent.data?.id), model: sent.data } };
    },
    find: async () => {
      const fees = (await getTaskPayments(taskId))?.data;
      const known = fees?.find(({ id }) => id === receipt.taskFeeId)?.payments ?? [];
      const isSent = (one: TaskFeePayment) =>
        toPaise(one.amount) === toPaise(receipt.amount) && isSame(one, receipt);
      return fees && (known.find(isSent) ?? null);
    },
  });
  return reply?.data?.success ? reply.data.model : undefined;
}

export const deleteTaskFeePayment = (paymentId: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`TaskFee/payments/${paymentId}`);

export const getPaymentModes = (): HttpReply<PaymentMode[]> =>
  listOf(httpHelper.get('TaskFee/payment-modes'));

export const getInvoiceStatuses = (): HttpReply<InvoiceStatus[]> =>
  listOf(httpHelper.get('Filter/InvoiceStatuses'));

export const updateTaskInvoiceStatus = (taskId: number, invoiceStatusId: number): HttpReply<ApiEnvelope> =>
  inTurn(`task ${taskId}`, () => httpHelper.patch(`Tasks/${taskId}/invoicestatus`, { invoiceStatusId }));
