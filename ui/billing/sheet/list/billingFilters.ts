/*
 * Holds the column filters of the billing sheet and builds the test that applies them.
 * filterFields ties each column to its field in BillingFilters, and both checking and clearing a
 * column go through that table. filterTest leaves the shared task columns to taskColumnTest and
 * adds invoice status and payment state; a task has to pass all of them.
 */
import { listed, taskColumnTest, type TaskColumnFilters } from '@/core/sheet/filters/taskColumnTest';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { PaymentState } from './paymentStates';

/** The column filters of the billing sheet; an empty one lets every task pass. */
export interface BillingFilters extends TaskColumnFilters {
  invoiceStatusIds: number[];
  states: PaymentState[];
}

export const filterColumns = ['client', 'project', 'title', 'assignee', 'invoiceStatus', 'state'] as const;
export type FilterColumn = (typeof filterColumns)[number];

export const filterFields = {
  client: 'clientIds',
  project: 'projectIds',
  title: 'title',
  assignee: 'assigneeIds',
  invoiceStatus: 'invoiceStatusIds',
  state: 'states',
} as const satisfies Record<FilterColumn, keyof BillingFilters>;

export const emptyBillingFilters = (): BillingFilters => ({
  clientIds: [],
  projectIds: [],
  assigneeIds: [],
  title: '',
  invoiceStatusIds: [],
  states: [],
});

/**
 * Blanks alone are no title filter, as they trim to length 0; a list counts once it holds an
 * entry.
 */
export function isColumnFiltered(filters: BillingFilters, column: FilterColumn): boolean {
  const value = filters[filterFields[column]];
  return (typeof value === 'string' ? value.trim() : value).length > 0;
}

/**
 * Returns a new object and leaves the given filters as they were.
 */
export const clearColumnFilter = (filters: BillingFilters, column: FilterColumn): BillingFilters => ({
  ...filters,
  [filterFields[column]]: emptyBillingFilters()[filterFields[column]],
});

export const hasAnyFilter = (filters: BillingFilters): boolean =>
  filterColumns.some((column) => isColumnFiltered(filters, column));

/** The test for one setting of the filters, prepared once for all tasks. */
export function filterTest(filters: BillingFilters): (task: TaskListEntry, state: PaymentState) => boolean {
  const passes = taskColumnTest(filters);
  const statuses = listed(filters.invoiceStatusIds);
  const states = listed(filters.states);
  return (task, state) =>
    passes(task) &&
    (!statuses || statuses.has(Number(task.invoiceStatusId))) &&
    (!states || states.has(state));
}

/**
 * Prepares the test anew at each call, so for a whole list call filterTest once and reuse its
 * result.
 */
export const matchesBillingFilters = (
  task: TaskListEntry,
  filters: BillingFilters,
  state: PaymentState,
): boolean => filterTest(filters)(task, state);
