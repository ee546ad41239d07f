/*
 * Builds the lines and the file name of a CSV export for one month of the calendar. The tasks are
 * narrowed to those due in that month, and the column table then turns each of them into a row
 * below a title line.
 */
import { monthLabel } from '@/core/calendar/monthLabel';
import { csvCell, csvLines } from '@/core/files/csv';
import type { FileColumns } from '@/core/files/fileRows';
import { toLocalDate } from '@/core/format/dates';
import type { TaskListEntry } from '@/core/types/taskListEntry';

const columns: FileColumns<TaskListEntry> = {
  'Task ID': ({ id }) => String(id),
  Title: ({ title }) => title,
  Status: ({ status }) => status,
  'Project Name': ({ projectName }) => projectName,
  'Assigned User': ({ taskAssignees = [] }) =>
    taskAssignees.map(({ assigneeName }) => assigneeName ?? '').join('; '),
  'Start Date': ({ startDate }) => startDate,
  'Due Date': ({ targetDate }) => targetDate,
};

/**
 * Compares year and month in local time. A due date that gives no date yields undefined, which
 * equals no month number, so the task is left out.
 */
const isDueIn = (month: Date, { targetDate }: TaskListEntry) => {
  const due = toLocalDate(targetDate);
  return due?.getMonth() === month.getMonth() && due.getFullYear() === month.getFullYear();
};

/**
 * getMonth counts from 0, hence the + 1: a date in March 2025 gives Task_Calendar_2025_03.csv.
 */
export const calendarFileName = (month: Date): string =>
  `Task_Calendar_${month.getFullYear()}_${String(month.getMonth() + 1).padStart(2, '0')}.csv`;

/** The tasks due in the month, below its name. */
export const calendarCsvLines = (tasks: readonly TaskListEntry[], month: Date): string[] => [
  csvCell(`Task Calendar Export - ${monthLabel(month)}`),
  ...csvLines(
    [columns],
    tasks.filter((task) => isDueIn(month, task)),
  ),
];
