/*
 * Computes the numbers of the board's summary from one filtered list. `filterByDue` narrows only
 * `filteredCount`; the today and overdue counts are taken before it runs, and `totalCount` before
 * any filter, so each number answers a different question.
 */
import { useMemo } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import {
  dueStateAt,
  filterByDue,
  filterDataByFilterValues,
  type BoardFilters,
} from '@/tasks/board/groups/boardFilters';

/** The counts of the summary; the client group does not narrow them. */
export function useBoardCounts(tasks: readonly TaskListEntry[], filters: BoardFilters) {
  return useMemo(() => {
    const base = filterDataByFilterValues(tasks, filters);
    const states = base.map(dueStateAt(filters.today ?? new Date(), filters.isDone));
    return {
      totalCount: tasks.length,
      filteredCount: filterByDue(base, filters).length,
      dueTodayCount: states.filter((state) => state === 'today').length,
      overdueCount: states.filter((state) => state === 'overdue').length,
    };
  }, [tasks, filters]);
}
