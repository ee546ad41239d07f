import { useMemo } from 'react';
import { perRow } from '@/core/text/perRow';
import { searchRows } from '@/core/text/searchRows';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { searchTextOf } from './taskNames';

type Named = Parameters<typeof searchTextOf>[1];

/** The tasks of a sheet whose client, project or title holds what is typed into its search. */
export function useTaskSearch(
  tasks: readonly TaskListEntry[],
  search: string,
  { clients, projects }: { clients: Named; projects: Named },
): readonly TaskListEntry[] {
  const textOf = useMemo(
    () => perRow((task: TaskListEntry) => searchTextOf(task, clients, projects)),
    [clients, projects],
  );
  return useMemo(() => searchRows(tasks, textOf, search), [tasks, textOf, search]);
}
