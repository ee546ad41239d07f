/*
 * Describes the columns of the billing sheet as plain data and gives each one the value its rows
 * sort by. sortValueOf is called once with the lookups, the statuses and a fee function, and the
 * function it returns is then asked for one task and one column at a time. Names and labels are
 * looked up in the given lists, while amounts and payment states come through feeOf.
 */
import type { TextKey } from '@/catalogue/textKey';
import { toLocalDate } from '@/core/format/dates';
import type { Period } from '@/core/sheet/frame/SheetPeriod';
import { assigneeNamesOf, clientNameOf, projectNameOf } from '@/core/sheet/names/taskNames';
import type { SortState, SortValue } from '@/core/sheet/table/sheetSort';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { useTaskLookups } from '@/tasks/door';
import type { FilterColumn } from './billingFilters';
import { lastReceiptDateOf, paymentStates, type RowFee } from './paymentStates';

export type BillingColumn =
  FilterColumn | 'id' | 'completedDate' | 'billable' | 'fee' | 'received' | 'receivedDate' | 'balance';
export type BillingSort = SortState<BillingColumn>;

interface ColumnEntry {
  key: BillingColumn;
  labelKey: TextKey;
  /**
   * Absent on columns that can't be filtered, such as fee or balance.
   */
  filter?: FilterColumn;
}

export const columns: ColumnEntry[] = [
  { key: 'id', labelKey: 'taskBilling.colId' },
  { key: 'client', labelKey: 'taskBilling.colClient', filter: 'client' },
  { key: 'project', labelKey: 'taskBilling.colProject', filter: 'project' },
  { key: 'title', labelKey: 'taskBilling.colTitle', filter: 'title' },
  { key: 'assignee', labelKey: 'taskBilling.colAssignee', filter: 'assignee' },
  { key: 'completedDate', labelKey: 'taskBilling.colCompleted' },
  { key: 'billable', labelKey: 'taskBilling.colBillable' },
  { key: 'fee', labelKey: 'taskBilling.colFee' },
  { key: 'received', labelKey: 'taskBilling.colReceived' },
  { key: 'receivedDate', labelKey: 'taskBilling.colReceivedDate' },
  { key: 'balance', labelKey: 'taskBilling.colBalance' },
  { key: 'invoiceStatus', labelKey: 'taskBilling.colInvoiceStatus', filter: 'invoiceStatus' },
  { key: 'state', labelKey: 'taskBilling.colState', filter: 'state' },
];

/** With the actions. */
export const COLUMN_COUNT = columns.length + 1;

/**
 * A task without a completion date is placed by its target date.
 */
export const billingDateOf = ({ completedDate, targetDate }: TaskListEntry) => completedDate ?? targetDate;

/** The current month. */
export function getDefaultBillingRange(now = new Date()): Period {
  const [year, month] = [now.getFullYear(), now.getMonth()];
  // Day 0 of the next month is the last day of this one: for 10 February 2024 the range runs from
  // 1 to 29 February. Both ends are local midnight.
  return { startDate: new Date(year, month, 1), endDate: new Date(year, month + 1, 0) };
}

/**
 * Gives empty text when the task has no status or its id isn't in the list. Number on both sides
 * lets an id held as text, '3', match 3.
 */
export const invoiceStatusLabelOf = (
  { invoiceStatusId }: TaskListEntry,
  statuses: readonly OptionItem<number>[],
): string =>
  invoiceStatusId == null
    ? ''
    : (statuses.find(({ value }) => Number(value) === Number(invoiceStatusId))?.label ?? '');

/** What a task sorts by in each column. */
export function sortValueOf(
  { clients, projects, users }: ReturnType<typeof useTaskLookups>,
  statuses: readonly OptionItem<number>[],
  feeOf: (task: TaskListEntry) => RowFee,
): (task: TaskListEntry, column: BillingColumn) => SortValue {
  // Record makes the compiler ask for a sort value as soon as a column is added to BillingColumn.
  const values: Record<BillingColumn, (task: TaskListEntry) => SortValue> = {
    id: (task) => task.id || 0,
    client: (task) => clientNameOf(task, clients),
    project: (task) => projectNameOf(task, projects),
    title: (task) => task.title ?? '',
    assignee: (task) => assigneeNamesOf(task, users),
    completedDate: (task) => toLocalDate(billingDateOf(task))?.getTime(),
    billable: (task) => Number(task.isBillable === true),
    fee: (task) => feeOf(task).feeTotal,
    received: (task) => feeOf(task).receivedTotal,
    receivedDate: (task) => lastReceiptDateOf(feeOf(task).fees)?.getTime(),
    balance: (task) => feeOf(task).balance,
    invoiceStatus: (task) => invoiceStatusLabelOf(task, statuses),
    // Sorts by the place in paymentStates, not by the label: nofee gives 0, unpaid 1 and multi 4.
    state: (task) => paymentStates.indexOf(feeOf(task).state),
  };
  return (task, column) => values[column](task);
}
