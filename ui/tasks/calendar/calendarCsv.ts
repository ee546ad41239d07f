import { monthLabel } from '@/core/calendar/monthLabel';
import { csvCell } from '@/core/files/csv';
import { toLocalDate } from '@/core/format/dates';
import type { TaskListEntry } from '@/core/types/taskListEntry';

const HEADERS = ['Task ID', 'Title', 'Status', 'Project Name', 'Assigned User', 'Start Date', 'Due Date'];

const isDueIn = (month: Date, { targetDate }: TaskListEntry) => {
  const due = toLocalDate(targetDate);
  return due?.getMonth() === month.getMonth() && due.getFullYear() === month.getFullYear();
};

export const calendarFileName = (month: Date): string =>
  `Task_Calendar_${month.getFullYear()}_${String(month.getMonth() + 1).padStart(2, '0')}.csv`;

/** The tasks due in the month, below its name. */
export const calendarCsvLines = (tasks: readonly TaskListEntry[], month: Date): string[] => [
  csvCell(`Task Calendar Export - ${monthLabel(month)}`),
  HEADERS.join(','),
  ...tasks
    .filter((task) => isDueIn(month, task))
    .map(({ id, title, status, projectName, taskAssignees = [], startDate, targetDate }) =>
      [
        id,
        title,
        status,
        projectName,
        taskAssignees.map(({ assigneeName }) => assigneeName ?? '').join('; '),
        startDate,
        targetDate,
      ]
        .map(csvCell)
        .join(','),
    ),
];
