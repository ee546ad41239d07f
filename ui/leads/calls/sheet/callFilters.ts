/*
 * Holds the settings of the column filters and turns them into a test for rows. `callFilterFields`
 * links each column to its setting, and the checks for active filters go through that table.
 * `callFilterTest` prepares the wanted texts and sets once and returns a function that is then run
 * on each row.
 */
import { foldText } from '@/core/text/matchesText';
import { perRow } from '@/core/text/perRow';
import { askedDigits, digitsOf, textWithNumbers } from '@/core/text/phoneDigits';
import type { LeadCallAssignmentType, LeadCallRow, LeadCallStatus } from '@/core/rules/leadCall';
import { categoryOf, leadStatusOf } from './callTexts';

/** The column filters of a call sheet; an empty one lets every row pass. */
export interface CallFilters {
  company: string;
  phone: string;
  tagIds: number[];
  statuses: LeadCallStatus[];
  leadStatusIds: number[];
  sources: LeadCallAssignmentType[];
}

/**
 * A function rather than a constant, so that each caller gets arrays of its own.
 */
export const emptyCallFilters = (): CallFilters => ({
  company: '',
  phone: '',
  tagIds: [],
  statuses: [],
  leadStatusIds: [],
  sources: [],
});

/** The field that holds each column's filter. */
export const callFilterFields = {
  company: 'company',
  phone: 'phone',
  category: 'tagIds',
  status: 'statuses',
  leadStatus: 'leadStatusIds',
  source: 'sources',
} as const satisfies Record<string, keyof CallFilters>;

export type CallFilterColumn = keyof typeof callFilterFields;
export const callFilterColumns = Object.keys(callFilterFields) as CallFilterColumn[];

/**
 * Text counts once it holds more than blanks, a list once it has an entry: '  ' is no filter,
 * while [0] is one, because the length is tested and not the value.
 */
export function isCallColumnFiltered(filters: CallFilters, column: CallFilterColumn): boolean {
  const value = filters[callFilterFields[column]];
  return (typeof value === 'string' ? value.trim() : value).length > 0;
}

export const hasAnyCallFilter = (filters: CallFilters): boolean =>
  callFilterColumns.some((column) => isCallColumnFiltered(filters, column));

const companyOf = perRow(({ companyName }: LeadCallRow) => foldText(companyName));
const phoneOf = perRow(({ mobile }: LeadCallRow) => digitsOf(mobile));

/** The test for one setting of the filters, prepared once for all rows. */
export function callFilterTest(filters: CallFilters): (row: LeadCallRow) => boolean {
  // An empty list becomes undefined, which the test below skips; an empty set would reject every
  // row. The wider element type allows looking up a row value that is missing.
  const listed = <V>(values: V[]) => (values.length > 0 ? new Set<V | null | undefined>(values) : undefined);
  const company = foldText(filters.company.trim());
  const phone = askedDigits(filters.phone);
  const tags = listed(filters.tagIds);
  const statuses = listed(filters.statuses);
  const leadStatuses = listed(filters.leadStatusIds);
  const sources = listed(filters.sources);
  // All columns must pass, but within one list a single match is enough: tags [3, 5] accept a lead
  // that has only 3. Empty text needs no special case, since every string includes ''.
  return (row) =>
    companyOf(row).includes(company) &&
    phoneOf(row).includes(phone) &&
    (!tags || row.tags.some(({ id }) => tags.has(id))) &&
    (!statuses || statuses.has(row.callStatus)) &&
    (!leadStatuses || leadStatuses.has(row.statusId)) &&
    (!sources || sources.has(row.assignmentType));
}

/**
 * Prepares the whole test for a single row; for a list, call `callFilterTest` once and reuse its
 * result.
 */
export const matchesCallFilters = (row: LeadCallRow, filters: CallFilters): boolean =>
  callFilterTest(filters)(row);

/** What the search looks through. */
export const callSearchTextOf = perRow((row: LeadCallRow) =>
  textWithNumbers([row.companyName, row.contactPerson, row.mobile, categoryOf(row), leadStatusOf(row)]),
);
