import type { TFunction } from 'i18next';
import { X } from 'lucide-react';
import { memo, type ReactElement } from 'react';
import { Pill } from '@/core/controls/display/Pill';
import { formatSheetDate } from '@/core/sheet/cells/dueDates';
import { SheetAvatars } from '@/core/sheet/cells/SheetAvatars';
import type { StatusOption } from '@/core/sheet/cells/statusOption';
import { taskCells } from '@/core/sheet/cells/taskCells';
import { assigneeListOf, clientNameOf, projectNameOf } from '@/core/sheet/names/taskNames';
import { cellsInOrder } from '@/core/sheet/table/cellsInOrder';
import { isChanged, over } from '@/core/records/draft';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/door';
import { formatAmount } from '@/billing/fees/amountTexts';
import type { AddFeeAction } from '@/billing/fees/NewFee';
import { billingDateOf, columns, type BillingColumn } from '../list/billingColumns';
import { amountsOf, type RowAmounts } from '../changes/checkAmounts';
import type { TypedRow } from '../changes/typedAmounts';
import { lastReceiptDateOf, paymentStateColors, paymentStateLabels } from '../list/paymentStates';
import { feeOf } from '../list/useBillingRows';
import { AmountCell } from './AmountCell';
import { AccessBillingAddMenu, AccessBillingSaveButton, AccessInvoiceStatusPill } from './rowAccess';

/** What can be done in a row; the same object for all rows, as thousands stand in one table. */
export interface RowActions {
  type: (taskId: number, typed: RowAmounts) => void;
  discard: (taskId: number) => void;
  save: (taskId: number) => void;
  changeStatus: (task: TaskListEntry, invoiceStatusId: number) => void;
  add: (task: TaskListEntry, action: AddFeeAction) => unknown;
  openTask: (taskId: number) => void;
}

interface Props {
  task: TaskListEntry;
  /** What was typed in the row and isn't saved. */
  typed?: TypedRow;
  isSaving: boolean;
  isHighlighted: boolean;
  /** Raised when the status pill has to go back. */
  statusReset: number;
  statuses: readonly StatusOption<number>[];
  /** Amounts are typed by those who see the save button. */
  maySave: boolean;
  actions: RowActions;
  t: TFunction;
  language: string;
}

/** A finished task with what was charged for it and what came in. */
export const TaskBillingRow = memo(function TaskBillingRow({
  task,
  typed,
  isSaving,
  isHighlighted,
  statusReset,
  statuses,
  maySave,
  actions,
  t,
  language,
}: Props) {
  const { clients, projects, users } = useTaskLookups();
  const { id, title = '', invoiceStatusId } = task;
  const rowFee = feeOf(task);
  const { state, count, balance, fees } = rowFee;
  const clientName = clientNameOf(task, clients);
  const projectName = projectNameOf(task, projects);
  const stored = amountsOf(rowFee);
  const hasChanges = typed !== undefined && isChanged(typed.draft, stored);

  const cell = {
    taskId: id,
    rowFee,
    amounts: typed ? over(stored, typed.draft) : stored,
    isReadOnly: !maySave,
    onType: (amounts: RowAmounts) => actions.type(id, amounts),
    onEnter: () => hasChanges && maySave && actions.save(id),
    onEscape: () => actions.discard(id),
    t,
  };
  const marks = `${isHighlighted ? 'is-highlighted' : ''} ${hasChanges ? 'is-changed' : ''}`;
  const cells: Record<BillingColumn, ReactElement> = {
    ...taskCells({
      id,
      clientName,
      projectName,
      title,
      onOpen: actions.openTask,
      tour: 'tbill-row-title',
    }),
    assignee: (
      <td>
        <SheetAvatars names={assigneeListOf(task, users)} />
      </td>
    ),
    completedDate: <td className="sheet-date">{formatSheetDate(billingDateOf(task), language)}</td>,
    billable: (
      <td data-tour="tbill-row-billable">
        <Pill
          tone={task.isBillable ? 'success' : 'secondary'}
          label={t(task.isBillable ? 'taskBilling.billableYes' : 'taskBilling.billableNo')}
        />
      </td>
    ),
    fee: <AmountCell {...cell} field="fee" label={t('taskBilling.colFee')} />,
    received: <AmountCell {...cell} field="received" label={t('taskBilling.colReceived')} />,
    receivedDate: (
      <td className="sheet-date" data-tour="tbill-row-received-date">
        {formatSheetDate(lastReceiptDateOf(fees), language)}
      </td>
    ),
    balance: (
      <td className={`billing-amount is-${state}`} data-tour="tbill-row-balance">
        {count === 0 ? '—' : formatAmount(balance)}
      </td>
    ),
    invoiceStatus: (
      <td data-tour="tbill-row-invoice-status">
        <AccessInvoiceStatusPill
          // A pill keeps what was picked in it; another key makes it show the task's own status again.
          key={`${invoiceStatusId}-${statusReset}`}
          statusId={invoiceStatusId == null ? undefined : Number(invoiceStatusId)}
          statusOptions={statuses}
          fallbackLabel={t('taskBilling.noInvoiceStatus')}
          ariaLabel={`${t('taskBilling.colInvoiceStatus')}: ${title}`}
          onStatusChange={(chosen) => actions.changeStatus(task, chosen)}
        />
      </td>
    ),
    state: (
      <td data-tour="tbill-row-state">
        <Pill
          colour={paymentStateColors[state]}
          label={
            <>
              {t(paymentStateLabels[state])}
              {state === 'multi' && ` ${t('taskBilling.multiFeeCount', { entries: count })}`}
            </>
          }
        />
      </td>
    ),
  };
  return (
    <tr className={`sheet-row ${marks}`} data-task={id}>
      {cellsInOrder(columns, cells)}
      <td>
        <span className="sheet-actions" role="group" aria-label={title} data-tour="tbill-row-actions">
          {isSaving ? (
            <span className="small-spinner billing-saving" role="status" aria-label={t('common.saving')} />
          ) : (
            <AccessBillingAddMenu onAdd={(action) => actions.add(task, action)} t={t} />
          )}
          {!isSaving && hasChanges && (
            <>
              <AccessBillingSaveButton title={t('taskBilling.save')} onClick={() => actions.save(id)} />
              <button
                type="button"
                className="sheet-action"
                title={t('taskBilling.reset')}
                aria-label={t('taskBilling.reset')}
                onClick={() => actions.discard(id)}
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
              onClick={() => actions.openTask(id)}
            >
              <span className="sheet-dots" aria-hidden />
            </button>
          )}
        </span>
      </td>
    </tr>
  );
});
