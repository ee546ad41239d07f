import { saveWorkbook } from '@/core/files/saveWorkbook';
import type { WorkbookCell } from '@/core/files/workbookCell';
import { localDateFormat } from '@/core/format/dates';
import { formatMinutesToTime } from '@/core/format/durations';
import type { CompanyUser } from '@/core/types/companyUser';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { assigneeListOf, reviewerListOf } from '@/core/sheet/names/taskNames';
import { getFeeDetails } from '../rows/getFeeDetails';

type People = readonly CompanyUser[];

const headings = [
  'Id',
  'Title',
  'Client',
  'Project',
  'Team Name',
  'Assignee',
  'Reviewer',
  'Tags',
  'Status',
  'Due',
  'Remaining(hh:mm)',
  'Billable',
  'Total Fees',
  'Pending Fees',
  'Priority',
  'Contact person',
  'Assigned Date',
  'Start Date',
  'Target Date',
  'Completed Date',
];

function cellsOf(task: TaskListEntry, users: People): WorkbookCell[] {
  const { totalFees, pendingFees } = getFeeDetails(task);
  return [
    task.id,
    task.title,
    task.clientName,
    task.projectName,
    task.teamName,
    assigneeListOf(task, users).join(','),
    reviewerListOf(task, users).join(','),
    task.tags?.map(({ name }) => name).join(', '),
    task.status,
    task.due,
    task.remainingMinutes ? formatMinutesToTime(task.remainingMinutes) : 0,
    task.isBillable ? 'Yes' : 'No',
    totalFees,
    pendingFees,
    task.priority,
    task.contactPersonName,
    localDateFormat(task.createdDate),
    localDateFormat(task.startDate),
    localDateFormat(task.targetDate),
    localDateFormat(task.completedDate),
  ];
}

function* rowsOf(tasks: readonly TaskListEntry[], users: People) {
  yield headings;
  for (const task of tasks) yield cellsOf(task, users);
}

export const exportJsonToExcel = (tasks: readonly TaskListEntry[], users: People): Promise<void> =>
  saveWorkbook(rowsOf(tasks, users), 'Sheet1', 'task_register.xlsx');
