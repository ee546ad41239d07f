/*
 * Draws one amount of a row, the fee or what was received, as a number input or as plain text. It
 * keeps no state: the input shows the amounts handed in, and each change goes up through onType
 * with only its own field.
 */
import type { TFunction } from 'i18next';
import { rowKeys } from '@/core/sheet/table/rowKeys';
import { formatAmount, parseAmount } from '@/billing/fees/amountTexts';
import type { RowAmounts } from '../changes/checkAmounts';
import type { RowFee } from '../list/paymentStates';

interface Props {
  taskId: number;
  field: keyof RowAmounts;
  label: string;
  rowFee: RowFee;
  /** What both inputs of the row show. */
  amounts: RowAmounts;
  isReadOnly: boolean;
  onType: (typed: RowAmounts) => void;
  onEnter: () => void;
  onEscape: () => void;
  t: TFunction;
}

/** The fee or what was received for it, to be typed in place unless the task has several fees. */
export function AmountCell(props: Props) {
  const { taskId, field, label, rowFee, amounts, isReadOnly, onType, onEnter, onEscape, t } = props;
  // Gives tbill-row-fee or tbill-row-received, the marks by which the guided tour finds these
  // cells.
  const tour = `tbill-row-${field}`;
  if (!rowFee.isEditable) {
    return (
      <td className="billing-amount" data-tour={tour} title={t('taskBilling.multiFeeHint')}>
        {formatAmount(field === 'fee' ? rowFee.feeTotal : rowFee.receivedTotal)}
      </td>
    );
  }
  // An amount that isn't set becomes empty text, as React would stop controlling an input whose
  // value is undefined.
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
        value={amounts[field] ?? ''}
        readOnly={isReadOnly}
        onChange={(event) => onType({ [field]: parseAmount(event.target.value) })}
        onKeyDown={rowKeys(onEnter, onEscape)}
      />
    </td>
  );
}
