/*
 * Stores the amounts typed in a billing row. saveRow reads the task's fees afresh, lays the typed
 * amounts over them and checks the result before anything is sent. A fee of 0 goes to
 * deleteFeeWithReceipts, and other amounts become the requests listed by stepsTo, sent in order.
 * The outcome says whether the row was stored and, where that is known, which amounts now hold.
 */
import type { TFunction } from 'i18next';
import { getTaskPayments, saveReceiptOnce, saveTaskFee, updateTaskFee } from '@/core/api/taskFeeService';
import { isTaskGone } from '@/core/api/taskService';
import { showErrorToast, showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { isUnanswered } from '@/core/http/requestIds';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { fromPaise, subtractMoney, toPaise } from '@/core/money/paise';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { changedTwice, over } from '@/core/records/draft';
import type { RowOutcome, TypedRow } from '@/core/records/rowDrafts';
import { warnOfChangedMeanwhile } from '@/core/records/warnOfChangedMeanwhile';
import type { TaskFee } from '@/core/types/taskFee';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { paidNow } from '@/billing/fees/paidNow';
import { rowFeeOf, type RowFee } from '../list/paymentStates';
import { amountsOf, objectionTo, type RowAmounts } from './checkAmounts';
import { deleteFeeWithReceipts } from './deleteFeeWithReceipts';

const labels = { fee: 'common.totalFeeAmount', received: 'invoice.receivedAmount' } as const;

/**
 * The request is wrapped in a function so that it goes out only when its turn comes.
 */
interface Step {
  send: () => HttpReply<ApiEnvelope>;
  savedText: string;
}

/** What makes the amounts of a task's only fee those that were typed. */
function stepsTo(
  { fee, received }: RowAmounts,
  { id: taskId, clientId, title = '' }: TaskListEntry,
  current: TaskFee | undefined,
  paid: number,
  requestId: string,
  t: TFunction,
): Step[] {
  const feesAmount = fromPaise(toPaise(fee));
  const now = paidNow();
  const receipt = { description: title, paymentDate: now, paymentModeId: null };
  // Without a fee, a single request raises it together with what was received.
  if (!current) {
    const paidAmount = fromPaise(toPaise(received));
    const raised = { taskId, clientId, feesAmount, paidAmount, type: 'Payment' as const, ...receipt };
    return [{ send: () => saveTaskFee(raised, requestId), savedText: t('taskBilling.feeSaved') }];
  }
  const { id, description, paymentDate, type, invoiceId } = current;
  const steps: Step[] = [];
  // An unchanged fee needs no request. A changed one goes before the receipt: typing 1500 and 700
  // over a fee of 1000 with 400 paid first raises the fee, then adds a receipt.
  if (fee !== undefined && toPaise(fee) !== toPaise(current.feesAmount))
    steps.push({
      send: () =>
        updateTaskFee({
          id,
          feesAmount,
          description: description || title,
          paymentDate: paymentDate || now,
          type: type || 'Payment',
          invoiceId,
        }),
      savedText: t('taskBilling.feeUpdated'),
    });
  // The input shows the total received, so the receipt is only for the difference: 700 typed over
  // 400 gives 300. With nothing typed the difference is 0 and no receipt is made.
  const amount = subtractMoney(received ?? paid, paid);
  if (amount > 0)
    steps.push({
      // The request id goes with what adds a record, a receipt or a new fee. The update of a fee
      // has none.
      send: () => saveReceiptOnce({ taskFeeId: id, amount, ...receipt }, requestId),
      savedText: t('taskBilling.paymentSaved', { amount: convertToCurrencyString(amount) }),
    });
  return steps;
}

/** Stores the amounts typed in a row that has at most one fee. Gives nothing when all is as it was. */
export async function saveRow(
  task: TaskListEntry,
  rowFee: RowFee,
  { draft, requestId }: Pick<TypedRow<RowAmounts>, 'draft' | 'requestId'>,
  t: TFunction,
): Promise<RowOutcome<RowAmounts> | undefined> {
  // Others may have charged the task since the sheet was read: a fee must not be raised twice.
  const fees = (await getTaskPayments(task.id))?.data;
  // The fees could not be read, so nothing is sent. A task that is gone is reported as not stored,
  // any other failure as no outcome.
  if (!fees) {
    const isGone = await isTaskGone(task.id);
    showErrorToast(t(isGone ? 'records.gone' : 'taskBilling.saveError'));
    return isGone ? { isStored: false } : undefined;
  }
  // From here the checks use the fees just read. The row as the sheet showed it only serves to
  // notice that its single fee has disappeared.
  const newestFee = rowFeeOf({ taskFee: fees });
  const newest = amountsOf(newestFee);
  const typed = over(newest, draft);
  const [current] = fees;
  const stop = (text: string): RowOutcome<RowAmounts> => {
    showErrorToast(text);
    return { isStored: false, known: newest };
  };
  if (fees.length > 1) return stop(t('taskBilling.multiFeeChanged'));
  if (rowFee.single && !current) return stop(t('taskBilling.feeMissing'));
  const objection = objectionTo(typed, newestFee, task);
  // A warning does not stop the save here and is shown only after the check for changes by others,
  // so it never appears for a save that ends there.
  if (objection && !objection.isWarning) return stop(t(objection.text, { amount: objection.amount }));
  const twice = changedTwice(draft, newest);
  if (twice.length > 0) {
    warnOfChangedMeanwhile(twice.map((field) => t(labels[field])));
    return { isStored: false, known: newest };
  }
  if (objection) showWarningToast(t(objection.text));
  if (!current && toPaise(typed.fee) === 0) return { isStored: false, known: typed };
  // Only an actual 0 removes the fee; an amount that is undefined does not.
  if (current && typed.fee === 0) {
    const outcome = await deleteFeeWithReceipts(current, t);
    if (outcome === 'removed') return { isStored: true, known: typed };
    // If the user declined, there is no outcome at all, as nothing was tried.
    return outcome === 'kept' ? undefined : { isStored: false };
  }
  // The first failure ends the loop, so no receipt is sent after a fee that could not be changed.
  // Steps that went through before it stay stored.
  for (const { send, savedText } of stepsTo(typed, task, current, newestFee.receivedTotal, requestId, t)) {
    const reply = await send();
    if (!succeeded(reply?.data)) {
      showErrorMessages(reply?.data?.errorMessage, t('taskBilling.saveError'));
      // A request without an answer may still have been carried out, so no amounts are given as
      // known.
      return { isStored: false, known: isUnanswered(reply) ? undefined : newest };
    }
    showSuccessToast(savedText);
  }
  return { isStored: true, known: typed };
}
