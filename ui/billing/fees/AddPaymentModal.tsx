/*
 * Shows the dialog that records a new fee or advance on a task, or changes a stored fee. What is
 * typed lives in a draft, and its amounts stay text until they are sent. On save the amounts are
 * checked, then the draft is stored through add or edit, which both take their common fields from
 * feeOf. Two refs carry what happened past the save: hasFailed decides whether closing also
 * reports to onGivenUp, and isHeldBack ends a save without an error when a change was not sent.
 */
import Banknote from 'lucide-react/icons/banknote';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { getTaskPayments, saveTaskFee, updateTaskFee } from '@/core/api/taskFeeService';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { fromPaise, toPaise } from '@/core/money/paise';
import { changeListed } from '@/core/records/changeListed';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft, type Lay } from '@/core/records/useDraft';
import type { TaskFee, TaskFeeChange } from '@/core/types/taskFee';
import type { Unsaved } from '@/core/types/unsaved';
import { FeeForm } from './FeeForm';
import { paidNow } from './paidNow';
import { AmountField, DescriptionField, PaymentDayField, PaymentModeField } from './ReceivedFields';

interface AddPaymentModalProps {
  taskId?: number;
  clientId?: number | null;
  /** Proposed as the description. */
  taskTitle?: string;
  /** The fee to change; without it a new one is recorded. */
  editFee?: TaskFee;
  /** Money received before the fee is fixed. */
  isAdvance?: boolean;
  onClose: () => void;
  /** The fee was stored. */
  onPaymentAdded: () => void;
  /** Closed after a save that failed: when only its answer got lost, the fee is there all the same. */
  onGivenUp: () => void;
}

/**
 * A new fee starts with the task's title and the value of paidNow(). A stored fee without a date
 * keeps the field empty, so that editing does not bring in a date nobody chose. The paid amount
 * starts empty either way, as it is asked for with new fees only.
 */
const startOf = (editFee?: Unsaved<TaskFeeChange>, taskTitle?: string) => ({
  feesAmount: editFee ? String(editFee.feesAmount) : '',
  paidAmount: '',
  paymentModeId: undefined as number | undefined,
  paymentDate: editFee ? (editFee.paymentDate ?? '') : paidNow(),
  description: (editFee ? editFee.description : taskTitle) ?? '',
});

type Form = ReturnType<typeof startOf>;

const drafts = draftsOf<Form>(undefined, {
  labels: {
    feesAmount: 'common.totalFeeAmount',
    description: 'clientGroups.description',
    paymentDate: 'common.date',
  },
});

/**
 * Goes through paise and back, so that typed text becomes a number of rupees: "12.50" gives 12.5.
 * Sent amounts and comparisons both use it.
 */
const rupees = (typed: string) => fromPaise(toPaise(typed));

/**
 * The fields that a new fee and a changed one have in common. The paid amount and its mode are
 * left out because only add sends them.
 */
const feeOf = ({ feesAmount, description, paymentDate }: Form) => ({
  feesAmount: rupees(feesAmount),
  description,
  paymentDate,
});

