/*
 * Describes the columns of the timesheet grid: which field each one reads, how wide it is and how
 * its value is drawn. Dates and durations only get a formatter, while task and status are drawn as
 * elements of their own. The caller passes the translation and what happens when a task is
 * pressed.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { formatStoredDay } from '@/core/format/dates';
import { formatMinutesToTime } from '@/core/format/durations';
import { TaskStatusPill } from '@/core/controls/display/StatusPills';
import type { TimesheetReportRow } from '@/core/types/report';

/** The figures are only shown otherwise: filters and the saved file go by the values themselves. */
export const timesheetColumns = (
  t: TFunction,
  onOpenTask: (taskId: number) => void,
): ColDef<TimesheetReportRow>[] => [
  {
    field: 'timeSheetDate',
    headerName: t('columnDefs.date'),
    width: 102,
    minWidth: 102,
    valueFormatter: ({ value }) => formatStoredDay(value),
  },
  { field: 'description', headerName: t('columnDefs.workNote'), minWidth: 96 },
  {
    field: 'timeSpent',
    headerName: t('columnDefs.time'),
    width: 108,
    minWidth: 108,
    valueFormatter: ({ value }) => formatMinutesToTime(value),
  },
  {
    field: 'taskTitle',
    headerName: t('columnDefs.taskTitle'),
    minWidth: 108,
    flex: 1.6,
    // The grid may draw a row before it has data, hence the optional `data` here and in the status
    // column.
    cellRenderer: ({ data }: { data?: TimesheetReportRow }) => {
      const taskId = data?.taskId;
      // An entry without a task shows its bare title, as there is nothing to open.
      if (!taskId) return data?.taskTitle ?? '';
      // Task 7 titled Audit reads "7 | Audit"; the same text is the tooltip when the column cuts
      // it off.
      const text = `${taskId} | ${data.taskTitle ?? ''}`;
      return (
        <button type="button" className="link-button" title={text} onClick={() => onOpenTask(taskId)}>
          {text}
        </button>
      );
    },
  },
  { field: 'clientName', headerName: t('columnDefs.clientName') },
  { field: 'projectName', headerName: t('columnDefs.projectName') },
  { field: 'userName', headerName: t('columnDefs.userName') },
  {
    field: 'status',
    headerName: t('columnDefs.status'),
    width: 168,
    cellRenderer: ({ data }: { data?: TimesheetReportRow }) => (
      <span title={data?.status}>
        <TaskStatusPill status={data?.status} statusColor={data?.statusColor || undefined} />
      </span>
    ),
  },
];
