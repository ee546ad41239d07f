import { saveBlobAsFile } from '@/core/files/saveBlobAsFile';
import { localDateFormat } from '@/core/format/dates';
import { formatMinutesToTime } from '@/core/format/durations';
import type { CompanyUser } from '@/core/types/companyUser';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { assigneeListOf, reviewerListOf } from '@/core/sheet/names/taskNames';
import { getFeeDetails } from '../rows/getFeeDetails';

type People = readonly CompanyUser[];
type CellValue = string | number | null | undefined;

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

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

function cellsOf(task: TaskListEntry, users: People): CellValue[] {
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

/** The writer keeps its texts in a plain object, where "constructor" and the like are taken. */
const toCell = (value: CellValue) =>
  typeof value === 'string' && value in Object.prototype ? `${value} ` : value || value === 0 ? value : null;

/** Saves the tasks as a workbook. Its texts are text cells, so none of them can run as a formula. */
export async function exportJsonToExcel(tasks: readonly TaskListEntry[], users: People): Promise<void> {
  const rows = [headings, ...tasks.map((task) => cellsOf(task, users).map(toCell))];
  const { default: writeWorkbook } = await import('write-excel-file/browser');
  const blob = await writeWorkbook(rows, { sheet: 'Sheet1' }).toBlob();
  saveBlobAsFile(new Blob([blob], { type: XLSX }), 'task_register.xlsx');
}
