import type { TFunction } from 'i18next';
import { getTaskPayments, saveTaskFee, saveTaskFeePayment, updateTaskFee } from '@/core/api/taskFeeService';
import { isTaskGone } from '@/core/api/taskService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { fromPaise, subtractMoney, toPaise } from '@/core/money/paise';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { warnOfChangedMeanwhile } from '@/core/records/warnOfChangedMeanwhile';
import type { TaskFee } from '@/core/types/taskFee';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { getTotalPaid } from '@/billing/fees/feeFigures';
import { paidNow } from '@/billing/fees/paidNow';
import type { RowFee } from '../list/paymentStates';
import { alreadyReceived, type TypedAmounts } from './checkAmounts';
import { deleteFeeWithReceipts } from './deleteFeeWithReceipts';

/**
 * What the sheet does next: "saved" shows the stored amounts, "stale" reads them again but keeps what was
 * typed, "kept" leaves everything as it is.
 */
export type SaveOutcome = 'saved' | 'stale' | 'kept';

const isMore = (amount: number | undefined, than: number) => toPaise(amount) > toPaise(than);

/** Stores the amounts typed in a row that has at most one fee. */
export async function saveRow(
  task: TaskListEntry,
  rowFee: RowFee,
  typed: TypedAmounts,
  t: TFunction,
): Promise<SaveOutcome> {
  // Others may have charged the task since the sheet was read: a fee must not be raised twice.
  const fees = (await getTaskPayments(task.id))?.data;
  if (!fees) {
    const isGone = await isTaskGone(task.id);
    showErrorToast(t(isGone ? 'records.gone' : 'taskBilling.saveError'));
    return isGone ? 'stale' : 'kept';
  }
  const stop = (text: string): SaveOutcome => {
    showErrorToast(text);
    return 'stale';
  };
  if (fees.length > 1) return stop(t('taskBilling.multiFeeChanged'));
  const [fee] = fees;
  if (!rowFee.single) return fee ? stop(t('taskBilling.feeExists')) : createFee(task, typed, t);
  return fee ? changeFee(task, fee, typed, t) : stop(t('taskBilling.feeMissing'));
}

async function createFee(
  { id: taskId, clientId, title = '' }: TaskListEntry,
  { fee, received }: TypedAmounts,
  t: TFunction,
): Promise<SaveOutcome> {
  const reply = await saveTaskFee(
    {
      taskId,
      clientId,
      feesAmount: fromPaise(toPaise(fee)),
      paidAmount: fromPaise(toPaise(received)),
      description: title,
      paymentDate: paidNow(),
      type: 'Payment',
      paymentModeId: null,
    },
    crypto.randomUUID(),
  );
  if (!succeeded(reply?.data)) {
    showErrorMessages(reply?.data?.errorMessage, t('taskBilling.saveError'));
    return 'kept';
  }
  showSuccessToast(t('taskBilling.feeSaved'));
  return 'saved';
}

async function changeFee(
  { title = '' }: TaskListEntry,
  current: TaskFee,
  { fee, received, overFee = current.feesAmount }: TypedAmounts,
  t: TFunction,
): Promise<SaveOutcome> {
  const paid = getTotalPaid(current);
  if (received !== undefined && isMore(paid, received)) {
    const { text, amount } = alreadyReceived(paid);
    showErrorToast(t(text, { amount }));
    return 'stale';
  }
  const feeNow = toPaise(current.feesAmount);
  if (fee !== undefined && ![toPaise(overFee), toPaise(fee)].includes(feeNow)) {
    warnOfChangedMeanwhile([t('common.totalFeeAmount')]);
    return 'stale';
  }
  if (fee !== undefined && toPaise(fee) === 0) {
    const outcome = await deleteFeeWithReceipts(current, t);
    return outcome === 'removed' ? 'saved' : outcome === 'refused' ? 'stale' : 'kept';
  }

  const now = paidNow();
  if (fee !== undefined && toPaise(fee) !== feeNow) {
    const reply = await updateTaskFee({
      id: current.id,
      feesAmount: fromPaise(toPaise(fee)),
      description: current.description || title,
      paymentDate: current.paymentDate || now,
      type: current.type || 'Payment',
      invoiceId: current.invoiceId,
    });
    if (!succeeded(reply?.data)) {
      showErrorMessages(reply?.data?.errorMessage, t('taskBilling.saveError'));
      // It may be there though its answer got lost.
      return 'stale';
    }
    showSuccessToast(t('taskBilling.feeUpdated'));
  }
  if (received !== undefined && isMore(received, paid)) {
    const amount = subtractMoney(received, paid);
    const receipt = {
      taskFeeId: current.id,
      amount,
      description: title,
      paymentDate: now,
      paymentModeId: null,
    };
    if (!(await saveTaskFeePayment(receipt))?.data?.id) {
      showErrorToast(t('taskBilling.saveError'));
      return 'stale';
    }
    showSuccessToast(t('taskBilling.paymentSaved', { amount: convertToCurrencyString(amount) }));
  }
  return 'saved';
}
