import { toLocalDate } from '@/core/format/dates';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskSummary } from '@/core/types/taskSummary';
import { readDueDays, STATUS_MASTER_MAP, type MasterOf } from '../shared/taskStages';

interface DateTasks {
  overdue: TaskListEntry[];
  dueToday: TaskListEntry[];
  remaining: TaskListEntry[];
  pendingReview: TaskListEntry[];
}

/** Work that waits for review stands apart, what is done is never due, and everything else goes by its date. */
export function sortByDate(tasks: readonly TaskListEntry[] | undefined, masterOf: MasterOf): DateTasks {
  const sorted: DateTasks = { overdue: [], dueToday: [], remaining: [], pendingReview: [] };
  const dueDayOf = readDueDays();
  for (const task of tasks ?? []) {
    const due = dueDayOf(task);
    const master = masterOf(task);
    if (master === STATUS_MASTER_MAP.done) continue;
    if (master === STATUS_MASTER_MAP.reviewPending) sorted.pendingReview.push(task);
    else if (due === 'past') sorted.overdue.push(task);
    else if (due === 'today') sorted.dueToday.push(task);
    else sorted.remaining.push(task);
  }
  return sorted;
}

/** The user's own, with what others have handed in for the user's review. */
export function sortOwn(summary: TaskSummary | undefined, masterOf: MasterOf): DateTasks {
  const own = sortByDate(summary?.myTask, masterOf);
  const known = new Set(summary?.myTask?.map(({ id }) => id));
  const handedIn = (summary?.reviewTask ?? []).filter(({ id }) => !known.has(id));
  return { ...own, pendingReview: [...own.pendingReview, ...handedIn] };
}

/** Of the first dashboard: the user's own tasks are late from the minute they were due. */
export function dueTasks(tasks: readonly TaskListEntry[], masterOf: MasterOf, fromTheMinute: boolean) {
  const dueDayOf = readDueDays();
  const now = Date.now();
  const list = tasks.filter((task) => masterOf(task) !== STATUS_MASTER_MAP.done);
  return {
    overdue: list.filter((task) =>
      fromTheMinute ? (toLocalDate(task.targetDate)?.getTime() ?? now) < now : dueDayOf(task) === 'past',
    ),
    dueToday: list.filter((task) => dueDayOf(task) === 'today'),
  };
}
