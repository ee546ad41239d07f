/*
 * Draws a row's menu for adding a fee, with one entry for each pair in the table. Choosing an
 * entry passes its action to onAdd, and what then happens is up to the caller.
 */
import type { TFunction } from 'i18next';
import type { TextKey } from '@/catalogue/textKey';
import { AddDropdownButton } from '@/billing/fees/AddDropdownButton';
import type { AddFeeAction } from '@/billing/fees/NewFee';

/**
 * The entries appear in this order.
 */
const actions: [AddFeeAction, TextKey][] = [
  ['payment', 'taskBilling.addPayment'],
  ['advance', 'taskBilling.addAdvance'],
  ['invoice', 'taskBilling.addInvoice'],
  ['zohoInvoice', 'taskBilling.addZohoInvoice'],
  ['zohoBooksInvoice', 'taskBilling.addZohoBooksInvoice'],
];

/** What a row offers to charge its task. */
export function TaskBillingAddMenu({ onAdd, t }: { onAdd: (action: AddFeeAction) => unknown; t: TFunction }) {
  return (
    <AddDropdownButton
      isIcon
      className="sheet-action billing-add"
      tour="tbill-add"
      label={t('taskBilling.addFee')}
      items={actions.map(([action, key]) => ({ label: t(key), onClick: () => onAdd(action) }))}
    />
  );
}
