/*
 * Tasks are told apart as new, in progress or done through the master status that each company
 * status points to. The ids belonging to each master are gathered into a set once per status list,
 * and the tests only look a task's status up there.
 */
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';

/** Which of the company's statuses mean new, in progress and done. */
export interface StatusSets {
  isNew: (task: TaskListEntry) => boolean;
  isInProgress: (task: TaskListEntry) => boolean;
  isDone: (task: TaskListEntry) => boolean;
}

/**
 * Keyed by the array itself: a changed list must be a new array, since one altered in place would
 * keep its old sets.
 */
const known = new WeakMap<readonly TaskStatus[], StatusSets>();

export function statusSetsOf(statusList: readonly TaskStatus[]): StatusSets {
  const sets = known.get(statusList) ?? makeSets(statusList);
  known.set(statusList, sets);
  return sets;
}

function makeSets(statusList: readonly TaskStatus[]): StatusSets {
  const testFor = (master: number) => {
    const ids = new Set(statusList.filter(({ masterId }) => masterId === master).map(({ id }) => id));
    // `Number` lets a status id given as text match, so "4" finds 4; an undefined one becomes NaN
    // and matches nothing.
    return (task: TaskListEntry) => ids.has(Number(task.statusId));
  };
  return {
    isNew: testFor(taskMasterStatusEnum.New),
    isInProgress: testFor(taskMasterStatusEnum.InProgress),
    isDone: testFor(taskMasterStatusEnum.Done),
  };
}
