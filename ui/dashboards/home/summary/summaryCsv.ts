import { plainCellText } from '@/core/files/csv';
import type { DailySummaryBucket, DailySummaryTask } from '@/core/types/dailySummary';

const HEAD =
  'Section,Task,Client,Project,Assignees,Time Spent (min),Completed Date,Update Date,Target Date,Status';

/** Quoted only where it must be; a number stays one. */
function cell(value: string | number | null | undefined): string {
  if (typeof value === 'number') return String(value);
  const text = plainCellText(value ?? '');
  return /[",\n\r]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

const row = (section: string, task: DailySummaryTask, completedDate?: string | null) =>
  [
    section,
    ...[
      task.title,
      task.clientName,
      task.projectName,
      task.assigneeNames?.join('; '),
      task.completedMinutes,
      completedDate,
      task.statusChangeDate,
      task.targetDate,
      task.statusName,
    ].map(cell),
  ].join(',');

/** All three lists, whatever the screen shows of them. */
export const summaryCsvLines = (bucket: DailySummaryBucket): string[] => [
  HEAD,
  ...bucket.completedTasks.map((task) => row('Completed', task, task.completedDate)),
  ...bucket.startedTasks.map((task) => row('Started/In Progress', task)),
  ...bucket.pendingReviewTasks.map((task) => row('Pending Review', task)),
];
