import { useEffect, useMemo } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { daysUntil, startOfToday } from '@/core/sheet/cells/dueDates';
import { searchTextOf } from '@/core/sheet/names/taskNames';
import { perRow } from '@/core/text/perRow';

const PREPARE_AFTER_MS = 400;

/** What filters and counts ask of every task at every key: its search text and the days until it is due. */
export function useTaskFacts(tasks: readonly TaskListEntry[]) {
  const { clients, projects } = useTaskLookups();
  const today = startOfToday().getTime();
  const textOf = useMemo(
    () => perRow((task: TaskListEntry) => searchTextOf(task, clients, projects)),
    [clients, projects],
  );
  const daysOf = useMemo(() => {
    const start = new Date(today);
    return perRow(({ targetDate }: TaskListEntry) => daysUntil(targetDate, start));
  }, [today]);

  // While the user is still reading, so that the first key doesn't wait for it.
  useEffect(() => {
    const prepare = setTimeout(() => tasks.forEach(textOf), PREPARE_AFTER_MS);
    return () => clearTimeout(prepare);
  }, [tasks, textOf]);
  return { textOf, daysOf };
}
