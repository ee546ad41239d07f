/*
 * Turns tasks into the rows of a workbook and saves it as `task_register.xlsx`. A record maps each
 * part of a task to its headings and to the functions that read their values; `fileRows` gets its
 * entries in order, and the result goes to `saveWorkbook`. The user list is passed in because
 * assignees and reviewers are looked up in it.
 */
import { fileRows, type FileColumns } from '@/core/files/fileRows';
import { saveWorkbook } from '@/core/files/saveWorkbook';
import { localDateFormat } from '@/core/format/dates';
import { formatMinutesToTime } from '@/core/format/durations';
import type { CompanyUser } from '@/core/types/companyUser';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { assigneeListOf, reviewerListOf } from '@/core/sheet/names/taskNames';
import type { ColumnKey } from '../filters/columns';
import { getFeeDetails } from '../rows/getFeeDetails';

/**
 * The record below needs an entry for each of these keys, so a new screen column won't compile
 * until it is decided what the file holds for it. An empty entry, as for `billing`, adds no
 * heading.
 */
type ExportedPart = ColumnKey | 'priority' | 'createdDate' | 'completedDate';

/** In the file's order, which is not the screen's. */
const columnsFor = (users: readonly CompanyUser[]): Record<ExportedPart, FileColumns<TaskListEntry>> => ({
  id: { Id: ({ id }) => id },
  title: { Title: ({ title }) => title },
  client: { Client: ({ clientName }) => clientName },
  gstPortal: {},
  project: { Project: ({ projectName }) => projectName },
  team: { 'Team Name': ({ teamName }) => teamName },
  assignee: { Assignee: (task) => assigneeListOf(task, users).join(',') },
  reviewer: { Reviewer: (task) => reviewerListOf(task, users).join(',') },
  tags: { Tags: ({ tags }) => tags?.map(({ name }) => name).join(', ') },
  status: { Status: ({ status }) => status },
  due: { Due: ({ due }) => due },
  remaining: {
    'Remaining(hh:mm)': ({ remainingMinutes }) =>
      remainingMinutes ? formatMinutesToTime(remainingMinutes) : 0,
  },
  billing: {},
  billable: { Billable: ({ isBillable }) => (isBillable ? 'Yes' : 'No') },
  totalFees: { 'Total Fees': (task) => getFeeDetails(task).totalFees },
  pendingFees: { 'Pending Fees': (task) => getFeeDetails(task).pendingFees },
  priority: { Priority: ({ priority }) => priority },
  contact: { 'Contact person': ({ contactPersonName }) => contactPersonName },
  createdDate: { 'Assigned Date': ({ createdDate }) => localDateFormat(createdDate) },
  startDate: { 'Start Date': ({ startDate }) => localDateFormat(startDate) },
  targetDate: { 'Target Date': ({ targetDate }) => localDateFormat(targetDate) },
  completedDate: { 'Completed Date': ({ completedDate }) => localDateFormat(completedDate) },
});

/**
 * `Object.values` gives the entries in the order they are written above, so moving an entry moves
 * its column in the file.
 */
export const exportJsonToExcel = (
  tasks: readonly TaskListEntry[],
  users: readonly CompanyUser[],
): Promise<void> =>
  saveWorkbook(fileRows(Object.values(columnsFor(users)), tasks), 'Sheet1', 'task_register.xlsx');
