/*
 * Turns a summary's three lists into the lines of a CSV file. The lists are joined into one, each
 * task marked with the name of its section, and the column table then picks the cells out of each
 * task.
 */
import { bareCell } from '@/core/files/csv';
import { fileRows, type FileColumns } from '@/core/files/fileRows';
import type { DailySummaryBucket, DailySummaryTask } from '@/core/types/dailySummary';

type Line = DailySummaryTask & { section: string };

/**
 * The functions may name COMPLETED before its declaration, since they run only after the whole
 * module has been evaluated.
 */
const columns: FileColumns<Line> = {
  Section: ({ section }) => section,
  Task: ({ title }) => title,
  Client: ({ clientName }) => clientName,
  Project: ({ projectName }) => projectName,
  // Names are parted by semicolons, as the comma parts the cells.
  Assignees: ({ assigneeNames }) => assigneeNames?.join('; '),
  'Time Spent (min)': ({ completedMinutes }) => completedMinutes,
  'Completed Date': ({ section, completedDate }) => (section === COMPLETED ? completedDate : undefined),
  'Update Date': ({ statusChangeDate }) => statusChangeDate,
  'Target Date': ({ targetDate }) => targetDate,
  Status: ({ statusName }) => statusName,
};
const COMPLETED = 'Completed';

/** All three lists, whatever the screen shows of them. */
export function summaryCsvLines(bucket: DailySummaryBucket): string[] {
  const under = (section: string, tasks: readonly DailySummaryTask[]): Line[] =>
    tasks.map((task) => ({ ...task, section }));
  const lines = [
    ...under(COMPLETED, bucket.completedTasks),
    ...under('Started/In Progress', bucket.startedTasks),
    ...under('Pending Review', bucket.pendingReviewTasks),
  ];
  // The first line holds the column names; bareCell makes each value fit to stand between commas.
  return [...fileRows([columns], lines)].map((cells) => cells.map(bareCell).join(','));
}
