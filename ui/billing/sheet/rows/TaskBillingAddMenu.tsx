import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { AddDropdownButton } from '@/billing/fees/AddDropdownButton';

export type AddFeeAction = 'payment' | 'advance';

const actions: [AddFeeAction, TextKey][] = [
  ['payment', 'taskBilling.addPayment'],
  ['advance', 'taskBilling.addAdvance'],
];

/** What a row offers to charge its task. */
export function TaskBillingAddMenu({ onAdd }: { onAdd: (action: AddFeeAction) => void }) {
  const { t } = useTranslation();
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
