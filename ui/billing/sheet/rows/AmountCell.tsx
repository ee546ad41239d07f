import type { TFunction } from 'i18next';
import { rowKeys } from '@/core/sheet/table/rowKeys';
import { formatAmount } from '@/billing/fees/amountTexts';
import type { BillingDraft } from '../changes/checkAmounts';
import type { RowFee } from '../list/paymentStates';

interface Props {
  taskId: number;
  field: keyof BillingDraft;
  label: string;
  rowFee: RowFee;
  /** What both inputs of the row show. */
  texts: BillingDraft;
  isSaving: boolean;
  onType: (texts: BillingDraft) => void;
  onEnter: () => void;
  onEscape: () => void;
  t: TFunction;
}

/** The fee or what was received for it, to be typed in place unless the task has several fees. */
export function AmountCell(props: Props) {
  const { taskId, field, label, rowFee, texts, isSaving, onType, onEnter, onEscape, t } = props;
  const tour = `tbill-row-${field}`;
  if (!rowFee.isEditable) {
    return (
      <td className="billing-amount" data-tour={tour} title={t('taskBilling.multiFeeHint')}>
        {formatAmount(field === 'fee' ? rowFee.feeTotal : rowFee.receivedTotal)}
      </td>
    );
  }
  return (
    <td className="billing-typed" data-tour={tour}>
      <input
        type="number"
        id={`tbill-${field}-${taskId}`}
        name={field}
        className="sheet-input"
        aria-label={label}
        placeholder={t('taskBilling.amountPlaceholder')}
        min={0}
        step={0.01}
        autoComplete="off"
        value={texts[field]}
        // A disabled field would lose the keyboard's place.
        readOnly={isSaving}
        onChange={(event) => onType({ ...texts, [field]: event.target.value })}
        onKeyDown={rowKeys(onEnter, onEscape)}
        // The wheel scrolls the sheet; in a field that has the focus it would change the amount.
        onWheel={(event) => event.currentTarget.blur()}
      />
    </td>
  );
}