/** Records a fee or an advance on a task, with what was received along with it, or changes a fee. */
export function AddPaymentModal(props: AddPaymentModalProps) {
  const { taskId, clientId, taskTitle, editFee, isAdvance = false } = props;
  const { onClose, onPaymentAdded, onGivenUp } = props;
  const { t } = useTranslation();
  const draft = useStartedDraft(drafts, editFee?.id ?? 'new', () => startOf(editFee, taskTitle));
  const { value: form, type: enter } = draft;
  const [error, setError] = useState('');
  const { busy, run } = useOneAtATime();
  const hasFailed = useRef(false);
  /** The user has been told of a colleague's change, and is to look at it first. */
  const isHeldBack = useRef(false);
  // Reports a failed save before closing, so the caller hears of a fee that may be stored even
  // though the user gave up.
  const close = draft.closeWith(() => {
    if (hasFailed.current) onGivenUp();
    onClose();
  });
  // Decides both whether the payment mode is asked for and whether add sends it.
  const hasPayment = rupees(form.paidAmount) > 0;

  const change = (fields: Partial<Form>) => {
    enter((old) => ({ ...old, ...fields }));
    setError('');
  };
  // Emptying the amount or typing 0 also drops the chosen mode. A mode picked for 200 therefore
  // does not come back unseen when another amount is typed later.
  const changePaid = (paidAmount: string) =>
    // How nothing was paid is no question.
    change(rupees(paidAmount) > 0 ? { paidAmount } : { paidAmount, paymentModeId: undefined });

  const type = isAdvance ? ('Advance' as const) : ('Payment' as const);
  // The cast of taskId holds because save refuses a new fee without one. A mode that was not
  // chosen is sent as null.
  const add = (entered: Form, requestId: string) =>
    saveTaskFee(
      {
        ...feeOf(entered),
        type,
        taskId: taskId as number,
        clientId,
        paidAmount: rupees(entered.paidAmount),
        paymentModeId: (hasPayment && entered.paymentModeId) || null,
      },
      requestId,
    );
  // Gives changeListed a way to read the task's fees and a function that lays the draft over a
  // fee. That function works on the fee it is handed, or on editFee if it gets none, and returns
  // undefined when lay yields no merged form.
  const edit = (id: number, lay: Lay<Form>) => {
    const layFee = (newest: Unsaved<TaskFeeChange> = editFee!): TaskFeeChange | undefined => {
      const stored = startOf(newest);
      // "500.00" is no other amount than 500.
      const isSame = rupees(stored.feesAmount) === rupees(form.feesAmount);
      // The typed spelling is put into the stored side when the amounts are equal. With "500.00"
      // typed and 500 stored, the stored text would be "500", and lay would see a difference where
      // there is none. With 600 stored, "600" stays and the difference shows.
      const merged = lay(isSame ? { ...stored, feesAmount: form.feesAmount } : stored);
      isHeldBack.current = !merged;
      return merged && { id, ...feeOf(merged), type };
    };
    // A caller that edits may leave out taskId, as the fee names its own task.
    const read = () => getTaskPayments(taskId ?? editFee!.taskId);
    return changeListed<TaskFeeChange>(read, updateTaskFee)(id, layFee);
  };

  const save = async () => {
    // Only a new fee needs the task from the props.
    if (!editFee && !taskId) return setError('Task ID is required');
    // An advance shows no field for the fee amount, so it is not asked for one. For a payment an
    // empty amount is refused, while "0" passes.
    if (!isAdvance && (!form.feesAmount || toPaise(form.feesAmount) < 0))
      return setError('Please enter a valid fee amount');
    if (toPaise(form.paidAmount) < 0) return setError('Please enter a valid payment amount');
    setError('');
    // A ref keeps its value between attempts, so a save held back earlier would otherwise silence
    // the outcome of this one.
    isHeldBack.current = false;
    const reply = (await draft.save(editFee ? { change: edit } : { add }, replySucceeded))?.data;
    // Must come before the check of the reply. A change that was held back would otherwise count
    // as a failed save, show the general error and set hasFailed.
    if (isHeldBack.current) return undefined;
    if (!succeeded(reply)) {
      // Stays set while the dialog is open. If a later attempt succeeds, save calls onClose
      // directly and not close, so onGivenUp is not called as well.
      hasFailed.current = true;
      const reasons = listErrorMessages(reply?.errorMessage).join(' ');
      return setError(reasons || 'Failed to save fee. Please try again.');
    }
    showSuccessToast(editFee ? 'Payment updated successfully' : 'Payment saved successfully');
    onPaymentAdded();
    onClose();
  };

  const title = editFee
    ? t('common.editFeePayment', 'Edit Fee Payment')
    : isAdvance
      ? 'Add Advance'
      : t('common.addFeePayment');
  return (
    <ModalPopupV2
      title={
        <span className="fee-dialog-title">
          <Banknote size={18} aria-hidden /> {title}
        </span>
      }
      isLoading={busy}
      onOkClick={() => void run(save)}
      onCancelClick={close}
    >
      <FeeForm error={error} onSubmit={() => void run(save)}>
        {!isAdvance && (
          <AmountField
            name="feesAmount"
            label={t('common.totalFeeAmount')}
            value={form.feesAmount}
            onChange={(feesAmount) => change({ feesAmount })}
          />
        )}
        {!editFee && (
          <AmountField
            name="paidAmount"
            label={t('common.initialPaymentAmount')}
            value={form.paidAmount}
            onChange={changePaid}
          />
        )}
        {!editFee && hasPayment && (
          <PaymentModeField
            value={form.paymentModeId}
            onChange={(paymentModeId) => enter((old) => ({ ...old, paymentModeId }))}
          />
        )}
        <PaymentDayField
          label={t('common.date')}
          value={form.paymentDate}
          onChange={(paymentDate) => change({ paymentDate })}
        />
        <DescriptionField
          placeholder="Enter fee description..."
          value={form.description}
          onChange={(description) => change({ description })}
        />
      </FeeForm>
    </ModalPopupV2>
  );
}
