/*
 * Shows a fee's receipts as a table, between a heading with the paid and outstanding amounts and a
 * footer that repeats the total. Both amounts arrive as props and are not summed from the rows, so
 * the caller must keep them in step with the list. Nothing is deleted here: a row's button hands
 * the receipt's id to the caller, and the row whose id comes back as the one being deleted shows a
 * spinner in place of its button.
 */
import History from 'lucide-react/icons/history';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton } from '@/core/access/accessButtons';
import { PlainTable } from '@/core/controls/display/PlainTable';
import { localDateFormat } from '@/core/format/dates';
import { formatRupees } from '@/core/money/rupeeText';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { TaskFeePayment } from '@/core/types/taskFee';
import { usePaymentModes } from './paymentModes';
import './PaymentHistory.css';

interface Props {
  payments: readonly TaskFeePayment[];
  totalPaid: number;
  balance: number;
  /**
   * Holds one id at a time, so the other rows keep their delete buttons while this receipt is
   * being deleted.
   */
  deletingId?: number;
  onDelete: (id: number) => void;
}

/**
 * Created once outside the component, so the button gets the same array on every render.
 */
const mayDelete = [permissions.delete];

/** The receipts of a fee. */
export function PaymentHistory({ payments, totalPaid, balance, deletingId, onDelete }: Props) {
  const { t } = useTranslation();
  // A receipt stores only the id of its mode. Where that id is missing or matches nothing in this
  // list, the column shows "-".
  const modes = usePaymentModes();
  return (
    <section className="payment-history">
      <header>
        <h3>
          <History size={15} aria-hidden /> Payment History
        </h3>
        <span>
          Paid: <strong>{formatRupees(totalPaid)}</strong> | Balance: <strong>{formatRupees(balance)}</strong>
        </span>
      </header>
      <PlainTable headers={['Date', 'Amount', t('common.paymentMode'), 'Description', '']}>
        {payments.map(({ id, paymentDate, amount, paymentModeId, description }) => (
          <tr key={id}>
            <td className="is-short">{localDateFormat(paymentDate) || 'N/A'}</td>
            <td className="is-short">
              <strong>{formatRupees(amount)}</strong>
            </td>
            <td className="is-short">{modes.find((mode) => mode.id === paymentModeId)?.mode ?? '-'}</td>
            <td>{description || '-'}</td>
            <td className="is-short payment-history-action">
              {id === deletingId ? (
                <span
                  className="small-spinner fee-deleting"
                  role="status"
                  aria-label={t('spoken.deleting')}
                />
              ) : (
                <AccessDeleteIconButton
                  featureCode={features.TaskPayments}
                  permission={mayDelete}
                  title="Delete payment"
                  onClick={() => onDelete(id)}
                />
              )}
            </td>
          </tr>
        ))}
      </PlainTable>
      <footer>
        <span>Total Paid</span>
        <strong>{formatRupees(totalPaid)}</strong>
      </footer>
    </section>
  );
}
