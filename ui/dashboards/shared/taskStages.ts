import { toLocalDate } from '@/core/format/dates';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';

/** What a firm's own statuses stand for. */
export const STATUS_MASTER_MAP = {
  new: 1,
  inProgress: 2,
  done: 3,
  reviewPending: 4,
  reviewCompleted: 5,
} as const;

/** Older replies carry the id in `status`, which otherwise holds the name. */
export function statusIdOf(task: TaskListEntry): number | undefined {
  const id = Number(task.statusId ?? task.status);
  return Number.isFinite(id) && id > 0 ? id : undefined;
}

export type MasterOf = (task: TaskListEntry) => number | undefined;

export function readMasters(statuses: readonly TaskStatus[]): MasterOf {
  const masters = new Map(statuses.map(({ id, masterId }) => [id, masterId]));
  return (task) => masters.get(statusIdOf(task) ?? 0);
}

type DueDay = 'past' | 'today' | 'later' | undefined;

/** Tells on which side of today a task's due day lies; nothing for a task without one. */
export function readDueDays(now = new Date()): (task: TaskListEntry) => DueDay {
  const start = new Date(now.getFullYear(), now.getMonth(), now.getDate()).getTime();
  const end = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1).getTime();
  return ({ targetDate }) => {
    const due = toLocalDate(targetDate)?.getTime();
    if (due === undefined) return undefined;
    return due < start ? 'past' : due < end ? 'today' : 'later';
  };
}
