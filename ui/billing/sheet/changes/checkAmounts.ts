import { convertToCurrencyString } from '@/core/money/rupeeText';
import { toPaise } from '@/core/money/paise';
import type { TextKey } from '@/catalogue/textKey';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { parseAmount, toAmountInput } from '@/billing/fees/amountTexts';
import type { RowFee } from '../list/paymentStates';

export interface RowTexts {
  fee: string;
  received: string;
}

/** What is typed in a row. An untouched amount is no part of it: a colleague may change that one meanwhile. */
export interface BillingDraft extends Partial<RowTexts> {
  /** The fee over which another one was typed. */
  overFee?: number;
}

const storedTextsOf = ({ feeTotal, receivedTotal }: RowFee): RowTexts => ({
  fee: toAmountInput(feeTotal),
  received: toAmountInput(receivedTotal),
});

/** What the inputs of a row show. */
export const textsOf = (draft: BillingDraft | undefined, rowFee: RowFee): RowTexts => ({
  ...storedTextsOf(rowFee),
  ...draft,
});

export const isChanged = (draft: BillingDraft | undefined, rowFee: RowFee): boolean => {
  const stored = storedTextsOf(rowFee);
  const shown = textsOf(draft, rowFee);
  return shown.fee !== stored.fee || shown.received !== stored.received;
};

export interface TypedAmounts {
  fee?: number;
  received?: number;
  overFee?: number;
}

export const amountsOf = ({ fee = '', received = '', overFee }: BillingDraft): TypedAmounts => ({
  fee: parseAmount(fee),
  received: parseAmount(received),
  overFee,
});

interface Objection {
  text: TextKey;
  /** Named in the text. */
  amount?: string;
  /** The save goes on. */
  isWarning?: boolean;
}

/** Money that has come in goes away only with its receipt. */
export const alreadyReceived = (received: number): Objection => ({
  text: 'taskBilling.cannotReduceReceived',
  amount: convertToCurrencyString(received),
});

/** The first thing that speaks against saving the amounts that a row shows. */
export function objectionTo(
  { fee, received }: TypedAmounts,
  rowFee: RowFee,
  task: Pick<TaskListEntry, 'clientId'>,
): Objection | undefined {
  const feePaise = toPaise(fee ?? rowFee.feeTotal);
  const receivedPaise = toPaise(received ?? rowFee.receivedTotal);
  if ((fee ?? 0) < 0 || (received ?? 0) < 0) return { text: 'taskBilling.negativeAmount' };
  if (receivedPaise < toPaise(rowFee.receivedTotal)) return alreadyReceived(rowFee.receivedTotal);
  // A typed 0 takes the fee away, with its receipts once the user has agreed.
  if (fee === 0 && rowFee.single && receivedPaise === toPaise(rowFee.receivedTotal)) return undefined;
  if (receivedPaise > 0 && feePaise <= 0) return { text: 'taskBilling.feeRequiredForPayment' };
  if (rowFee.count === 0 && !task.clientId) return { text: 'taskBilling.clientRequired' };
  if (received !== undefined && receivedPaise > feePaise)
    return { text: 'taskBilling.receivedExceedsFee', isWarning: true };
  return undefined;
}
