import { useMemo } from 'react';
import { daysUntil } from '@/core/sheet/cells/dueDates';
import type { TaskListEntry } from '@/core/types/taskListEntry';

/** The days until a task is due, which filters and counts ask of every task at every key. */
export function useDaysUntilDue(today: Date) {
  return useMemo(() => {
    /** Thousands of tasks share a few hundred dates. */
    const known = new Map<TaskListEntry['targetDate'], number | undefined>();
    return ({ targetDate }: TaskListEntry) => {
      if (!known.has(targetDate)) known.set(targetDate, daysUntil(targetDate, today));
      return known.get(targetDate);
    };
  }, [today]);
}
