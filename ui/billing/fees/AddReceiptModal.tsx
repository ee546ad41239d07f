/*
 * Shows the dialog that records money received for one fee and lists the payments already made,
 * which can be deleted there. A save checks the amount against the balance, reads the fee again to
 * find receipts the user has not seen, and then stores the receipt through the draft. Saving and
 * deleting each have their own useOneAtATime, so only a save puts the dialog into its loading
 * state. The ref hasFailed links a failed save to what follows: the next attempt skips the second
 * reading, and closing reports a possible change.
 */
import Receipt from 'lucide-react/icons/receipt-indian-rupee';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { deleteTaskFeePayment, getTaskPayments, saveReceiptOnce } from '@/core/api/taskFeeService';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { fromPaise, subtractMoney, toPaise } from '@/core/money/paise';
import { formatRupees } from '@/core/money/rupeeText';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import type { TaskFeePayment } from '@/core/types/taskFee';
import { FeeForm } from './FeeForm';
import { PaymentHistory } from './PaymentHistory';
import { paidNow } from './paidNow';
import { AmountField, DescriptionField, PaymentDayField, PaymentModeField } from './ReceivedFields';

interface Props {
  taskId: number;
  taskFeeId: number;
  feesAmount: number;
  totalPaid: number;
  /**
   * Also stands for what the user has seen: save compares the ids here with those on the server.
   */
  payments: readonly TaskFeePayment[];
  onClose: () => void;
  /** A receipt was stored, which is given if the server has named it, or deleted. */
  onPaymentAdded: (stored?: TaskFeePayment) => void;
  onPaymentDeleted: (id: number) => void;
}

const newReceipt = () => ({
  amount: '',
  paymentDate: paidNow(),
  paymentModeId: undefined as number | undefined,
  description: '',
});

type Form = ReturnType<typeof newReceipt>;

const drafts = draftsOf<Form>('receipts');

