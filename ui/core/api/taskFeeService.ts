/*
 * Handles the fees of a task, the receipts paid against them, and the task's invoice status. New
 * fees and receipts go through `createOnce` with the caller's request id. A saved receipt is put
 * into an envelope here, so that callers can read it like a saved fee.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { inTurn } from '../http/inTurn';
import { listOf } from '../http/promised';
import type { InvoiceStatus, PaymentMode, TaskFee, TaskFeeChange, TaskFeePayment } from '../types/taskFee';
import type { Unsaved } from '../types/unsaved';

/** Each fee comes with its receipts. */
export const getTaskPayments = (taskId: number): HttpReply<TaskFee[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/TaskFee`));

export const saveTaskFee = (fee: Unsaved<TaskFee>, requestId: string): HttpReply<ApiEnvelope<TaskFee>> =>
  createOnce('TaskFee', fee, requestId);

export const updateTaskFee = (fee: TaskFeeChange): HttpReply<ApiEnvelope<TaskFee>> =>
  httpHelper.put('TaskFee', fee);

/** A refusal gives its reason in `message`. */
export const deleteTaskFee = (feeId: number): HttpReply<ApiEnvelope> => httpHelper.delete(`TaskFee/${feeId}`);

/** The server replies with the stored receipt itself: its `id` shows that it was stored. */
export async function saveReceiptOnce(
  receipt: Unsaved<TaskFeePayment>,
  requestId: string,
): HttpReply<ApiEnvelope<TaskFeePayment>> {
  const reply = await createOnce<TaskFeePayment>('TaskFee/payments', receipt, requestId);
  const stored = reply?.data as TaskFeePayment | undefined;
  // A body with an id, say `{ id: 9 }`, becomes `{ success: true, model: { id: 9 } }`, with the
  // rest of the reply kept. A body without one passes through untouched, and so does a missing
  // reply.
  return reply && stored?.id ? { ...reply, data: { success: true, model: stored } } : reply;
}

export const deleteTaskFeePayment = (paymentId: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`TaskFee/payments/${paymentId}`);

export const getPaymentModes = (): HttpReply<PaymentMode[]> =>
  listOf(httpHelper.get('TaskFee/payment-modes'));

export const getInvoiceStatuses = (): HttpReply<InvoiceStatus[]> =>
  listOf(httpHelper.get('Filter/InvoiceStatuses'));

/**
 * The key is spelt exactly as in `updateTask`, so both changes to one task fall under the same
 * key; `Tasks/7` would be a different one. The request is handed over as a function, so that
 * `inTurn` decides when it starts.
 */
export const updateTaskInvoiceStatus = (taskId: number, invoiceStatusId: number): HttpReply<ApiEnvelope> =>
  inTurn(`tasks/${taskId}`, () => httpHelper.patch(`Tasks/${taskId}/invoicestatus`, { invoiceStatusId }));
