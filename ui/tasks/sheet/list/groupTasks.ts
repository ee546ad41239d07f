import type { TFunction } from 'i18next';
import type { TextKey } from '@/catalogue/textKey';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { avatarColorOf } from '../shared/avatars';
import {
  dueBucketColors,
  dueBucketOf,
  dueBuckets,
  formatSheetDate,
  formatSheetDateLong,
  type DueBucket,
} from '../shared/dueDates';
import { clientNameOf, getDisplayName } from '../shared/sheetNames';
import { compareTexts } from '../shared/sheetSort';
import type { StatusSets } from './statusSets';

export type GroupMode = 'due' | 'client' | 'assignee' | 'none';

export interface TaskGroup {
  key: string;
  label: string;
  color: string;
  meta?: string;
  tasks: TaskListEntry[];
}

const bucketLabels: Record<DueBucket, TextKey> = {
  overdue: 'taskSheet.bucketOverdue',
  today: 'taskSheet.bucketToday',
  week: 'taskSheet.bucketWeek',
  later: 'taskSheet.bucketLater',
  nodate: 'taskSheet.bucketNoDate',
  done: 'taskSheet.bucketDone',
};

function bucketMeta(bucket: DueBucket, t: TFunction, language: string): string | undefined {
  const dayFromToday = (days: number) => {
    const date = new Date();
    date.setDate(date.getDate() + days);
    return date;
  };
  if (bucket === 'overdue') return t('taskSheet.bucketOverdueMeta');
  if (bucket === 'nodate') return t('taskSheet.bucketNoDateMeta');
  if (bucket === 'today') return formatSheetDateLong(new Date(), language);
  if (bucket === 'week') {
    return `${formatSheetDate(dayFromToday(1), language)} – ${formatSheetDate(dayFromToday(7), language)}`;
  }
  return undefined;
}

function groupBy<K>(tasks: readonly TaskListEntry[], keyOf: (task: TaskListEntry) => K) {
  // A map, as a client may be called "constructor" or "2024".
  const groups = new Map<K, TaskListEntry[]>();
  for (const task of tasks) {
    const key = keyOf(task);
    const group = groups.get(key);
    if (group) group.push(task);
    else groups.set(key, [task]);
  }
  return groups;
}

interface Grouping {
  mode: Exclude<GroupMode, 'none'>;
  lookups: Pick<TaskLookups, 'clients' | 'users'>;
  statuses: StatusSets;
  t: TFunction;
  language: string;
}

/** The tasks in their bands; within a band they keep their order. */
export function groupTasks(
  tasks: readonly TaskListEntry[],
  { mode, lookups, statuses, t, language }: Grouping,
): TaskGroup[] {
  if (mode === 'due') {
    const groups = groupBy(tasks, (task) => dueBucketOf(task, statuses.isDone(task)));
    return dueBuckets.flatMap((key) => {
      const inGroup = groups.get(key);
      const label = t(bucketLabels[key]);
      const meta = bucketMeta(key, t, language);
      return inGroup ? [{ key, label, color: dueBucketColors[key], meta, tasks: inGroup }] : [];
    });
  }
  const nobody = t('taskSheet.unassigned');
  const noClient = t('taskSheet.noClient');
  const nameOf =
    mode === 'client'
      ? (task: TaskListEntry) => clientNameOf(task, lookups.clients) || noClient
      : ({ taskAssignees }: TaskListEntry) =>
          taskAssignees?.[0] ? getDisplayName(taskAssignees[0].assigneeId, lookups.users) : nobody;
  return [...groupBy(tasks, nameOf)]
    .sort(([a], [b]) => compareTexts(a, b))
    .map(([key, inGroup]) => ({ key, label: key, color: avatarColorOf(key), tasks: inGroup }));
}
