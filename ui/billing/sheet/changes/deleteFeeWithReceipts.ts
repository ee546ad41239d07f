/*
 * Removes a fee, asking for consent first if money was received on it, and tells the user how it
 * went. The result lets the caller tell a refusal by the server side from a user who changed their
 * mind.
 */
import type { TFunction } from 'i18next';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import type { TaskFee } from '@/core/types/taskFee';
import { getTotalPaid } from '@/billing/fees/feeFigures';
import { removeFee } from '@/billing/fees/removeFee';

/** Asks first when receipts go with the fee. "kept" means that nothing was touched. */
export async function deleteFeeWithReceipts(
  fee: TaskFee,
  t: TFunction,
): Promise<'removed' | 'refused' | 'kept'> {
  // A fee without a list of payments counts as having none and is removed without a question.
  const receipts = fee.payments?.length ?? 0;
  if (receipts > 0) {
    const amount = convertToCurrencyString(getTotalPaid(fee));
    const isSure = await confirmDialog({
      icon: 'warning',
      title: t('taskBilling.deleteConfirmTitle'),
      html: t('taskBilling.deleteConfirmHtml', { receipts, amount }),
      confirmText: t('taskBilling.deleteConfirmButton'),
      accent: true,
    });
    if (!isSure) return 'kept';
  }
  const { isRemoved, reason } = await removeFee(fee);
  if (isRemoved) showSuccessToast(t('taskBilling.feeDeleted'));
  else showErrorToast(reason || t('taskBilling.deleteError'));
  // Either way a toast has been shown by now, so the caller need not add one.
  return isRemoved ? 'removed' : 'refused';
}
