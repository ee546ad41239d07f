/*
 * Draws the receipts of one fee, or a line of text if there are none, and tells how tall the
 * result is. FeeTable and FeeRow use receiptsHeight for the space they give it, so that sum must
 * change along with the rows drawn here.
 */
import { useTranslation } from 'react-i18next';
import { localDateFormat } from '@/core/format/dates';
import { StatusColourPill } from '@/core/controls/display/StatusPills';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import type { TaskFeeReportRow } from '@/core/types/taskFee';
import { modeOf, paymentState, type PaymentModeNames } from './feeState';

/** The same heights stand in the styles: the table draws only what is in sight. */
export const receiptsHeight = ({ payments }: TaskFeeReportRow): number =>
  payments?.length ? 24 + 34 * (payments.length + 1) : 44;

/** What was received against one fee. */
export function ReceiptTable({ fee, modes }: { fee: TaskFeeReportRow; modes: PaymentModeNames }) {
  const { t } = useTranslation();
  // The same test as in receiptsHeight: a null, missing or empty list counts as no receipts and
  // takes a height of 44.
  if (!fee.payments?.length)
    return <p className="fee-no-receipts">{t('common.noPaymentReceiptsRecorded')}</p>;
  // The head counts as one row beside the receipts, so three of them take 24 + 34 * 4 = 160.
  return (
    <table className="fee-receipts">
      <thead>
        <tr>
          <th>{t('common.paymentDescription')}</th>
          <th className="is-figure">{t('common.totalAmount')}</th>
          <th className="is-figure">{t('common.amountReceived')}</th>
          <th>{t('common.paymentDate')}</th>
          <th>{t('common.paymentStatus')}</th>
          <th>{t('common.paymentMode')}</th>
        </tr>
      </thead>
      <tbody>
        {fee.payments.map((payment, place) => {
          // Each receipt is held against the whole fee, not added to the earlier ones: a fee of
          // 1000 paid in two halves of 500 shows Partially Paid on both lines.
          const state = paymentState(fee.feesAmount, payment.amount);
          return (
            <tr key={place}>
              <td title={payment.description ?? ''}>{payment.description || '—'}</td>
              <td className="is-figure">{convertToCurrencyString(fee.feesAmount)}</td>
              <td className="is-figure">{convertToCurrencyString(payment.amount)}</td>
              <td>{localDateFormat(payment.paymentDate) || '—'}</td>
              <td>
                <StatusColourPill color={state.color} label={state.label} />
              </td>
              <td>{modeOf(payment, modes)}</td>
            </tr>
          );
        })}
      </tbody>
    </table>
  );
}
