import { useMemo, useState } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';

type ById = ReadonlyMap<number, TaskListEntry>;

const none: ById = new Map();

/**
 * The tasks by which the rows are chosen and ordered. Those in use, ids with commas between, are as they were when that
 * began: a fee that was saved would take its row away, and what is being typed there would reach the next client's.
 * Another choice places them anew.
 */
export function useTasksInPlace(tasks: readonly TaskListEntry[], choice: object, inUse: string) {
  const newest: ById = useMemo(() => new Map(tasks.map((task) => [task.id, task])), [tasks]);
  const [held, setHeld] = useState({ choice, inUse: '', tasks: none });
  if (held.choice !== choice || held.inUse !== inUse) {
    const before = held.choice === choice ? held.tasks : none;
    const known = inUse.split(',').flatMap((id) => before.get(Number(id)) ?? newest.get(Number(id)) ?? []);
    setHeld({ choice, inUse, tasks: new Map(known.map((task) => [task.id, task])) });
  }
  const placed = useMemo(() => tasks.map((task) => held.tasks.get(task.id) ?? task), [tasks, held]);
  return { placed, newest };
}
