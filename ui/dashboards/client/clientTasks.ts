/*
 * Prepares a client's tasks for display in two ways: takeSnapshot groups them by stage and due day
 * for the tiles, and toRows flattens each into a table line with its status, assignees and due
 * state. Both need the status list to tell which stage a task is in, and neither changes the
 * arrays it is given.
 */
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';
import { readDueDays, readMasters, STATUS_MASTER_MAP, statusIdOf } from '../shared/taskStages';

export const snapshotKeys = [
  'new',
  'inProgress',
  'dueToday',
  'overdue',
  'reviewPending',
  'reviewCompleted',
  'done',
] as const;
export type SnapshotKey = (typeof snapshotKeys)[number];

export interface Snapshot {
  /** A task may be in a stage and due or overdue as well. */
  tasks: Record<SnapshotKey, TaskListEntry[]>;
  activeCount: number;
}

export function takeSnapshot(tasks: readonly TaskListEntry[], statuses: readonly TaskStatus[]): Snapshot {
  const masterOf = readMasters(statuses);
  const dueDayOf = readDueDays();
  const sorted = Object.fromEntries(snapshotKeys.map((key) => [key, []])) as unknown as Snapshot['tasks'];
  // The map turned round, from master id to key. The cast holds only while each key of
  // STATUS_MASTER_MAP is a snapshot key; another would find no list in sorted, and push would
  // throw.
  const stages = new Map(Object.entries(STATUS_MASTER_MAP).map(([key, id]) => [id, key as SnapshotKey]));
  let activeCount = 0;
  for (const task of tasks) {
    // A task whose master id is not in the map has no stage. It is in no stage tile, yet still
    // counts as active and may be due.
    const stage = stages.get(masterOf(task) as 1);
    if (stage) sorted[stage].push(task);
    // Finished tasks leave here, before the active count and the due tiles. A task in progress
    // that was due yesterday goes on: it is in inProgress and overdue and adds 1 to activeCount.
    if (stage === 'done') continue;
    activeCount += 1;
    const due = dueDayOf(task);
    if (due === 'past') sorted.overdue.push(task);
    if (due === 'today') sorted.dueToday.push(task);
  }
  return { tasks: sorted, activeCount };
}

export type DueState = 'overdue' | 'today' | 'future';

/** One line of the client's task tables. */
export interface ClientTaskRow {
  id: number;
  title?: string;
  statusId?: number;
  statusName: string;
  statusColor: string;
  assigneeName: string;
  firstAssignee: string;
  startDate?: string | null;
  targetDate?: string | null;
  completedDate?: string | null;
  dueState: DueState;
}

/** The card of recent tasks doesn't count finished ones as overdue, the full list does. */
export function toRows(
  tasks: readonly TaskListEntry[],
  statuses: readonly TaskStatus[],
  kind: 'overview' | 'tasks',
): ClientTaskRow[] {
  const known = new Map(statuses.map((status) => [status.id, status]));
  const dueDayOf = readDueDays();
  return tasks.map((task) => {
    const statusId = statusIdOf(task);
    // A status that is not in the list leaves the name and colour empty; the row itself is kept.
    const status = known.get(statusId ?? 0);
    // Only the first assignee is named and the rest are counted: A, B and C give "A + 2".
    const [first, ...others] = task.taskAssignees ?? [];
    const due = dueDayOf(task);
    // Lifts only 'overdue': a finished task with a past date becomes 'future' on the card, but one
    // due today stays 'today' in both tables. Whatever is neither today nor past is 'future' as
    // well.
    const isPardoned = kind === 'overview' && status?.masterId === STATUS_MASTER_MAP.done;
    return {
      id: task.id,
      title: task.title,
      statusId,
      statusName: status?.name ?? '',
      statusColor: status?.colorCode ?? '',
      assigneeName: `${first?.assigneeName ?? ''}${others.length ? ` + ${others.length}` : ''}`,
      firstAssignee: first?.assigneeName ?? '',
      startDate: task.startDate,
      targetDate: task.targetDate,
      completedDate: task.completedDate,
      dueState: due === 'today' ? 'today' : due === 'past' && !isPardoned ? 'overdue' : 'future',
    };
  });
}
