/*
 * Splits an already ordered list of tasks into labelled, coloured bands by due date, client or
 * first assignee. The tasks are first gathered under a key with rowsByKey, then the bands are put
 * in order: due bands follow dueBuckets, the others are compared by name. Labels and meta texts
 * are translated here, so the result depends on the language as well as on the tasks and the day.
 */
import { addDays } from 'date-fns';
import type { TFunction } from 'i18next';
import type { TextKey } from '@/catalogue/textKey';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { SheetBand } from '@/core/sheet/table/sheetBands';
import { rowsByKey } from '@/core/state/rowsByKey';
import { avatarColorOf } from '@/core/format/avatars';
import {
  dueBucketColors,
  dueBucketOf,
  dueBuckets,
  formatSheetDate,
  formatSheetDateLong,
  type DueBucket,
} from '@/core/sheet/cells/dueDates';
import { clientNameOf, nameOnTask } from '@/core/sheet/names/taskNames';
import { compareTexts } from '@/core/sheet/table/sheetSort';
import type { StatusSets } from '@/tasks/lookups/statusSets';

export type GroupMode = 'due' | 'client' | 'assignee' | 'none';

const bucketLabels: Record<DueBucket, TextKey> = {
  overdue: 'taskSheet.bucketOverdue',
  today: 'taskSheet.bucketToday',
  week: 'taskSheet.bucketWeek',
  later: 'taskSheet.bucketLater',
  nodate: 'taskSheet.bucketNoDate',
  done: 'taskSheet.bucketDone',
};

function bucketMeta(bucket: DueBucket, today: Date, t: TFunction, language: string): string | undefined {
  if (bucket === 'overdue') return t('taskSheet.bucketOverdueMeta');
  if (bucket === 'nodate') return t('taskSheet.bucketNoDateMeta');
  if (bucket === 'today') return formatSheetDateLong(today, language);
  if (bucket === 'week') {
    // Starts tomorrow because today has a band of its own: with today at 5 May the range runs from
    // 6 to 12 May.
    return `${formatSheetDate(addDays(today, 1), language)} – ${formatSheetDate(addDays(today, 7), language)}`;
  }
  return undefined;
}

interface Grouping {
  mode: Exclude<GroupMode, 'none'>;
  lookups: Pick<TaskLookups, 'clients' | 'users'>;
  statuses: StatusSets;
  today: Date;
  t: TFunction;
  language: string;
}

/** The tasks in their bands; within a band they keep their order. */
export function groupTasks(
  tasks: readonly TaskListEntry[],
  { mode, lookups, statuses, today, t, language }: Grouping,
): SheetBand<TaskListEntry>[] {
  if (mode === 'due') {
    const groups = rowsByKey(tasks, (task) => dueBucketOf(task, statuses.isDone(task), today));
    return dueBuckets.flatMap((key) => {
      const inGroup = groups.get(key);
      const label = t(bucketLabels[key]);
      const meta = bucketMeta(key, today, t, language);
      // A bucket without tasks gives an empty array, which flatMap drops, so no empty band
      // appears.
      return inGroup ? [{ key, label, color: dueBucketColors[key], meta, rows: inGroup }] : [];
    });
  }
  const nobody = t('taskSheet.unassigned');
  const noClient = t('taskSheet.noClient');
  // A task with several assignees stands only in the band of the first, so no task is listed
  // twice.
  const nameOf =
    mode === 'client'
      ? (task: TaskListEntry) => clientNameOf(task, lookups.clients) || noClient
      : ({ taskAssignees: [first] = [] }: TaskListEntry) =>
          first ? nameOnTask(first.assigneeId, first.assigneeName, lookups.users) : nobody;
  // The name is key, label and source of the colour, so tasks with equal names share a band. The
  // bands for no client and for nobody are sorted among the rest by their translated text.
  return [...rowsByKey(tasks, nameOf)]
    .sort(([a], [b]) => compareTexts(a, b))
    .map(([key, inGroup]) => ({ key, label: key, color: avatarColorOf(key), rows: inGroup }));
}
