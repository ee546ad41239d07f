import { convertToCurrencyString } from '@/core/money/rupeeText';
import { toPaise } from '@/core/money/paise';
import type { TextKey } from '@/catalogue/textKey';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { RowFee } from '../list/paymentStates';

/** The amounts that are typed in a row; none where an input is empty. */
export interface RowAmounts {
  fee?: number;
  received?: number;
}

/** What the inputs of a row show of what is stored. */
export const amountsOf = ({ feeTotal, receivedTotal }: RowFee): RowAmounts => ({
  fee: feeTotal > 0 ? feeTotal : undefined,
  received: receivedTotal > 0 ? receivedTotal : undefined,
});

interface Objection {
  text: TextKey;
  /** Named in the text. */
  amount?: string;
  /** The save goes on. */
  isWarning?: boolean;
}

/** The first thing that speaks against saving the amounts that a row shows. */
export function objectionTo(
  { fee, received }: RowAmounts,
  rowFee: RowFee,
  task: Pick<TaskListEntry, 'clientId'>,
): Objection | undefined {
  const feePaise = toPaise(fee ?? rowFee.feeTotal);
  const receivedPaise = toPaise(received ?? rowFee.receivedTotal);
  if ((fee ?? 0) < 0 || (received ?? 0) < 0) return { text: 'taskBilling.negativeAmount' };
  // Money that has come in goes away only with its receipt.
  if (receivedPaise < toPaise(rowFee.receivedTotal))
    return {
      text: 'taskBilling.cannotReduceReceived',
      amount: convertToCurrencyString(rowFee.receivedTotal),
    };
  // A typed 0 takes the fee away, with its receipts once the user has agreed.
  if (fee === 0 && rowFee.single && receivedPaise === toPaise(rowFee.receivedTotal)) return undefined;
  if (receivedPaise > 0 && feePaise <= 0) return { text: 'taskBilling.feeRequiredForPayment' };
  if (rowFee.count === 0 && !task.clientId) return { text: 'taskBilling.clientRequired' };
  if (received !== undefined && receivedPaise > feePaise)
    return { text: 'taskBilling.receivedExceedsFee', isWarning: true };
  return undefined;
}
