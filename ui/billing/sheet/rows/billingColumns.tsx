/*
 * Defines the columns of the billing sheet, each with how it sorts, filters and draws its cell.
 * The first five take over shared task columns; where one is adapted, its filter is spread so that
 * only the placeholder changes. The others read amounts and states through feeOf. What a cell
 * needs beyond the task, such as lists, typed amounts and callbacks, arrives as ShownBill.
 */
import { Pill } from '@/core/controls/display/Pill';
import { toLocalDate } from '@/core/format/dates';
import { formatSheetDate } from '@/core/sheet/cells/dueDates';
import type { StatusOption } from '@/core/sheet/cells/statusOption';
import { named } from '@/core/sheet/columns/filterOptions';
import type { SheetColumn } from '@/core/sheet/columns/sheetColumn';
import {
  assigneeColumn,
  clientColumn,
  idColumn,
  projectColumn,
  titleColumn,
  type ShownTask,
  type TaskLists,
} from '@/core/sheet/columns/taskColumns';
import type { Period } from '@/core/sheet/frame/SheetPeriod';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { formatAmount } from '@/billing/fees/amountTexts';
import { amountCell, type TypedAmounts } from './amountCell';
import { AccessInvoiceStatusPill } from './rowAccess';
import {
  feeOf,
  lastReceiptDateOf,
  paymentStateColors,
  paymentStateLabels,
  paymentStates,
} from '../list/paymentStates';

/** The lists in which a charged task's names stand. */
export interface BillingLists extends TaskLists {
  /**
   * Used alike for sorting, for the filter options and for the pill.
   */
  statuses: readonly StatusOption<number>[];
}

/** What the cells of a charged task are drawn with besides the task. */
export interface ShownBill extends BillingLists, ShownTask, TypedAmounts {
  /** Raised when the status pill has to go back. */
  statusReset: number;
  /**
   * Gets the whole task along with the id of the status that was picked.
   */
  changeStatus: (task: TaskListEntry, invoiceStatusId: number) => void;
  language: string;
}

/**
 * Both the sorting and the cell use this, so a task without a completion date shows and sorts by
 * its target date.
 */
const billingDateOf = ({ completedDate, targetDate }: TaskListEntry) => completedDate ?? targetDate;

/**
 * Undefined when no receipt has a date.
 */
const lastReceiptOf = (task: TaskListEntry) => lastReceiptDateOf(feeOf(task).fees);

/**
 * Undefined for a task without a status or with one that isn't in the list. Number lets an id held
 * as text, '3', find the status 3.
 */
const statusIn = (statuses: BillingLists['statuses'], { invoiceStatusId }: TaskListEntry) =>
  invoiceStatusId == null ? undefined : statuses.find(({ id }) => id === Number(invoiceStatusId));

