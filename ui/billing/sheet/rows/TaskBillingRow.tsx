/*
 * Draws one task of the billing sheet as a table row: the cells from the column definitions, then
 * the actions. The stored amounts come from the task's fees and the typed draft is laid over them,
 * which gives the cells what to show and tells whether there is something to save. The row holds
 * no state itself; typing, saving and discarding go out through callbacks and come back as props.
 */
import { X } from 'lucide-react';
import { memo } from 'react';
import { cellsOf } from '@/core/sheet/columns/cellsOf';
import { isChanged, over } from '@/core/records/draft';
import type { TypedRow } from '@/core/records/rowDrafts';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { AddFeeAction } from '@/billing/fees/NewFee';
import { columns, type ShownBill } from './billingColumns';
import { amountsOf, type RowAmounts } from '../changes/checkAmounts';
import { feeOf } from '../list/paymentStates';
import { AccessBillingAddMenu, AccessBillingSaveButton } from './rowAccess';

/** What can be done in a row; the same for all rows, as thousands stand in one table. */
export interface RowActions extends Pick<
  ShownBill,
  'type' | 'discard' | 'save' | 'changeStatus' | 'openTask'
> {
  /**
   * Should stay the same function between renders: memo compares props by identity, so a new one
   * draws every row again.
   */
  add: (task: TaskListEntry, action: AddFeeAction) => unknown;
}

/**
 * The amounts are left out because the row works them out from the task and the draft.
 */
interface Props extends Omit<ShownBill, 'amounts'>, RowActions {
  task: TaskListEntry;
  /** What was typed in the row and isn't saved. */
  typed?: TypedRow<RowAmounts>;
  isSaving: boolean;
  isHighlighted: boolean;
}

/** A finished task with what was charged for it and what came in. */
export const TaskBillingRow = memo(function TaskBillingRow({
  task,
  typed,
  isSaving,
  isHighlighted,
  add,
  ...shown
}: Props) {
  const { id, title = '' } = task;
  const { discard, save, openTask, t } = shown;
  const stored = amountsOf(feeOf(task));
  // A draft may be there without differing from what is stored, so it is compared before save and
  // reset are offered.
  const hasChanges = typed !== undefined && isChanged(typed.draft, stored);
  // With a stored fee of 500 and 200 received, a draft of only fee 600 shows 600 and 200.
  const cells = { ...shown, amounts: typed ? over(stored, typed.draft) : stored };
  const marks = `${isHighlighted ? 'is-highlighted' : ''} ${hasChanges ? 'is-changed' : ''}`;
  // While saving, a spinner takes the place of all buttons. Otherwise the add menu stands first,
  // followed by save and reset in a changed row or by the button that opens the task in an
  // unchanged one.
  return (
    <tr className={`sheet-row ${marks}`} data-task={id}>
      {cellsOf(columns, task, cells)}
      <td className="col-actions">
        <span className="sheet-actions" role="group" aria-label={title} data-tour="tbill-row-actions">
          {isSaving ? (
            <span className="small-spinner billing-saving" role="status" aria-label={t('common.saving')} />
          ) : (
            <AccessBillingAddMenu onAdd={(action) => add(task, action)} t={t} />
          )}
          {!isSaving && hasChanges && (
            <>
              <AccessBillingSaveButton title={t('taskBilling.save')} onClick={() => save(id)} />
              <button
                type="button"
                className="sheet-action"
                title={t('taskBilling.reset')}
                aria-label={t('taskBilling.reset')}
                onClick={() => discard(id)}
              >
                <X size={15} aria-hidden />
              </button>
            </>
          )}
          {!isSaving && !hasChanges && (
            <button
              type="button"
              className="sheet-action"
              title={t('taskBilling.openTask')}
              aria-label={t('taskBilling.openTask')}
              onClick={() => openTask(id)}
            >
              <span className="sheet-dots" aria-hidden />
            </button>
          )}
        </span>
      </td>
    </tr>
  );
});
