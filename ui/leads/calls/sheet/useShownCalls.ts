/*
 * Derives what the call sheet displays from all rows and the user's choices. The rows are sorted,
 * searched and filtered by column; the figures are counted from that result, and only then do the
 * quick filter and the bands apply. Each step is remembered separately, so a new quick filter
 * neither sorts nor searches again.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { askedText } from '@/core/text/phoneDigits';
import { searchRows } from '@/core/text/searchRows';
import { filterTest, type ColumnFilters } from '@/core/sheet/columns/columnFilter';
import { inOrder } from '@/core/sheet/columns/sheetColumn';
import type { SortState } from '@/core/sheet/table/sheetSort';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { callColumns, type CallLists } from './callColumns';
import { callSearchTextOf } from './callTexts';
import { callStats, matchesQuickFilter, type CallQuickFilter } from './callStats';
import { groupCallRows, type CallGroupMode } from './groupCallRows';

/** Everything by which the user narrows and orders the list. */
export interface CallChoice {
  filters: ColumnFilters;
  search: string;
  quickFilter?: CallQuickFilter;
  sort?: SortState;
  groupMode: CallGroupMode;
}

/**
 * Built once for the module, so the columns are the same object at each render and needn't be a
 * dependency.
 */
const columns = callColumns(true);

/** The rows to show, in order and in their bands, and what the cards count. */
export function useShownCalls(rows: readonly LeadCallRow[], choice: CallChoice, lists: CallLists) {
  const { t } = useTranslation();
  const { filters, search, quickFilter, sort, groupMode } = choice;
  // Without a sort the given order stays. The caller should keep rows and lists the same objects
  // between renders, or every later step runs anew.
  const ordered = useMemo(() => (sort ? inOrder(rows, columns, sort, lists) : rows), [rows, sort, lists]);
  const found = useMemo(
    () => searchRows(ordered, callSearchTextOf, askedText(search.trim())),
    [ordered, search],
  );
  const base = useMemo(() => found.filter(filterTest(columns, filters)), [found, filters]);
  // Counted before the quick filter: choosing 'interested' must not turn the figure for 'new' into
  // 0.
  const stats = useMemo(() => callStats(base), [base]);
  const shown = useMemo(
    () => (quickFilter ? base.filter((row) => matchesQuickFilter(row, quickFilter)) : base),
    [base, quickFilter],
  );
  // Undefined means a plain list without bands. Otherwise each band keeps the sorted order of its
  // rows.
  const bands = useMemo(
    () => (groupMode === 'none' ? undefined : groupCallRows(shown, groupMode, t)),
    [shown, groupMode, t],
  );
  return { shown, stats, bands };
}
