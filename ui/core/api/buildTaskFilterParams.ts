/*
 * Turns the filters of the task list into query text. The table gives each field its name in the
 * query and a writer, and a writer answers with an empty string for a filter that is not set,
 * which leaves it out.
 */
import type { TaskListFilters } from '../types/taskListFilters';

/**
 * Zero, null and an empty string count as unset. The text is not encoded, so it must already fit a
 * query.
 */
const byId = (value: unknown) => (value ? String(value) : '');
/**
 * Typed text needs encoding: a bare "&" in "A & B" would end the value, so it is sent as
 * "A%20%26%20B".
 */
const bySearch = (value: unknown) => (value ? encodeURIComponent(String(value)) : '');
/**
 * An empty list joins to an empty string and is left out like a missing one.
 */
const byList = (value: unknown) => (Array.isArray(value) ? value.join(',') : '');
/**
 * False is left out as well, so it means no filter.
 */
const byTrue = (value: unknown) => (value === true ? 'true' : '');

/** Each filter with its name in the query. */
const FILTERS = {
  invoiceStatusId: ['invoiceStatusId', byId],
  isBillable: ['isBillable', byTrue],
  priorityId: ['priorityId', byId],
  lastUpdatedFrom: ['lastUpdatedFrom', byId],
  lastUpdatedTo: ['lastUpdatedTo', byId],
  targetDateFrom: ['targetDateFrom', byId],
  targetDateTo: ['targetDateTo', byId],
  completedDateFrom: ['completedDateFrom', byId],
  completedDateTo: ['completedDateTo', byId],
  idSearch: ['idSearch', bySearch],
  titleSearch: ['titleSearch', bySearch],
  contactSearch: ['contactSearch', bySearch],
  clientSearch: ['clientSearch', bySearch],
  clientIds: ['clientId', byList],
  projectIds: ['projectId', byList],
  assigneeIds: ['assignedTo', byList],
  reviewerIds: ['reviewerId', byList],
  statusIds: ['includeStatus', byList],
  tagIds: ['tagIds', byList],
  teamIds: ['teamId', byList],
} as const satisfies Record<
  keyof TaskListFilters,
  readonly [name: string, write: (value: unknown) => string]
>;

/**
 * The names used in the query, such as "clientId", not the field names, such as "clientIds".
 */
export type TaskFilterName = (typeof FILTERS)[keyof TaskListFilters][0];

/** The filters that are set, as text to append to a query that has its first value already. */
export function buildTaskFilterParams(filters: TaskListFilters): string {
  // The order is that of the table, whatever the order in `filters`. With `isBillable` true and
  // `clientIds` of 3 and 5 the result is "&isBillable=true&clientId=3,5".
  return Object.entries(FILTERS)
    .map(([field, [name, write]]) => {
      const value = write(filters[field as keyof TaskListFilters]);
      return value && `&${name}=${value}`;
    })
    .join('');
}
