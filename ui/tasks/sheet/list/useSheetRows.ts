/*
 * Turns the tasks and the user's choice into the rows of the sheet. The tasks are put in order
 * first, then narrowed by the search, the column filters and the quick filter, and at last split
 * into bands. Each step is remembered and builds on the one before, so a new filter doesn't sort
 * the tasks again.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useStartOfToday } from '@/core/sheet/cells/useStartOfToday';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { filterTest, hasAnyFilter, type ColumnFilters } from '@/core/sheet/columns/columnFilter';
import { inOrder } from '@/core/sheet/columns/sheetColumn';
import { useTaskSearch } from '@/core/sheet/names/useTaskSearch';
import { byNewestFirst, type SortState } from '@/core/sheet/table/sheetSort';
import { useCountedRows } from '@/core/sheet/table/useCountedRows';
import { columns } from './sheetColumns';
import { countTasks, quickFilterTest, type QuickFilter } from './countTasks';
import { groupTasks, type GroupMode } from './groupTasks';
import { statusSetsOf } from '@/tasks/lookups/statusSets';
import { useDaysUntilDue } from './useDaysUntilDue';

/** Everything by which the user narrows and orders the sheet. */
export interface SheetChoice {
  filters: ColumnFilters;
  search: string;
  quickFilter?: QuickFilter;
  /**
   * Without it the newest tasks come first.
   */
  sort?: SortState;
  groupMode: GroupMode;
}

/** The tasks to show, in order and in their groups, and the counts of the stat cards. */
export function useSheetRows(tasks: readonly TaskListEntry[], choice: SheetChoice) {
  const { t, i18n } = useTranslation();
  const lookups = useTaskLookups();
  const { statusList } = lookups;
  const { filters, search, quickFilter, sort, groupMode } = choice;

  const statuses = useMemo(() => statusSetsOf(statusList), [statusList]);
  // Sorting works in place, so the tasks are copied first; the list belongs to the caller.
  const ordered = useMemo(
    () => (sort ? inOrder(tasks, columns, sort, lookups) : [...tasks].sort(byNewestFirst)),
    [tasks, sort, lookups],
  );
  // A new day makes a new daysOf, and with it the quick filter, the counts and the bands are
  // worked out again.
  const today = useStartOfToday();
  const daysOf = useDaysUntilDue(today);
  const found = useTaskSearch(ordered, search, lookups);
  // With no filter set the same array is handed on, so the steps after it needn't run again.
  const base = useMemo(
    () => (hasAnyFilter(filters) ? found.filter(filterTest(columns, filters)) : found),
    [found, filters],
  );
  const visible = useMemo(
    () => (quickFilter ? base.filter(quickFilterTest(quickFilter, statuses, daysOf)) : base),
    [base, quickFilter, statuses, daysOf],
  );
  // Counted before the quick filter is applied, so the numbers on the stat cards don't change when
  // one is picked.
  const { counted, isCounted } = useCountedRows(base);
  const counts = useMemo(() => countTasks(counted, statuses, daysOf), [counted, statuses, daysOf]);
  /** Nothing while the rows stand in one piece without bands. */
  const groups = useMemo(
    () =>
      groupMode === 'none'
        ? undefined
        : groupTasks(visible, { mode: groupMode, lookups, statuses, today, t, language: i18n.language }),
    [visible, groupMode, lookups, statuses, today, t, i18n.language],
  );
  return { visible, counts, isCounted, groups };
}
