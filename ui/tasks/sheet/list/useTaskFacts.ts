import { useMemo } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { daysUntil, startOfToday } from '@/core/sheet/cells/dueDates';
import { searchTextOf } from '@/core/sheet/names/taskNames';
import { perRow } from '@/core/text/perRow';

/** What filters and counts ask of every task at every key: its search text and the days until it is due. */
export function useTaskFacts() {
  const { clients, projects } = useTaskLookups();
  const today = startOfToday().getTime();
  const textOf = useMemo(
    () => perRow((task: TaskListEntry) => searchTextOf(task, clients, projects)),
    [clients, projects],
  );
  const daysOf = useMemo(() => {
    const start = new Date(today);
    /** Thousands of tasks share a few hundred dates. */
    const known = new Map<TaskListEntry['targetDate'], number | undefined>();
    return ({ targetDate }: TaskListEntry) => {
      if (!known.has(targetDate)) known.set(targetDate, daysUntil(targetDate, start));
      return known.get(targetDate);
    };
  }, [today]);

  return { textOf, daysOf };
}
