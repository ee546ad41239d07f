/*
 * Describes the columns of the call sheet as plain data: label, filter and the value to sort by.
 * The column names are derived from this one object, so the sort type, the column lists and
 * `callSortValue` follow when an entry is added or removed. The order of the entries is the order
 * of the columns.
 */
import type { TextKey } from '@/catalogue/textKey';
import { toInstant } from '@/core/format/dates';
import type { SortState, SortValue } from '@/core/sheet/table/sheetSort';
import type { LeadCallRow } from '@/core/rules/leadCall';
import type { CallFilterColumn } from './callFilters';
import { categoryOf, leadStatusOf, ownerOf, stateLanguageOf } from './callTexts';

interface ColumnEntry {
  labelKey: TextKey;
  filter?: CallFilterColumn;
  /** Without it the column doesn't sort. */
  sortValue?: (row: LeadCallRow) => SortValue;
}

/**
 * `satisfies` checks each entry while keeping the exact keys; a plain type annotation would widen
 * `CallColumn` to any string.
 */
const columns = {
  company: {
    labelKey: 'leadCalls.columns.companyName',
    filter: 'company',
    sortValue: (row) => row.companyName ?? '',
  },
  phone: {
    labelKey: 'leadCalls.columns.phoneNumber',
    filter: 'phone',
    sortValue: (row) => row.mobile ?? '',
  },
  state: { labelKey: 'leadCalls.columns.stateLanguage', sortValue: stateLanguageOf },
  category: { labelKey: 'leadCalls.columns.category', filter: 'category', sortValue: categoryOf },
  status: {
    labelKey: 'leadCalls.columns.quickUpdate',
    filter: 'status',
    sortValue: (row) => row.callStatus,
  },
  leadStatus: { labelKey: 'leadCalls.columns.leadStatus', filter: 'leadStatus', sortValue: leadStatusOf },
  notPicked: { labelKey: 'leadCalls.columns.strikes', sortValue: (row) => row.notPickedCount },
  nextActionDate: {
    labelKey: 'leadCalls.columns.nextActionDate',
    // Sorts by the moment in milliseconds, and gives undefined when there is no date to read.
    sortValue: (row) => toInstant(row.nextActionDate)?.getTime(),
  },
  notes: { labelKey: 'leadCalls.columns.notes' },
  owner: { labelKey: 'leadCalls.columns.owner', sortValue: ownerOf },
  source: {
    labelKey: 'leadCalls.columns.source',
    filter: 'source',
    sortValue: (row) => row.assignmentType,
  },
} satisfies Record<string, ColumnEntry>;

export type CallColumn = keyof typeof columns;
export type CallSort = SortState<CallColumn>;

const allColumns = (Object.entries(columns) as [CallColumn, ColumnEntry][]).map(([key, entry]) => ({
  key,
  ...entry,
}));
const ownColumns = allColumns.filter(({ key }) => key !== 'owner');

/** The columns before the row's buttons. */
export const callSheetColumns = (showOwner: boolean) => (showOwner ? allColumns : ownColumns);
/**
 * One more than the data columns, for the cell with the row's buttons.
 */
export const callSheetColumnCount = (showOwner: boolean): number => callSheetColumns(showOwner).length + 1;

/**
 * The cast is needed because the notes entry has no `sortValue`, so the exact type would refuse
 * the access. For such a column the result is undefined.
 */
export const callSortValue = (row: LeadCallRow, column: CallColumn): SortValue =>
  (columns[column] as ColumnEntry).sortValue?.(row);