/** Records what was received for a fee, never more than is owed, and shows what came in before. */
export function AddReceiptModal(props: Props) {
  const { taskId, taskFeeId, feesAmount, totalPaid, payments } = props;
  const { onClose, onPaymentAdded, onPaymentDeleted } = props;
  const { t } = useTranslation();
  // The draft is kept by fee, so an amount typed for one fee does not turn up at another.
  const draft = useStartedDraft(drafts, `fee ${taskFeeId}`, newReceipt);
  const form = draft.value;
  const [error, setError] = useState('');
  const [deletingId, setDeletingId] = useState<number>();
  const saving = useOneAtATime();
  const deleting = useOneAtATime();
  /** The receipt may be there though its answer got lost. */
  const hasFailed = useRef(false);
  // After a failed save the caller is told without a receipt, since it is not known whether one
  // was stored.
  const close = draft.closeWith(() => {
    if (hasFailed.current) onPaymentAdded();
    onClose();
  });
  // With a fee of 1000 and 400 paid this is 600. The limit in save, its message and the history
  // all use this figure.
  const balance = subtractMoney(feesAmount, totalPaid);

  // Clears the error too, as it was about the entries before this change.
  const change = (fields: Partial<Form>) => {
    draft.type((old) => ({ ...old, ...fields }));
    setError('');
  };

  const save = async () => {
    // Both sides are compared in paise. With a balance of 600, "600" passes and "600.01" is
    // refused, and so are "0" and an empty field.
    const paise = toPaise(form.amount);
    if (paise <= 0) return setError('Please enter a valid payment amount');
    if (paise > toPaise(balance))
      return setError(`Payment amount cannot exceed balance of ${formatRupees(balance)}`);
    setError('');
    // Recorded by both of two colleagues it would count twice. One's own that got no answer does not.
    if (!hasFailed.current) {
      // Without an answer nothing is stored, because it could not be told whether a colleague has
      // recorded the same money.
      const fees = (await getTaskPayments(taskId))?.data;
      if (!fees) return setError(t('common.notSavedUnread'));
      const fee = fees.find(({ id }) => id === taskFeeId);
      if (!fee) return setError(t('records.gone'));
      // Any payment whose id is not in the list shown stops the save. If 7 and 8 are shown and the
      // server has 7, 8 and 9, the caller is told to catch up and the user sees why. Once 9 is
      // among the payments, the next press goes through. A payment that has disappeared does not
      // stop it.
      if (fee.payments?.some(({ id }) => !payments.some((shown) => shown.id === id))) {
        onPaymentAdded();
        return setError(t('payments.receivedMeanwhile'));
      }
    }
    // A mode that was not chosen is undefined in the form and is sent as null.
    const { description, paymentDate, paymentModeId = null } = form;
    const amount = fromPaise(paise);
    const receipt = { taskFeeId, amount, description, paymentDate, paymentModeId };
    // The form handed in is not used, since the receipt was built above from the checked amount.
    // The request id comes from the draft and goes along with it.
    const add = (_: Form, requestId: string) => saveReceiptOnce(receipt, requestId);
    const reply = (await draft.save({ add }, replySucceeded))?.data;
    if (!succeeded(reply)) {
      // Set for a refusal as well as for a missing answer. From here on save no longer compares
      // the receipts.
      hasFailed.current = true;
      const reasons = listErrorMessages(reply?.errorMessage).join(' ');
      return setError(reasons || 'Failed to save payment. Please try again.');
    }
    showSuccessToast('Payment saved successfully');
    // What the server returned wins over what was entered. Without a model the caller gets no
    // receipt, only the news that one was stored.
    onPaymentAdded(reply?.model && { ...receipt, ...reply.model });
    onClose();
  };

  // Runs apart from save and leaves the draft as it is, so a receipt half typed survives a
  // deletion.
  const remove = async (id: number) => {
    const title = 'Are you sure you want to delete this payment?';
    if (!(await confirmDialog({ title, icon: 'error', confirmText: 'Delete', danger: true }))) return;
    // Lets the history know which payment is being deleted; it is taken back as soon as the call
    // returns, whatever the outcome.
    setDeletingId(id);
    const reply = await deleteTaskFeePayment(id);
    setDeletingId(undefined);
    // A missing reply or an explicit success of false counts as failure. A reply that says nothing
    // about success counts as done.
    if (!reply || reply.data?.success === false)
      return setError('Failed to delete payment. Please try again.');
    showSuccessToast('Payment deleted successfully');
    // It may have named the balance that there was with this payment.
    setError('');
    // The first call names the payment that is gone; the second, without a receipt, reports that
    // the fee's receipts have changed.
    onPaymentDeleted(id);
    onPaymentAdded();
  };

  return (
    <ModalPopupV2
      title={
        <span className="fee-dialog-title">
          <Receipt size={18} aria-hidden /> {t('common.addPaymentReceipt')}
        </span>
      }
      okLabel="Add Payment"
      savingLabel="Processing..."
      isLoading={saving.busy}
      isWide
      onOkClick={() => void saving.run(save)}
      onCancelClick={close}
    >
      <FeeForm error={error} onSubmit={() => void saving.run(save)}>
        <AmountField
          name="amount"
          label={t('common.paymentAmount')}
          value={form.amount}
          onChange={(amount) => change({ amount })}
        />
        <PaymentDayField
          label={t('common.paymentDate')}
          value={form.paymentDate}
          onChange={(paymentDate) => change({ paymentDate })}
        />
        <PaymentModeField
          value={form.paymentModeId}
          onChange={(paymentModeId) => change({ paymentModeId })}
        />
        <DescriptionField
          placeholder="Enter payment description..."
          value={form.description}
          onChange={(description) => change({ description })}
        />
      </FeeForm>
      {payments.length > 0 && (
        <PaymentHistory
          payments={payments}
          totalPaid={totalPaid}
          balance={balance}
          deletingId={deletingId}
          onDelete={(id) => void deleting.run(() => remove(id))}
        />
      )}
    </ModalPopupV2>
  );
}
