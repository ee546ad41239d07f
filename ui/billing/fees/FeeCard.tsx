/*
 * Draws one fee as a card with its amount, what was paid, its day and its status. Adding a receipt
 * and editing are left to the caller through onReceipt and onEdit, while deleting is carried out
 * here. That goes from the question to removeFee and ends in either onDeleted or onDeleteFailed.
 * The card keeps no copy of the fee, so what it shows changes only when the caller passes another
 * one.
 */
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { alertDialog, confirmDialog } from '@/core/feedback/dialogs';
import { showSuccessToast } from '@/core/feedback/toasts';
import { asset } from '@/core/files/asset';
import { localDateFormat } from '@/core/format/dates';
import { StatusPill } from '@/core/controls/display/StatusPills';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { TaskFee } from '@/core/types/taskFee';
import { AddReceiptButton } from './AddReceiptButton';
import { formatAmount } from './amountTexts';
import { feeStatusLooks, getStatusLabel, getTotalPaid } from './feeFigures';
import { removeFee } from './removeFee';
import './FeeCard.css';

interface Props {
  fee: TaskFee;
  onReceipt: () => void;
  onEdit: () => void;
  onDeleted: () => void;
  /** The fee is still there, but perhaps with other receipts. */
  onDeleteFailed: () => void;
}

/**
 * Made once outside the component, so that the access buttons get the same array at each render.
 */
const mayEdit = [permissions.edit];
const mayDelete = [permissions.delete];

/** Fees of own invoices are changed through their invoice. */
export const isInvoiceMirror = ({ type, invoiceId }: TaskFee): boolean =>
  type === 'Invoice' && Boolean(invoiceId);

export function FeeCard({ fee, onReceipt, onEdit, onDeleted, onDeleteFailed }: Props) {
  const { t } = useTranslation();
  const { busy: isDeleting, run } = useOneAtATime();
  // Serves twice: as the text of the pill and as the key to its look in feeStatusLooks. A new
  // status therefore needs an entry there.
  const status = getStatusLabel(fee);
  // An empty description gets the substitute too, which also keeps the link of an invoice's fee
  // from having no text to press.
  const description = fee.description || 'No description';

  // The question is asked before run starts, so the spinner takes the place of the delete button
  // only once the user has agreed. Declining changes nothing and calls neither callback.
  const remove = async () => {
    const question = { title: t('payments.deleteTitle'), confirmText: 'Delete', danger: true };
    if (!(await confirmDialog({ ...question, icon: 'error' }))) return;
    await run(async () => {
      // removeFee tells two things apart: whether the fee is gone, and whether a new receipt was
      // the reason that it is not. The second only chooses the text of the message.
      const { isRemoved, hasNewReceipt } = await removeFee(fee);
      if (!isRemoved) {
        // Called before the message is shown, so the caller can already bring the receipts up to
        // date while the user reads why the fee is still there.
        onDeleteFailed();
        const text = t(hasNewReceipt ? 'payments.newReceipt' : 'payments.failedErrorMessage');
        return alertDialog({ title: 'Error', text, icon: 'error' });
      }
      showSuccessToast(t('payments.deleteSuccessToast'));
      onDeleted();
    });
  };

  return (
    <article className="fee-card">
      <header>
        <h3>
          ₹{formatAmount(fee.feesAmount)}
          <small> | Paid: ₹{formatAmount(getTotalPaid(fee))}</small>
        </h3>
        <AccessEditIconButton
          featureCode={features.TaskPayments}
          permission={mayEdit}
          title={t('buttons.editFee')}
          onClick={onEdit}
        />
        {isDeleting ? (
          <span className="small-spinner fee-deleting" role="status" aria-label={t('spoken.deleting')} />
        ) : (
          <AccessDeleteIconButton
            featureCode={features.TaskPayments}
            permission={mayDelete}
            title={t('buttons.deleteFee')}
            onClick={() => void remove()}
          />
        )}
      </header>
      <p>
        {isInvoiceMirror(fee) ? (
          <button type="button" className="link-button" onClick={onEdit}>
            {description}
          </button>
        ) : (
          description
        )}
      </p>
      <footer>
        <span className="fee-card-day">
          <img src={asset('media/svg/calendar.svg')} width={14} height={14} alt="" />
          {localDateFormat(fee.paymentDate) || 'N/A'}
        </span>
        <StatusPill type={feeStatusLooks[status]} label={status} />
        <AddReceiptButton onClick={onReceipt} />
      </footer>
    </article>
  );
}
