import type { TFunction } from 'i18next';
import type { TextKey } from '@/catalogue/textKey';
import { formatAmount, parseAmount } from '@/billing/fees/amountTexts';
import type { Cell } from '@/core/sheet/columns/sheetColumn';
import { rowKeys } from '@/core/sheet/table/rowKeys';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { RowAmounts } from '../changes/checkAmounts';
import { feeOf } from '../list/paymentStates';

/** What a row's amounts are typed with. */
export interface TypedAmounts {
  /** What both inputs of the row show. */
  amounts: RowAmounts;
  /** Amounts are typed by those who see the save button. */
  maySave: boolean;
  type: (taskId: number, typed: RowAmounts) => void;
  discard: (taskId: number) => void;
  save: (taskId: number) => void;
  t: TFunction;
}

/** The fee or what was received for it, to be typed in place unless the task has several fees. */
export function amountCell(
  field: keyof RowAmounts,
  label: TextKey,
  task: TaskListEntry,
  { amounts, maySave, type, discard, save, t }: TypedAmounts,
): Cell {
  const { isEditable, feeTotal, receivedTotal } = feeOf(task);
  const tour = `tbill-row-${field}`;
  if (!isEditable) {
    const amount = formatAmount(field === 'fee' ? feeTotal : receivedTotal);
    return { className: 'billing-amount', title: t('taskBilling.multiFeeHint'), tour, children: amount };
  }
  const { id } = task;
  return {
    className: 'billing-typed',
    tour,
    children: (
      <input
        type="number"
        id={`tbill-${field}-${id}`}
        name={field}
        className="sheet-input"
        aria-label={t(label)}
        placeholder={t('taskBilling.amountPlaceholder')}
        min={0}
        step={0.01}
        autoComplete="off"
        value={amounts[field] ?? ''}
        readOnly={!maySave}
        onChange={(event) => type(id, { [field]: parseAmount(event.target.value) })}
        onKeyDown={rowKeys(
          () => maySave && save(id),
          () => discard(id),
        )}
      />
    ),
  };
}
