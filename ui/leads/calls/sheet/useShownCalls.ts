import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { askedText } from '@/core/text/phoneDigits';
import { useRowSearch } from '@/core/sheet/table/useRowSearch';
import { sortRows } from '@/core/sheet/table/sheetSort';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { callSortValue, type CallSort } from './callColumns';
import { callFilterTest, callSearchTextOf, type CallFilters } from './callFilters';
import { callStats, matchesQuickFilter, type CallQuickFilter } from './callStats';
import { groupCallRows, type CallGroupMode } from './groupCallRows';

/** Everything by which the user narrows and orders the list. */
export interface CallChoice {
  filters: CallFilters;
  search: string;
  quickFilter?: CallQuickFilter;
  sort?: CallSort;
  groupMode: CallGroupMode;
}

/** The rows to show, in order and in their bands, and what the cards count. */
export function useShownCalls(rows: readonly LeadCallRow[], choice: CallChoice) {
  const { t } = useTranslation();
  const { filters, search, quickFilter, sort, groupMode } = choice;
  const ordered = useMemo(() => (sort ? sortRows(rows, sort, callSortValue) : rows), [rows, sort]);
  const found = useRowSearch(ordered, callSearchTextOf, askedText(search.trim()));
  const base = useMemo(() => found.filter(callFilterTest(filters)), [found, filters]);
  const stats = useMemo(() => callStats(base), [base]);
  const shown = useMemo(
    () => (quickFilter ? base.filter((row) => matchesQuickFilter(row, quickFilter)) : base),
    [base, quickFilter],
  );
  const bands = useMemo(
    () => (groupMode === 'none' ? undefined : groupCallRows(shown, groupMode, t)),
    [shown, groupMode, t],
  );
  return { shown, stats, bands };
}