/** The columns before the actions. */
export const columns: readonly SheetColumn<TaskListEntry, BillingLists, ShownBill>[] = [
  idColumn,
  { ...clientColumn, filter: { ...clientColumn.filter, placeholder: 'taskBilling.selectClient' } },
  { ...projectColumn, filter: { ...projectColumn.filter, placeholder: 'taskBilling.selectProject' } },
  {
    ...titleColumn,
    label: 'taskBilling.colTitle',
    filter: { ...titleColumn.filter, placeholder: 'taskBilling.filterTitlePlaceholder' },
  },
  {
    ...assigneeColumn,
    label: 'taskBilling.colAssignee',
    filter: { ...assigneeColumn.filter, placeholder: 'taskBilling.selectAssignee' },
  },
  {
    key: 'completedDate',
    label: 'taskBilling.colCompleted',
    // Milliseconds, so that days compare as numbers; undefined without a date.
    sortBy: (task) => toLocalDate(billingDateOf(task))?.getTime(),
    filter: false,
    cell: (task, { language }) => ({
      className: 'sheet-date',
      children: formatSheetDate(billingDateOf(task), language),
    }),
  },
  {
    key: 'billable',
    label: 'taskBilling.colBillable',
    // Only true gives 1; false and an unset value both give 0.
    sortBy: ({ isBillable }) => Number(isBillable === true),
    filter: false,
    cell: ({ isBillable }, { t }) => ({
      children: (
        <Pill
          tone={isBillable ? 'success' : 'secondary'}
          label={t(isBillable ? 'taskBilling.billableYes' : 'taskBilling.billableNo')}
        />
      ),
      tour: 'tbill-row-billable',
    }),
  },
  {
    key: 'fee',
    label: 'taskBilling.colFee',
    // Sorts by the stored total, not by the draft, so typing a fee doesn't change the row's sort
    // value.
    sortBy: (task) => feeOf(task).feeTotal,
    filter: false,
    // The amounts in shown already include the draft, so the input shows what was typed before it
    // is saved.
    cell: (task, shown) => amountCell('fee', 'taskBilling.colFee', task, shown),
  },
  {
    key: 'received',
    label: 'taskBilling.colReceived',
    sortBy: (task) => feeOf(task).receivedTotal,
    filter: false,
    cell: (task, shown) => amountCell('received', 'taskBilling.colReceived', task, shown),
  },
  {
    key: 'receivedDate',
    label: 'taskBilling.colReceivedDate',
    sortBy: (task) => lastReceiptOf(task)?.getTime(),
    filter: false,
    cell: (task, { language }) => ({
      className: 'sheet-date',
      children: formatSheetDate(lastReceiptOf(task), language),
      tour: 'tbill-row-received-date',
    }),
  },
  {
    key: 'balance',
    label: 'taskBilling.colBalance',
    sortBy: (task) => feeOf(task).balance,
    filter: false,
    cell: (task) => {
      // The count decides on the dash, not the balance: a task without fees shows '—', while one
      // paid in full shows its balance of 0.
      const { state, count, balance } = feeOf(task);
      return {
        className: `billing-amount is-${state}`,
        children: count === 0 ? '—' : formatAmount(balance),
        tour: 'tbill-row-balance',
      };
    },
  },
  {
    key: 'invoiceStatus',
    label: 'taskBilling.colInvoiceStatus',
    // Sorts by the status name rather than its id; a task whose status isn't found has no value.
    sortBy: (task, { statuses }) => statusIn(statuses, task)?.name,
    filter: {
      // Made a number because the statuses have numeric ids.
      valuesOf: ({ invoiceStatusId }) => [Number(invoiceStatusId)],
      options: ({ statuses }) => named(statuses),
      placeholder: 'taskBilling.selectInvoiceStatus',
    },
    // If a pick is undone while the task keeps status 3, statusReset rises from 0 to 1, the key
    // goes from 3-0 to 3-1 and React builds the pill anew.
    cell: (task, { statuses, statusReset, changeStatus, t }) => ({
      children: (
        <AccessInvoiceStatusPill
          // A pill keeps what was picked in it; another key makes it show the task's own status again.
          key={`${task.invoiceStatusId}-${statusReset}`}
          statusId={task.invoiceStatusId == null ? undefined : Number(task.invoiceStatusId)}
          statusOptions={statuses}
          fallbackLabel={t('taskBilling.noInvoiceStatus')}
          ariaLabel={`${t('taskBilling.colInvoiceStatus')}: ${task.title ?? ''}`}
          onStatusChange={(chosen) => changeStatus(task, chosen)}
        />
      ),
      tour: 'tbill-row-invoice-status',
    }),
  },
  {
    key: 'state',
    label: 'taskBilling.colState',
    // Follows the order of paymentStates, so unpaid (1) and paid (3) keep their places whatever
    // the language of the labels.
    sortBy: (task) => paymentStates.indexOf(feeOf(task).state),
    filter: {
      // A list of one, as a task is in exactly one state.
      valuesOf: (task) => [feeOf(task).state],
      options: (_, t) =>
        paymentStates.map((state) => ({
          value: state,
          label: t(paymentStateLabels[state]),
          color: paymentStateColors[state],
        })),
      isShort: true,
    },
    // The label multi alone doesn't tell how many fees there are, so their number is added; a task
    // with three passes entries as 3.
    cell: (task, { t }) => {
      const { state, count } = feeOf(task);
      const label = t(paymentStateLabels[state]);
      return {
        children: (
          <Pill
            colour={paymentStateColors[state]}
            label={
              state === 'multi' ? `${label} ${t('taskBilling.multiFeeCount', { entries: count })}` : label
            }
          />
        ),
        tour: 'tbill-row-state',
      };
    },
  },
];

/** With the actions. */
export const COLUMN_COUNT = columns.length + 1;

/** The current month. */
export function getDefaultBillingRange(now = new Date()): Period {
  // Another month's range can be had by handing in a day of that month.
  const [year, month] = [now.getFullYear(), now.getMonth()];
  // Date carries the overflow: in December month + 1 is 12, read as January of the next year, and
  // day 0 steps back to 31 December.
  return { startDate: new Date(year, month, 1), endDate: new Date(year, month + 1, 0) };
}
