import type { TaskListEntry } from '@/core/types/taskListEntry';
import { readDueDays, STATUS_MASTER_MAP as MASTER, type MasterOf } from '../../shared/taskStages';

export const figures = [
  'total',
  'overdue',
  'dueToday',
  'inProgress',
  'new',
  'done',
  'reviewPending',
  'toReview',
  'inReview',
  'reviewCompleted',
] as const;
export type Figure = (typeof figures)[number];
/** The tasks behind each figure; a figure is the length of its list. */
export type FigureTasks = Record<Figure, TaskListEntry[]>;

const stageFigures: Record<number, Figure> = {
  [MASTER.new]: 'new',
  [MASTER.inProgress]: 'inProgress',
  [MASTER.done]: 'done',
  [MASTER.reviewPending]: 'reviewPending',
  [MASTER.reviewCompleted]: 'reviewCompleted',
};

/** Work that waits for a reviewer is not late, and neither is work that is done. */
const isAtRest = (master: number | undefined) => master === MASTER.reviewPending || master === MASTER.done;

export function sortIntoFigures(
  tasks: readonly TaskListEntry[],
  masterOf: MasterOf,
  /** Whose reviews are the user's to do. */
  reviewerIds: readonly (number | undefined)[],
): FigureTasks {
  const sorted = Object.fromEntries(figures.map((name) => [name, []])) as unknown as FigureTasks;
  const dueDayOf = readDueDays();
  sorted.total = [...tasks];
  for (const task of tasks) {
    const master = masterOf(task);
    const stage = stageFigures[master ?? 0];
    if (stage) sorted[stage].push(task);
    if (master === MASTER.reviewPending) {
      const isMine = task.taskReviewers?.some(({ reviewerId }) => reviewerIds.includes(Number(reviewerId)));
      sorted[isMine ? 'toReview' : 'inReview'].push(task);
    }
    if (isAtRest(master)) continue;
    const due = dueDayOf(task);
    if (due === 'past') sorted.overdue.push(task);
    else if (due === 'today') sorted.dueToday.push(task);
  }
  return sorted;
}
